/*
 * Lets the player choose which card pays for a CardsJob. OnOpening lists the cards with enough
 * copies, Select marks one and enables the start button, and OnStartJob spends the copies and
 * closes the popup. Just one of the two callbacks follows: StartCallback after a payment, or
 * CloseCallback when the popup closes without one. The flag m_IsStarted keeps them apart.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <param name="startCallback">The cards are paid; the rest of the job is not.</param>
/// <param name="closeCallback">The player has chosen none.</param>
public sealed class CardSelectionProperties(CardsJob job, Action startCallback, Action closeCallback) : ScreenPropertiesBase
{
    public CardsJob Job => job;
    public Action StartCallback => startCallback;
    public Action CloseCallback => closeCallback;
}

/// <summary>The player picks the card whose spare copies the barracks take.</summary>
public sealed class CardSelectionPopup : UIScreen<CardSelectionProperties>
{
    private const int Columns = 3;

    private static readonly Vector2 s_Cell = new(264, 372);

    [Inject]
    private ArmoryManager m_Armory = null!;

    /// <summary>
    /// Pairs each card with its visual, so that Select can redraw the marks of all of them.
    /// </summary>
    private readonly List<(CardData Card, CardVisual Visual)> m_CardSlots = [];
    private IconAmount m_CardConversion = null!,
        m_CoinsConversion = null!;
    private Grid m_Cards = null!;
    private Button m_StartJob = null!;
    private CardData? m_SelectedCard;
    /// <summary>
    /// Tells OnClosing that the cards are paid and the player has not backed out.
    /// </summary>
    private bool m_IsStarted;

    private CardsJob Job => Properties!.Job;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "city", "City_PickCard", headHeight: EventPopup.LowBanner, body: c =>
            c.Line(84, r =>
                    r.IconAmount(out m_CardConversion, "icons/cards", textSize: 50)
                        .Child("Way", w => w.Size(70, 70).Image("icons/up", i => i.LocalEuler = new(0, 0, -90), size: new(70)))
                        .IconAmount(out m_CoinsConversion, "icons/coin", textSize: 50)
                )
                .ScrollColumn(out _, s => s.Grid(out m_Cards, _ => { }, s_Cell, Columns, gap: 16), height: 860)
                .Button(out m_StartJob, "confirm", Localization.GetTranslation("City_Start"), size: new(460, 120))
        );

    protected override void OnCreated() => m_StartJob.OnClick(OnStartJob);

    protected override void OnOpening()
    {
        m_CardConversion.Value = Job.CardsCost;
        m_CoinsConversion.Value = Job.CoinsReward;
        // No card is chosen yet; Select enables the button.
        m_StartJob.Interactable = false;
        // One card must cover the whole cost alone: at a cost of 10, a card with 10 copies is
        // listed and one with 9 is not. The largest stock comes first.
        foreach (
            var card in m_Armory
                .GetUnlockedCards()
                .Where(card => m_Armory.GetNumberOfCards(card) >= Job.CardsCost)
                .OrderByDescending(m_Armory.GetNumberOfCards)
        )
            AddSlot(card);
    }

    protected override void OnClosing()
    {
        if (!m_IsStarted)
            Properties!.CloseCallback();
    }

    private void AddSlot(CardData card)
    {
        var slot = new Node($"Card{m_CardSlots.Count}", m_Cards);
        var visual = Create(new Template<CardVisual>(x => x.ShowsName = false), slot);
        visual.Setup(
            card.MainImage,
            card.CardNameKey,
            card.Level,
            card.Tier,
            isLocked: false,
            card.IsMaxLevel,
            isSelected: false,
            showLevel: true,
            () => Select(card)
        );
        visual.CardProgressEffect.Active = false;
        Create(new Template<Chip>(x => x.Icon = "icons/cards"), visual.Foot).Text = NumberAbbreviation.SimpleFormat(m_Armory.GetNumberOfCards(card));
        m_CardSlots.Add((card, visual));
    }

    private void Select(CardData selected)
    {
        m_SelectedCard = selected;
        // Every slot is set, not just the new one, so the mark of the previous choice goes away.
        foreach (var (card, visual) in m_CardSlots)
            visual.SetSelectedStateVisibility(card == selected);
        // A choice alone is not enough; the job must also be possible.
        m_StartJob.Interactable = Job.CheckIfCanDoJob();
    }

    private void OnStartJob()
    {
        // Nothing is spent unless a card is chosen and the job can still be done at the moment of
        // the click.
        if (m_SelectedCard is null || !Job.CheckIfCanDoJob())
            return;
        // Has to come before UI_Close, or OnClosing would report that the player chose nothing.
        m_IsStarted = true;
        Job.SpendCards(m_SelectedCard, EGameLocation.base_job_start);
        UI_Close();
        // Runs after the cards are spent and the popup was told to close; the receiver starts the
        // job itself and pays the rest.
        Properties!.StartCallback();
    }
}
