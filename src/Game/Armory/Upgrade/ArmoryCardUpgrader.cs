/*
 * Shows one card in the armory's list with its upgrade button, on top of the upgrade flow in
 * CardUpgraderBase. The overrides give the base class the progress display, the button and the
 * target for the coins, and ShowCard refreshes the face and the height. The Spend, LevelUp and
 * TierUp clips animate the whole figure, and TierUp calls back into this class to change the face
 * midway. Opening the card, by a click or after the first upgrade, goes through the callback given
 * to SetOnCardClicked.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A card of the armory's list, with what it needs next and the button that pays for it.</summary>
public sealed class ArmoryCardUpgrader : CardUpgraderBase
{
    /// <summary>
    /// The price takes the 80 units between the two heights; the figure is pinned to the top, so
    /// the card itself stays put when they change.
    /// </summary>
    public const float Width = 234,
        Height = 372,
        HeightWithoutPrice = 292;

    private const string NotificationNewKey = "Notification_New";

    private CardController m_CardController = null!;
    private CardUpgradeButton m_CardUpgradeButton = null!;
    private NotificationBadge m_NewCardNotification = null!;
    private Particles m_Burst = null!;
    private Action<CardData>? m_OnCardClicked;

    protected override ICardProgressDisplay CardProgressDisplay => m_CardController;
    protected override CardUpgradeButton CardUpgradeButton => m_CardUpgradeButton;
    protected override Vector3 CoinsTarget => m_CardController.Visual.Position;

    /// <summary>
    /// TierUp turns the card by squeezing its width. It is closed at 0.2 seconds, where the new
    /// face is put on unseen, open at 0.4, closed again at 0.6 and open at 0.85; the stud snaps on
    /// at 0.9. Spend is a loop, and so has no end of its own.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .Child("Figure", f =>
                f.Size(Width, HeightWithoutPrice)
                    .Pin(Align.Top)
                    .Use(out m_CardController)
                    .Use(out m_CardUpgradeButton)
                    .Child("Flash", c => c.Fill().Panel("card-flash", p => p.CatchesHits = false).Inactive())
                    .Particles(out m_Burst, "fx/card-burst")
                    .Use(out m_NewCardNotification, n => n.Active = false)
            )
            .Clip("Spend", 0.16f, k => k.PunchRotation("Figure", new(0, 0, 2.5f), 2, 1).PunchScale("Figure", new(0.03f), 1).Loop())
            .Clip("LevelUp", 0.34f, k =>
                k.PunchScale("Figure", new(0.16f), 1).Active("Flash", true).FadeTo("Flash", 0, Ease.InQuad, from: 1).At(0, Burst)
            )
            .Clip("TierUp", 1.1f, k =>
                k.ScaleTo("Figure", 0, Ease.InSine, from: 1, seconds: 0.2f, axis: Axis.X)
                    .At(0.2f, ShowNewTier)
                    .ScaleTo("Figure", 1, Ease.OutSine, from: 0, at: 0.2f, seconds: 0.2f, axis: Axis.X)
                    .ScaleTo("Figure", 0, Ease.InSine, from: 1, at: 0.4f, seconds: 0.2f, axis: Axis.X)
                    .ScaleTo("Figure", 1, Ease.OutBack, from: 0, at: 0.6f, seconds: 0.25f, axis: Axis.X)
                    .At(0.9f, SnapStudOn)
            );

    protected override void OnCreate()
    {
        base.OnCreate();
        // It belongs to the card, and sinks with it.
        m_CardUpgradeButton.SetParent(m_CardController.Visual.Foot);
        m_CardUpgradeButton.Rect.Fill();
        // Above the mark of the chosen card.
        m_NewCardNotification.Rect.Anchored = new(14, 28);
    }

    protected override void OnDisable()
    {
        // A list that is closed in mid-effect must not come back with a badge already seen or a
        // figure squeezed flat.
        HideNewCard();
        EndEffects();
        base.OnDisable();
    }

    public void SetOnCardClicked(Action<CardData> onCardClicked) => m_OnCardClicked = onCardClicked;

    protected override void ShowCard()
    {
        // A hidden card still shows once it is usable.
        Active = Card.IsUsable || !Card.IsHidden;
        ShowFace();
        base.ShowCard();
        // A card that can't be used yet keeps the full height if its button has an offer;
        // otherwise the room for the price is dropped.
        Rect.Height = Card.IsUsable || m_CardUpgradeButton.HasOffer ? Height : HeightWithoutPrice;
    }

    /// <summary>
    /// A discovered card has the blueprint icon beside the word, others the word alone.
    /// </summary>
    public void PresentNewCard() =>
        m_NewCardNotification.ShowNotification(
            Localization.GetTranslation(NotificationNewKey),
            Card.IsDiscovered ? Content.Sprite("icons/blueprint") : null,
            withAnimation: true
        );

    public void HideNewCard() => m_NewCardNotification.HideNotification();

    /// <summary>The card turns twice, and has a stud more.</summary>
    public void PresentNewTier()
    {
        // Out of the tree there is nobody to see the turn, so the clip is not started.
        if (!ActiveInTree)
            return;
        Anim.Play("TierUp");
    }

    /// <summary>The very first upgrade shows that a card has a page.</summary>
    protected override void OnUpgradeSeen()
    {
        if (Armory.IsFirstUpgrade())
            m_OnCardClicked?.Invoke(Card);
    }

    /// <summary>One that was only cut would leave the card half white.</summary>
    private void EndEffects()
    {
        Anim.JumpToEnd();
        Anim.Rebind();
    }

    /// <summary>
    /// Also passes Open as the click handler, so each redraw keeps the card clickable.
    /// </summary>
    private void ShowFace() => m_CardController.InitArmory(Card, Armory.IsCardSelected(Card), Open);

    private void Open()
    {
        // Looking at the card's page counts as having seen that it is new.
        HideNewCard();
        m_OnCardClicked?.Invoke(Card);
    }

    private void ShowNewTier()
    {
        // Drawing the face puts the stud on, so it is held back after that, for SnapStudOn to add
        // at the clip's end.
        ShowFace();
        m_CardController.Visual.HoldBackStud();
    }

    private void SnapStudOn()
    {
        m_CardController.Visual.SnapStudOn();
        Burst();
    }

    private void Burst() => m_Burst.Play();
}
