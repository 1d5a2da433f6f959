/*
 * Sells the steps of one upgrade through two buttons that lie in the same place, one for coins and
 * one for a video. Refresh picks the button from the current step and the player's coins, and runs
 * on enabling, on each change of coins and after a step is gained. Both ways of gaining a step end
 * in ShowNewStep. Visibility is a separate matter, decided in UpdateVisibility and not in Refresh.
 */
using System.Globalization;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>Makes the cannon fire faster, for coins. Who has too few may watch a video.</summary>
public sealed class FireRateButton : Component
{
    private const string MaxStepTextKey = "ArmoryUpgradeMax";

    [Inject]
    private CurrencyManager m_CurrencyManager = null!;

    [Inject]
    private IPreludeSeasonManager m_PreludeManager = null!;

    [Inject]
    private NewFooterConfiguration m_NewFooter = null!;

    private readonly IncrementalData m_IncrementalData = Content.Get<IncrementalDataServerPersisted>("upgrades/charge-speed")!;
    private Button m_IncrementButton = null!;
    private RewardedVideoButton m_RewardedVideoButton = null!;
    private Text m_PriceDisplay = null!,
        m_StepDisplay = null!;
    private Node m_Figure = null!;

    /// <summary>
    /// Counts from zero, and UpdateVisibility relies on that: beside the small bar, zero keeps the
    /// button hidden.
    /// </summary>
    public int Level => m_IncrementalData.GetCurrentStep();

    protected override void Build(Builder b) =>
        b.Size(168, 176)
            .Button(out m_IncrementButton, "upgrade", values: x =>
                x.Contents = c =>
                    c.Size(168, 176).Text(out m_PriceDisplay, "tag", t => t.Wrap = false, size: new(152, 40), at: new(0, 20), pin: Align.Bottom)
            )
            .VideoButton(out m_RewardedVideoButton, "FireRate", "upgrade-video", values: x =>
            {
                x.DisableAfterWatch = false;
                x.Contents = c => c.Size(168, 176).Image("icons/video", size: new(64, 64), at: new(0, 12), pin: Align.Bottom);
            })
            .Child(out m_Figure, c => c.Size(64, 64).At(0, 66).Image("icons/bolt", i => i.CatchesHits = false, size: new(64, 64)))
            .Text("tag", Localization.GetTranslation("CardStat_FireRate"), size: new(152, 34), at: new(0, 20))
            .Child("Step", c =>
                c.Size(56, 48)
                    .Pin(Align.TopLeft)
                    .At(-12, 10)
                    .Panel("chip", p => p.CatchesHits = false)
                    .Text(out m_StepDisplay, "badge", size: new(52, 40))
            );

    protected override void OnCreate()
    {
        m_IncrementButton.OnClick(OnIncrementButtonPressed);
        m_RewardedVideoButton.Init(IncrementAndRefresh);
        // Coins earned or spent elsewhere can turn the video button into the coin button, or back.
        m_CurrencyManager.OnCoinsChanged.Listen(this, Refresh);
        m_PreludeManager.OnPreludeSeasonPresented.Listen(this, UpdateVisibility);
    }

    protected override void OnEnable() => Refresh();

    /// <summary>A new player gets it with his chapters. Beside the small bar only those see it who have paid for it before.</summary>
    public void UpdateVisibility() =>
        Active = m_PreludeManager is not { IsFeatureEnabled: true, HasFeatureBeenPresented: false } && (!m_NewFooter.Enabled || Level > 0);

    public void Refresh()
    {
        bool isLast = m_IncrementalData.IsMaxStep(),
            canBuy = m_IncrementalData.CanBuyNextStep(m_CurrencyManager.Coins);
        // The two conditions are opposites, so exactly one button is active. Enough coins: the
        // coin button. Too few before the last step: the video button. At the last step the coin
        // button stays, to carry the text that says so.
        m_IncrementButton.Active = canBuy || isLast;
        m_RewardedVideoButton.Active = !canBuy && !isLast;
        m_IncrementButton.Interactable = canBuy;
        m_PriceDisplay.Value = isLast
            ? Localization.GetTranslation(MaxStepTextKey)
            : "<sprite index= 0> " + NumberAbbreviation.SimpleFormat(m_IncrementalData.GetPrice());
        // The label counts from one: step 0 reads "1", step 4 reads "5".
        m_StepDisplay.Value = (Level + 1).ToString(CultureInfo.InvariantCulture);
    }

    private void OnIncrementButtonPressed()
    {
        // Feedback comes only when Buy reports success; otherwise the button stays as it was.
        if (m_IncrementalData.Buy(m_CurrencyManager, EGameLocation.incremental))
            ShowNewStep();
    }

    private void IncrementAndRefresh()
    {
        // The video stands in for the price, so the step is raised directly, without the currency
        // manager.
        m_IncrementalData.IncrementStep();
        ShowNewStep();
    }

    private void ShowNewStep()
    {
        Haptics.Play(Haptic.Light);
        Sound.Post("upgrade", this);
        // Needed for the video way, which does not go through the coins and so cannot count on
        // OnCoinsChanged to update price and step.
        Refresh();
        // A quick second press leaves a punch that is still running alone instead of starting
        // another over it.
        if (!m_Figure.IsTweening)
            m_Figure.PunchScale(new(0.25f), 0.35f, 2);
    }
}
