/*
 * Builds and steers the layer of counters, buttons, titles and ultimate controls over a fight.
 * OnOpening clears what the last level left and slides the HUD in. For each chunk ShowNormalState
 * comes first, as it decides whether the ultimate bar may be seen; OnChunkStarted then shows it
 * and OnChunkCompleted hides it. ShowUltimate and HideUltimateSelector bracket the aiming in
 * between. Two flags carry state between these calls: whether the HUD is slid in, and whether the
 * bar is due.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>What stands over the arena while a level is played.</summary>
public sealed class GameScreen : UIScreen<GameScreenProperties>
{
    /// <summary>
    /// Top is the resting height of both upper groups, 64 below the window's edge; Away puts them
    /// 220 above it, out of sight. CoinsPlace is where the coins stand beside the home button.
    /// </summary>
    private const float Top = -64,
        Away = 220,
        CoinsPlace = 184,
        SlideSeconds = 0.3f;

    [Inject]
    private RoundManager m_RoundManager = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_HomeButton = null!;
    private EarnedCoinsDisplay m_EarnedCoinsDisplay = null!;
    private CollectedResources m_CollectedResources = null!;
    private BonusLevelTimerDisplay m_BonusLevelTimer = null!;
    private SpecialLevelTitles m_SpecialLevelsTitle = null!;
    private BattleTypeWidget m_BattleTypeWidget = null!;
    private HoldHand m_Hand = null!;
    private Node m_FullScreenEffectsRoot = null!,
        m_UltimatePlace = null!;
    private ChampionUltimateCollector m_UltimateCollector = null!;
    private ChampionsUltimateAreaSelector m_UltimateAim = null!;
    private EffectsController m_EffectsController = null!;
    /// <summary>
    /// The first remembers the last slide, so that it isn't played twice. The second is set in
    /// ShowNormalState and read in OnChunkStarted.
    /// </summary>
    private bool m_IsHudVisible,
        m_ShouldShowUltimateBar;

    public CollectedResources CollectedResources => m_CollectedResources;

    public EarnedCoinsDisplay EarnedCoinsDisplay => m_EarnedCoinsDisplay;

    /// <summary>
    /// The clips find their nodes by path, as OnOpening finds the coins' place, so a renamed child
    /// has to be renamed there too. The slides of the HUD run on the real clock and so go on while
    /// the fight's time stands still.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Fill()
            .Child(out m_FullScreenEffectsRoot, c => c.Fill())
            .Use(out m_UltimateAim)
            .Child("Hud", c => BuildHud(c.FillMiddle()))
            .Use(out m_Hand, x => x.Active = false)
            .Clip("ShowUi", SlideSeconds, k =>
                k.AnchorTo("Hud/TopLeft", new(0, Top), Ease.OutBack, from: new(0, Away), seconds: SlideSeconds)
                    .AnchorTo("Hud/TopRight", new(0, Top), Ease.OutBack, from: new(0, Away), seconds: SlideSeconds)
                    .On(Clock.Real)
            )
            .Clip("HideUi", SlideSeconds, k =>
                k.AnchorTo("Hud/TopLeft", new(0, Away), Ease.InSine, from: new(0, Top), seconds: SlideSeconds)
                    .AnchorTo("Hud/TopRight", new(0, Away), Ease.InSine, from: new(0, Top), seconds: SlideSeconds)
                    .On(Clock.Real)
            )
            // The coins take the place of the home button.
            .Clip("EndLevelSequence", SlideSeconds, k =>
                k.AnchorTo("Hud/TopLeft/CoinsPlace", new(36, 0), Ease.OutBack, from: new(CoinsPlace, 0), seconds: SlideSeconds)
            );

    private void BuildHud(Builder b) =>
        b.Child("TopLeft", c =>
                c.Size(520, 120)
                    .Pin(Align.TopLeft)
                    .At(0, Top)
                    .Button(out m_HomeButton, "square", icon: "icons/home", at: new(36, 0), pin: Align.Left, name: "Home")
                    .Child("CoinsPlace", x => x.Size(290, 76).Pin(Align.Left).At(CoinsPlace, 0).Use(out m_EarnedCoinsDisplay))
            )
            .Child("TopRight", c =>
                c.Size(340, 120)
                    .Pin(Align.TopRight)
                    .At(0, Top)
                    .Child("BricksPlace", x => x.Size(290, 76).Pin(Align.Right).At(-36, 0).Use(out m_CollectedResources))
            )
            .Child("TimerPlace", c => c.Size(260, 84).Pin(Align.Top).At(0, -82).Use(out m_BonusLevelTimer))
            .Child("RoundPlace", c => c.Size(900, 150).Pin(Align.Top).At(0, -350).Use<RoundDisplay>())
            .Use(out m_BattleTypeWidget)
            .Child("TitlePlace", c => c.Size(1000, 120).Pin(Align.Top).At(0, -882).Use(out m_SpecialLevelsTitle))
            .Child(out m_UltimatePlace, c => ChampionUltimateBar.Place(c).Use(out m_UltimateCollector))
            .Use<UnitCountDebugLabel>(x =>
            {
                x.Rect.Pin(Align.BottomLeft);
                x.Rect.Anchored = new(36, 36);
            });

    protected override void OnOpening()
    {
        // What an earlier level has left there is nobody's any more.
        foreach (var effect in m_FullScreenEffectsRoot.Children.ToArray())
            effect.Destroy();
        // A new controller knows nothing of the effects destroyed above.
        m_EffectsController = new(Instantiator, () => m_FullScreenEffectsRoot);
        // Takes back the end sequence of the last level, which left the coins at the home button's
        // place.
        Find("Hud/TopLeft/CoinsPlace")!.Rect.Anchored = new(CoinsPlace, 0);
        // The HUD counts as hidden from here on, or UpdateHudVisibility(true) below would see no
        // change and skip the slide.
        m_UltimatePlace.Active = m_IsHudVisible = m_ShouldShowUltimateBar = false;
        m_UltimateAim.Hide();
        m_HomeButton.OnClick(Leave);
        m_SpecialLevelsTitle.AddToTitle("");
        ShowHand(false);
        m_BattleTypeWidget.Active = false;
        UpdateHudVisibility(true);
    }

    /// <summary>Gives up what is being aimed, or asks whether to go home.</summary>
    protected internal override void OnBackKey()
    {
        // Aiming comes first. With nothing aimed and the home button hidden, the key does nothing.
        if (m_UltimateAim.Active)
            m_UltimateAim.Cancel();
        else if (m_HomeButton.Active)
            Leave();
    }

    /// <summary>
    /// Sets the counters at every call but slides only on a change. A bonus level shows the timer
    /// and no coins or bricks, any other level the reverse. Counters that go off end their flights,
    /// and read the level's totals again when they come back on.
    /// </summary>
    public void UpdateHudVisibility(bool visible)
    {
        bool isBonus = Properties!.IsBonusLevel;
        m_BonusLevelTimer.Active = visible && isBonus;
        m_EarnedCoinsDisplay.Active = m_CollectedResources.Active = visible && !isBonus;
        if (visible == m_IsHudVisible)
            return;
        m_IsHudVisible = visible;
        Anim.Play(visible ? "ShowUi" : "HideUi");
    }

    /// <summary>While a chunk is fought and nothing is aimed.</summary>
    public void ShowNormalState(UltimateProgressController ultimate, Action onUltimateButtonPressed)
    {
        UpdateHudVisibility(true);
        // Only notes whether the bar is due; it appears with OnChunkStarted. A bonus level never
        // gets it.
        m_ShouldShowUltimateBar = ultimate.IsUltimateAvailable && !Properties!.IsBonusLevel;
        m_UltimateCollector.Init(ultimate, onUltimateButtonPressed, m_UltimateAim);
    }

    /// <summary>
    /// Clears the screen for aiming and hands the three callbacks to the selector.
    /// HideUltimateSelector is the way back.
    /// </summary>
    public void ShowUltimate(Action<Vector2, bool> onScreenDragged, Action onUltimateActivated, Action onUltimateCanceled)
    {
        UpdateHudVisibility(false);
        // These two stand outside the sliding corner groups, so the slide wouldn't take them away.
        m_UltimatePlace.Active = m_BattleTypeWidget.Active = false;
        m_UltimateAim.Show(onScreenDragged, onUltimateActivated, onUltimateCanceled);
    }

    /// <summary>
    /// Needs a current round, for the widget is shown anew from it. The bar comes back without a
    /// look at m_ShouldShowUltimateBar, so this belongs only after a ShowUltimate.
    /// </summary>
    public void HideUltimateSelector()
    {
        UpdateHudVisibility(true);
        m_UltimatePlace.Active = true;
        m_BattleTypeWidget.Show(m_RoundManager.CurrentRound!, m_Pvp.CurrentAttackType);
        m_UltimateAim.Hide();
    }

    public void SetUltimateCollectorActive(bool active) => m_UltimateCollector.SetEnabled(active);

    /// <summary>Called at the first touch of a chunk.</summary>
    public void OnChunkStarted()
    {
        // The round must be set before this call: the widget and the title are both taken from it.
        var round = m_RoundManager.CurrentRound!;
        m_BattleTypeWidget.Show(round, m_Pvp.CurrentAttackType);
        m_UltimatePlace.Active = m_ShouldShowUltimateBar;
        m_SpecialLevelsTitle.ShowSpecialTitleFromTags(round.LevelConfig.LevelGameMode);
    }

    /// <summary>
    /// Leaves m_ShouldShowUltimateBar as it is, so the next chunk shows the bar again unless
    /// ShowNormalState decides otherwise.
    /// </summary>
    public void OnChunkCompleted() => m_BattleTypeWidget.Active = m_UltimatePlace.Active = false;

    /// <summary>
    /// Slides the coins from 184 to 36, onto the home button's place. The button itself is hidden
    /// only through ShowHomeButton.
    /// </summary>
    public void OnEndLevelSequenceStarted()
    {
        Anim.Play("EndLevelSequence");
        SetUltimateCollectorActive(false);
    }

    /// <summary>Over the arena and under the counters, until everybody who asked for it has hidden it.</summary>
    public void ShowFullScreenEffect(ITemplate<EffectController> effect) => m_EffectsController.ShowEffect(effect);

    public void HideFullScreenEffect(ITemplate<EffectController> effect) => m_EffectsController.HideEffect(effect);

    public void ShowHomeButton(bool visible) => m_HomeButton.Active = visible;

    public void AddToTitle(string suffix) => m_SpecialLevelsTitle.AddToTitle(suffix);

    public void ShowHand(bool visible) => m_Hand.Active = visible;

    /// <summary>
    /// Only asks. The level's callback runs when the player confirms in the popup.
    /// </summary>
    private void Leave() => m_Frame.Open<LeavePopup>(new LeavePopupProperties(Properties!.OnHomeButtonPressed));
}
