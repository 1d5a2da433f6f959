using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>One card of the deck bar. Its studs tell the tier.</summary>
public sealed class DeckCardController : Component
{
    private static readonly Vector2 s_Size = new(234, 148);

    public CardType CardType;

    [Inject] private ArmoryManager m_Armory = null!;
    [Inject] private CurrencyManager m_Wallet = null!;

    private Button m_Button = null!;
    private Image m_Art = null!;
    private Text m_Level = null!, m_Empty = null!;
    private Node m_LevelChip = null!, m_Lock = null!, m_Upgrade = null!;

    public event Action? Pressed;

    protected override void Build(Builder b) => b.Size(s_Size.X, s_Size.Y)
        .Button(out m_Button, "card-locked", values: x => x.Contents = c => c.Size(s_Size.X, s_Size.Y)
            .Image(out m_Art, size: new(158, 158), at: new(18, 4))
            .Child(out m_Lock, l => l.Fill().Image("icons/lock", size: new(72, 72), at: new(0, 18)).Text(out m_Empty, "small", t => t.Value = Localization.GetTranslation("Deck_Empty"), size: new(200, 32), at: new(0, 20), pin: Align.Bottom))
            .Child(out m_LevelChip, l => l.Size(58, 50).Pin(Align.TopLeft).At(10, -10).Panel("chip").Text(out m_Level, "badge", size: new(54, 40)))
            .Child(out m_Upgrade, l => l.Size(66, 66).Pin(Align.BottomRight).At(13, 12).Panel("mark").Image("icons/up", size: new(48, 48))));

    protected override void OnCreate() => m_Button.OnClick(() => Pressed?.Invoke());

    public void Refresh()
    {
        var card = m_Armory.GetSelectedCard(CardType);
        m_Button.Style = card is null ? "card-locked" : $"card-{Math.Clamp(card.Tier, 0, 3) + 1}";
        (m_Art.Active, m_LevelChip.Active, m_Lock.Active) = (card is not null, card is not null, card is null);
        m_Upgrade.Active = card is not null && m_Armory.IsCardUpgradeable(card) && card.CurrentPrice <= m_Wallet.Coins;
        if (card is null) return;
        m_Art.Sprite = card.MainImage;
        m_Level.Number = card.Level;
    }
}
