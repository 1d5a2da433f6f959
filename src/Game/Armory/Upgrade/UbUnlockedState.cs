/*
 * Shows a usable card's copies and one way to pay for its next level: coins, or a video if the
 * coins don't suffice. SetButtonUnlockState sets the resting view from the card and the armory.
 * During a payment CardUpgraderBase calls ShowPayment instead, again and again as coins land, and
 * the next SetButtonUnlockState ends that state. The clicks only go out, through
 * OnBuyButtonClicked and VideoButton; the spending is done by CardUpgraderBase.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>On a usable card: its copies, and below it the price of the next level once there are enough of them.</summary>
public sealed class UbUnlockedState : Component
{
    private static readonly Vector2 s_Price = new(214, 84),
        s_WidePrice = new(546, 136);

    public bool IsWide;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    private AmountOfCardsProgressController m_CardProgressContent = null!;
    private Button m_UpgradeButton = null!;
    private RewardedVideoButton m_UpgradeWithRvButton = null!;
    private Text m_PriceLabel = null!,
        m_PriceRVLabel = null!,
        m_RvFeedBack = null!;
    private Node m_LevelMaxContent = null!,
        m_RvFeedBackChip = null!;

    /// <summary>The player pays with coins.</summary>
    public event Action? OnBuyButtonClicked;

    /// <summary>The player would rather watch a video.</summary>
    public RewardedVideoButton VideoButton => m_UpgradeWithRvButton;

    protected override void Build(Builder b)
    {
        // Just one of the two layouts is built, and each must assign the same bar, buttons, price
        // labels and maximum sign, because the later methods use them without a null check.
        if (IsWide)
            BuildWide(b.Fill());
        else
            BuildOnCard(b.Fill());
        b.Child(out m_RvFeedBackChip, c =>
            c.Size(150, 52).At(0, IsWide ? 130 : 110).Panel("chip").Text(out m_RvFeedBack, "badge", size: new(140, 40)).Inactive()
        );
    }

    private void BuildWide(Builder b) =>
        b.Child("Copies", c => c.Strip(Align.Top, 52, 26, 0).Use(out m_CardProgressContent, x => x.Icon = "icons/cards"))
            .Child(out m_LevelMaxContent, c =>
                c.Size(s_WidePrice.X, s_WidePrice.Y).Pin(Align.BottomRight).Panel("card-max").Label("heading", CardVisual.ArmoryUpgradeMaxKey)
            )
            .Button(out m_UpgradeButton, "confirm", size: s_WidePrice, pin: Align.BottomRight, values: x =>
                x.Contents = c =>
                    c.Label("button", "CardDetail_Upgrade", size: new(270, 70), at: new(-112, 8))
                        .Text(out m_PriceLabel, "number", size: new(220, 60), at: new(142, 8))
            )
            .VideoButton(out m_UpgradeWithRvButton, "CardUpgrade", size: s_WidePrice, pin: Align.BottomRight, values: x =>
            {
                // One video may pay only a part: with 1000 left and at most 400 a video, 600
                // remain and the button is needed again.
                x.DisableAfterWatch = false;
                x.Contents = c =>
                    c.Label("button", "CardDetail_Upgrade", size: new(236, 70), at: new(-120, 8))
                        .Image("icons/video", size: new(70, 70), at: new(36, 8))
                        .Text(out m_PriceRVLabel, "number", t => t.Wrap = false, size: new(190, 60), at: new(168, 8));
            });

    private void BuildOnCard(Builder b) =>
        b.Use(out m_CardProgressContent)
            .Child(out m_LevelMaxContent, c =>
                c.Fill()
                    .Panel("card-max")
                    .Text("card-copies", Localization.GetTranslation(CardVisual.ArmoryUpgradeMaxKey), size: new(180, 36), at: new(0, 1))
            )
            .Button(out m_UpgradeButton, "price", size: s_Price, at: new(0, -94), pin: Align.Bottom, values: x =>
                x.Contents = c => c.Text(out m_PriceLabel, "price", size: new(190, 56), at: new(0, 6))
            )
            .VideoButton(out m_UpgradeWithRvButton, "CardUpgrade", "price-video", size: s_Price, at: new(0, -94), pin: Align.Bottom, values: x =>
            {
                x.DisableAfterWatch = false;
                x.Contents = c =>
                    c.Image("icons/video", size: new(52, 52), at: new(8, 6), pin: Align.Left)
                        .Text(out m_PriceRVLabel, "price", t => t.Wrap = false, size: new(150, 56), at: new(28, 6));
            });

    /// <summary>
    /// The event is looked up at the click, so handlers may subscribe later, and without one the
    /// click does nothing.
    /// </summary>
    protected override void OnCreate() => m_UpgradeButton.OnClick(() => OnBuyButtonClicked?.Invoke());

    /// <summary>
    /// Otherwise the amount of an earlier video would still stand there when the view is shown
    /// again.
    /// </summary>
    protected override void OnDisable() => m_RvFeedBackChip.Active = false;

    /// <summary>A video takes the place of the price that the player can't pay.</summary>
    public void SetButtonUnlockState(CardData card)
    {
        int required = card.RequiredCardsToLevelUp;
        bool isUpgradeable = m_ArmoryManager.IsCardUpgradeable(card),
            isAffordable = m_ArmoryManager.CanPayForUpgrade(card);
        m_LevelMaxContent.Active = card.IsMaxLevel;
        // The bar is hidden at the maximum level and also when the next level takes no copies.
        m_CardProgressContent.Active = !card.IsMaxLevel && required > 0;
        m_CardProgressContent.SetProgress(m_ArmoryManager.GetNumberOfCards(card), required);
        // Coins and video exclude each other: an upgradeable card gets the coin button if the
        // player can pay and the video button if not. A card that isn't upgradeable gets neither.
        m_UpgradeButton.Active = isUpgradeable && isAffordable;
        // Takes back the lock that ShowPayment has put on the button.
        m_UpgradeButton.Interactable = true;
        m_UpgradeWithRvButton.Active = isUpgradeable && !isAffordable;
        // Every refresh removes the chip, so ShowRVUpgradeFeedBack has to come after it.
        // UpgradeWithRv therefore spends first and shows the amount last.
        m_RvFeedBackChip.Active = false;
        UpdatePrice(card.CurrentPrice);
    }

    /// <summary>Nothing can be bought while the price is being paid.</summary>
    public void ShowPayment(int left)
    {
        // The coin button also appears when a video pays, since its label is where the price
        // counts down.
        m_UpgradeButton.Active = true;
        m_UpgradeButton.Interactable = false;
        m_UpgradeWithRvButton.Active = false;
        UpdatePrice(left);
    }

    /// <summary>What a video has paid.</summary>
    public void ShowRVUpgradeFeedBack(int amount)
    {
        m_RvFeedBack.Value = "-" + NumberAbbreviation.Abbreviate(amount, 1, 4);
        m_RvFeedBackChip.Active = true;
        m_RvFeedBackChip.PunchScale(new(0.2f), 0.3f, 1);
    }

    /// <summary>
    /// Both labels get the same text, so the price is right whichever button is switched on.
    /// </summary>
    private void UpdatePrice(int price) =>
        m_PriceLabel.Value = m_PriceRVLabel.Value = "<sprite index=0> " + NumberAbbreviation.Abbreviate(price, 1, 4);
}
