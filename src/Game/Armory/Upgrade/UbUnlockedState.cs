using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>On a usable card: its copies, and below it the price of the next level once there are enough of them.</summary>
public sealed class UbUnlockedState : Component
{
    public enum EUnlockState
    {
        MaxLevel = 0,
        Upgradeable = 1,
        StakingCards = 2,
    }

    public static readonly Vector2 WidePrice = new(546, 136);

    private static readonly Vector2 s_Price = new(214, 84);

    public bool IsWide;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    private AmountOfCardsProgressController m_CardProgressContent = null!;
    private Button m_UpgradeButton = null!;
    private RewardedVideoButton m_UpgradeWithRvButton = null!;
    private Text m_PriceLabel = null!,
        m_PriceRVLabel = null!,
        m_PriceBesideVideo = null!,
        m_RvFeedBack = null!;
    private Node m_LevelMaxContent = null!,
        m_RvFeedBackChip = null!;
    private Text? m_VideoCaption;
    private Node? m_Arrow;

    /// <summary>The player pays with coins.</summary>
    public event Action? OnBuyButtonClicked;

    /// <summary>The most that a video pays of the price.</summary>
    public int MostByVideo { get; set; }

    /// <summary>The player would rather watch a video.</summary>
    public RewardedVideoButton VideoButton => m_UpgradeWithRvButton;

    protected override void Build(Builder b)
    {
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
                c.Size(WidePrice.X, WidePrice.Y).Pin(Align.BottomRight).Panel("card-max").Label("heading", CardVisual.ArmoryUpgradeMaxKey)
            )
            .Button(out m_UpgradeButton, "confirm", size: WidePrice, pin: Align.BottomRight, values: x =>
                x.Contents = c => BuildPrice(c, out m_PriceLabel)
            )
            .VideoButton(out m_UpgradeWithRvButton, "CardUpgrade", size: WidePrice, pin: Align.BottomRight, values: x =>
            {
                x.DisableAfterWatch = false;
                x.Contents = c =>
                    c.Label(out m_VideoCaption, "button", "CardDetail_Upgrade", size: new(236, 70), at: new(-120, 8))
                        .Text(out m_PriceBesideVideo, "number", size: new(220, 60), at: new(-124, 8))
                        .Image("icons/video", size: new(70, 70), at: new(56, 8))
                        .Text(out m_PriceRVLabel, "number", size: new(160, 60), at: new(176, 8));
            });

    private void BuildOnCard(Builder b) =>
        b.Use(out m_CardProgressContent)
            .Child(out m_LevelMaxContent, c =>
                c.Fill()
                    .Panel("card-max")
                    .Text("card-copies", Localization.GetTranslation(CardVisual.ArmoryUpgradeMaxKey), size: new(180, 36), at: new(0, 1))
            )
            .Child(out m_Arrow, c => c.Size(58, 58).Pin(Align.Right).At(28, -4).Panel("mark").Image("icons/up", size: new(40, 40)))
            .Button(out m_UpgradeButton, "price", size: s_Price, at: new(0, -94), pin: Align.Bottom, values: x =>
                x.Contents = c => c.Text(out m_PriceLabel, "price", size: new(190, 56), at: new(0, 6))
            )
            .VideoButton(out m_UpgradeWithRvButton, "CardUpgrade", "price-video", size: s_Price, at: new(0, -94), pin: Align.Bottom, values: x =>
            {
                x.DisableAfterWatch = false;
                x.Contents = c =>
                    c.Image("icons/video", size: new(58, 58), at: new(16, 6), pin: Align.Left)
                        .Column(
                            lines =>
                                lines
                                    .Text(out m_PriceBesideVideo, "card-copies", size: new(126, 28))
                                    .Text(out m_PriceRVLabel, "price", size: new(126, 40)),
                            size: new(126, 68),
                            at: new(30, 6)
                        );
            });

    /// <summary>On a wide button that pays for the next level.</summary>
    public static void BuildPrice(Builder b, out Text price) =>
        b.Label("button", "CardDetail_Upgrade", size: new(270, 70), at: new(-112, 8)).Text(out price, "number", size: new(220, 60), at: new(142, 8));

    public static string PriceText(int price) => "<sprite index=0> " + NumberAbbreviation.Abbreviate(price, 1, 4);

    protected override void OnCreate() => m_UpgradeButton.OnClick(() => OnBuyButtonClicked?.Invoke());

    protected override void OnDisable() => m_RvFeedBackChip.Active = false;

    public void SetButtonUnlockState(CardData card, SpendCurrencyDisplay display)
    {
        int copies = m_ArmoryManager.GetNumberOfCards(card),
            required = card.RequiredCardsToLevelUp;
        m_CardProgressContent.LaterLevel = required > 0 ? 0 : card.LevelWithCopies;
        if (card.IsMaxLevel)
            SetContentVisibility(EUnlockState.MaxLevel);
        else if (!m_ArmoryManager.IsCardUpgradeable(card))
        {
            SetContentVisibility(EUnlockState.StakingCards);
            m_CardProgressContent.SetProgress(copies, required);
        }
        else
        {
            SetContentVisibility(EUnlockState.Upgradeable);
            m_CardProgressContent.NextLevel = Localization.GetFormattedTranslation("CardDetail_Level", card.Level + 1);
            // The card's page names the next level above, and has room for copies that only a later one takes.
            m_CardProgressContent.SetProgress(copies, IsWide ? card.CopiesToGather : required);
            m_CardProgressContent.Active = !IsWide || required > 0 || copies > 0;
            UpdatePrice(card.CurrentPrice);
            ShowRvButton(display.RemainingCoins < card.CurrentPrice);
        }
    }

    /// <summary>Where one video doesn't pay it all, its button promises no upgrade, but says what is to pay and what the video leaves of it: "2.6K › 100".</summary>
    public void UpdatePrice(int price)
    {
        bool isPart = price > MostByVideo;
        m_PriceLabel.Value = PriceText(price);
        m_PriceRVLabel.Value = (isPart ? "› " : "") + NumberAbbreviation.Abbreviate(isPart ? price - MostByVideo : price, 1, 4);
        m_PriceBesideVideo.Value = m_PriceLabel.Value;
        m_PriceBesideVideo.Active = isPart;
        m_VideoCaption?.Active = !isPart;
    }

    /// <summary>A video takes the place of the price that the player can't pay.</summary>
    public void ShowRvButton(bool showRv)
    {
        m_UpgradeButton.Active = !showRv;
        m_UpgradeWithRvButton.Active = showRv;
    }

    /// <summary>What a video has paid, until the card is refreshed.</summary>
    public void ShowRVUpgradeFeedBack(int amount)
    {
        m_RvFeedBack.Value = "-" + NumberAbbreviation.Abbreviate(amount, 1, 4);
        m_RvFeedBackChip.Active = true;
        m_RvFeedBackChip.PunchScale(new(0.2f), 0.3f, 1);
    }

    private void SetContentVisibility(EUnlockState state)
    {
        m_LevelMaxContent.Active = state == EUnlockState.MaxLevel;
        m_CardProgressContent.Active = state != EUnlockState.MaxLevel;
        m_UpgradeButton.Active = state == EUnlockState.Upgradeable;
        m_Arrow?.Active = state == EUnlockState.Upgradeable;
        m_UpgradeWithRvButton.Active = m_RvFeedBackChip.Active = false;
    }
}
