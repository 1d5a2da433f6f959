/*
 * Lets the player leaf through the cards of one kind and equip one. Opening gathers the cards,
 * makes a view for each and snaps to the card equipped now. From then on OnLateUpdate watches
 * which card is nearest the middle, and RefreshButton fits the text and the controls below to it.
 * Equip selects that card, tells the caller and closes. m_Views and m_Cards share their order, and
 * m_Centred is an index into both.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>
/// The kind whose cards are offered, and what to call after one has been equipped. Closing without
/// a choice doesn't call it.
/// </summary>
public sealed class CardSelectorPopupProperties(CardType cardType, Action? onCardSelected) : ScreenPropertiesBase
{
    public CardType CardType => cardType;
    public Action? OnCardSelected => onCardSelected;
}

/// <summary>All cards of one kind on a carousel; the one in the middle can be equipped.</summary>
public sealed class CardSelectorPopup : UIScreen<CardSelectorPopupProperties>
{
    /// <summary>
    /// Width of one place on the carousel, and also the distance from the middle at which a card is
    /// back to its plain size.
    /// </summary>
    private const float Step = 330,
        SelectedScale = 1.45f;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    /// <summary>
    /// Kept when the popup closes, so MakeViews can use them again at the next opening.
    /// </summary>
    private readonly List<CardController> m_Views = [];
    private List<CardData> m_Cards = [];
    private EventPopup m_Popup = null!;
    private Scroll m_Carousel = null!;
    private UIScrollSnap m_Snap = null!;
    private Text m_Description = null!;
    private Button m_Equip = null!;
    private UbLockedState m_Locked = null!;
    private UbDiscoveredState m_Discovered = null!;
    private int m_Centred;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "blue",
            "",
            headHeight: 600,
            head: h =>
                h.Child("Carousel", c =>
                    c.Fill(new Edges(0, 0, 0, 140))
                        .With(out m_Carousel, s => s.Axes = Axes.Horizontal)
                        .With(out m_Snap, s => s.ContentItemSize = new(Step, 470))
                ),
            body: c =>
                c.Label(out m_Description, "note", "", size: new(880, 100))
                    .Child("Choice", choice =>
                        choice
                            .Strip(Align.Top, 200)
                            .Button(out m_Equip, "confirm", Localization.GetTranslation("CardDetail_Equip"), size: new(480, 140))
                            .Use(out m_Locked, x => x.IsWide = true)
                            .Use(out m_Discovered, x => x.IsWide = true)
                    )
        );

    protected override void OnCreated()
    {
        m_Popup.StandAbovePlayButton();
        m_Popup.Hero.Active = false;
        m_Equip.OnClick(Equip);
    }

    protected override void OnOpening()
    {
        var type = Properties!.CardType;
        // A hidden card is offered only if it is usable; the others come along even when locked.
        m_Cards = [.. m_ArmoryManager.GetCards(type).Where(card => card.IsUsable || !card.IsHidden)];
        if (m_Cards.Count == 0)
        {
            UI_Close();
            return;
        }
        // FindIndex gives -1 when none of the cards is selected, and Max turns that into the first
        // card.
        int chosen = Math.Max(m_Cards.FindIndex(m_ArmoryManager.IsCardSelected), 0);
        m_Popup.Title.Value = Localization.GetTranslation(HeaderKey(type));
        MakeViews();
        m_Snap.Initialize(chosen);
        // Sets m_Centred to the starting card, which OnLateUpdate compares against.
        RefreshButton(chosen);
    }

    protected override void OnLateUpdate()
    {
        // OnOpening closes at once when there are no cards, and an index into the empty list would
        // fail here.
        if (m_Cards.Count == 0)
            return;
        // A card in the middle has scale 1.45, one 165 away 1.225, and one 330 away 1.
        foreach (var view in m_Views)
            view.Scale = new(Num.Lerp(SelectedScale, 1, MathF.Abs(view.PlaceIn(m_Popup).X) / Step));
        // Sound, haptics and button change once for each new middle card, not in each frame.
        if (m_Snap.NearestPanel == m_Centred)
            return;
        Haptics.Play(Haptic.Medium);
        Sound.Post("notch", this);
        RefreshButton(m_Snap.NearestPanel);
    }

    private static string HeaderKey(CardType type) =>
        type switch
        {
            CardType.Cannon => "CardSelectorType1",
            CardType.Mob => "CardSelectorType2",
            CardType.Champion => "CardSelectorType3",
            _ => "ArmoryUltimatesHead",
        };

    private void MakeViews()
    {
        // Surplus views go from the end, each with the node that holds its place. From five views
        // and three cards the last two are destroyed.
        for (; m_Views.Count > m_Cards.Count; m_Views.RemoveAt(m_Views.Count - 1))
            m_Views[^1].Parent!.DestroyNow();
        while (m_Views.Count < m_Cards.Count)
            m_Views.Add(Create<CardController>(new Node("Place", m_Carousel.Content)));
        foreach (var (index, view) in m_Views.Index())
        {
            var card = m_Cards[index];
            view.Name = card.CardTrackingName;
            // Set before Init, because the visual reads it while it is dressed.
            view.Visual.HasFoot = false;
            // A tap only brings the card to the middle; equipping is left to the button. Each pass
            // has its own index, so the action keeps the right one.
            view.Init(card, showLevel: true, null, forceIsUnlocked: false, m_ArmoryManager.IsCardSelected(card), showProgress: false, () =>
                m_Snap.GoToPanel(index)
            );
        }
    }

    private void RefreshButton(int index)
    {
        m_Centred = index;
        var card = m_Cards[index];
        bool isEquipped = m_ArmoryManager.IsCardSelected(card);
        m_Description.Value = Localization.GetTranslation(card.CardDescriptionKey);
        m_Equip.Active = card.IsUsable;
        // The equipped card still shows the button, with another caption, but it can't be pressed.
        m_Equip.Interactable = !isEquipped;
        m_Equip.Caption = Localization.GetTranslation(isEquipped ? "CardDetail_Equipped" : "CardDetail_Equip");
        m_Locked.Active = card.IsLocked;
        m_Discovered.Active = card.IsDiscovered;
        // Bounces only when there is something to equip.
        if (card.IsUsable && !isEquipped)
            m_Equip.PunchScale(new(0.12f), 0.5f, 2);
        if (card.IsLocked)
            m_Locked.Refresh(card);
        else if (card.IsDiscovered)
            m_Discovered.SetBlueprints(card.Blueprints, card.RequiredBlueprints);
    }

    private void Equip()
    {
        // Selects before the callback runs, so the listener already finds the new card chosen.
        m_ArmoryManager.SelectCard(m_Cards[m_Centred]);
        Properties!.OnCardSelected?.Invoke();
        UI_Close();
    }
}
