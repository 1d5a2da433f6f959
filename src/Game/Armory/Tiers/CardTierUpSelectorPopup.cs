/*
 * Runs the celebrations of tier-ups in a queue, so that several upgrades in a row share one popup.
 * Present opens the popup or adds to its queue; OnOpening puts its own tier-up at the front and
 * starts PresentAll, which plays one sequence per card and then the popups for packs unlocked at
 * that tier. When the queue is empty it may open the shop's popup, and closes itself. The
 * callbacks gathered on the way run in OnClosed.
 */
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>
/// PrevTier is the tier to show as the old one; CardData already carries the new one.
/// </summary>
public sealed class CardTierUpSelectorPopupProperties(CardData cardData, int prevTier, Action? onTierUpFinished) : ScreenPropertiesBase
{
    public CardData CardData => cardData;
    public int PrevTier => prevTier;
    public Action? OnTierUpFinished => onTierUpFinished;
}

/// <summary>Celebrates each card that has reached a new tier, one after the other, and presents what the tier brings.</summary>
public sealed class CardTierUpSelectorPopup : UIScreen<CardTierUpSelectorPopupProperties>
{
    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private ArmoryBoosterPackController m_BoosterPackController = null!;

    [Inject]
    private CoinsIncomeManager m_IncomeManager = null!;

    private readonly List<CardTierUpSelectorPopupProperties> m_CardsToTierUp = [];
    private CelebrationGround m_Ground = null!;
    private Action? m_OnSequenceFinished;

    /// <summary>Opens the popup, or joins the queue of the one that is there.</summary>
    public static void Present(UIFrame frame, CardTierUpSelectorPopupProperties tierUp)
    {
        if (frame.IsVisible<CardTierUpSelectorPopup>())
            frame.GetScreen<CardTierUpSelectorPopup>()!.QueueTierUp(tierUp);
        // An upgrade is also cut short when the game ends.
        else if (!App.IsQuitting && frame.IsAlive() && frame.ActiveInTree)
            frame.Open<CardTierUpSelectorPopup>(tierUp);
    }

    public void QueueTierUp(CardTierUpSelectorPopupProperties tierUp) => m_CardsToTierUp.Add(tierUp);

    protected override void Build(Builder b) => b.Fill().Group(out _).With<SimpleFadeTransition>(t => Transition = t).Use(out m_Ground);

    protected override void OnOpening()
    {
        // The front place keeps the order when OnClosed reopens the popup: if B and C came during
        // the closing, B is taken out and passed as properties, and goes back in before C.
        m_CardsToTierUp.Insert(0, Properties!);
        Run(PresentAll());
    }

    protected override void OnClosed()
    {
        // The field is cleared before the call, so that a callback which starts another
        // celebration doesn't find the old callbacks still in it.
        var finished = m_OnSequenceFinished;
        m_OnSequenceFinished = null;
        finished?.Invoke();
        // Another tier-up may have come while the popup closed.
        if (TakeNext() is { } late)
            m_UIFrame.Open<CardTierUpSelectorPopup>(late);
    }

    /// <summary>
    /// Null on an empty queue, which ends the loop in PresentAll and tells OnClosed that nothing is
    /// left.
    /// </summary>
    private CardTierUpSelectorPopupProperties? TakeNext()
    {
        var next = m_CardsToTierUp.FirstOrDefault();
        if (next is not null)
            m_CardsToTierUp.RemoveAt(0);
        return next;
    }

    private IEnumerator<Wait> PresentAll()
    {
        while (TakeNext() is { } tierUp)
        {
            // Callbacks add up over the cards and wait for the closing, so none runs between two
            // celebrations.
            m_OnSequenceFinished += tierUp.OnTierUpFinished;
            m_Ground.Show(CardVisual.LookOf(tierUp.CardData.Tier));
            var sequence = Create<CardTierUpSequenceController>(this);
            yield return Wait.For(sequence.AnimateTierUp(tierUp.CardData, tierUp.PrevTier));
            sequence.Destroy();
            // Each pack popup is waited for before the next opens, and before the next card is
            // taken.
            foreach (var kind in m_BoosterPackController.PresentBoosterPackUnlockedAtTier(tierUp.CardData.Tier))
            {
                m_UIFrame.Open<BoosterPackPresentationPopup>(new BoosterPackPresentationPopupProperties(kind, new(kind.RewardType, 1)));
                yield return m_UIFrame.UntilClosed<BoosterPackPresentationPopup>();
            }
        }
        // This one is not waited for: the celebration closes right after opening it.
        if (m_IncomeManager.ShouldPresentShopLevelUp())
            m_UIFrame.Open<CoinsProductShopLevelUpPopup>(new CoinsProductShopLevelUpPopupProperties(m_IncomeManager.MarkShopLevelUpAsPresented()));
        UI_Close();
    }
}
