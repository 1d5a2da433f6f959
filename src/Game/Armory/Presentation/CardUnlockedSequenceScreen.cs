using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

public sealed class CardUnlockedSequenceScreenProperties(CardData[] unlockedCards, Action? onClosedCallback)
    : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    public CardUnlockedSequenceScreenProperties(CardData card, Action? onClosedCallback)
        : this([card], onClosedCallback) { }

    public CardData[] UnlockedCards => unlockedCards;
    public Action? OnClosedCallback => onClosedCallback;
}

/// <summary>A card that the player can play with from now on, and what it is worth.</summary>
public sealed class CardUnlockedSequenceScreen : UnlockSequenceScreen<CardUnlockedSequenceScreenProperties, CardData>
{
    private const int MostStats = 3;

    [Inject]
    private ArmoryCardStatDataCreationHelper m_Stats = null!;

    private readonly List<CardStat> m_StatViews = [];

    protected override IReadOnlyList<CardData> Items => Properties!.UnlockedCards;
    protected override Action? OnClosedCallback => Properties!.OnClosedCallback;
    protected override string NothingToShow => "Trying to show a number of cards that is not supported: 0";

    protected override void BuildMore(Builder b) =>
        b.Row(
            r =>
            {
                for (int i = 0; i < MostStats; i++)
                {
                    r.Use(out CardStat stat);
                    m_StatViews.Add(stat);
                }
            },
            gap: 24,
            size: new(900, 100),
            at: new(0, 230),
            pin: Align.Bottom
        );

    protected override (string, string, string, Sprite?) Describe(CardData card)
    {
        var stats = m_Stats.Of(card, card.Level, canBeUpgraded: false);
        for (int i = 0; i < MostStats; i++)
        {
            m_StatViews[i].Active = i < stats.Count;
            if (i < stats.Count)
                m_StatViews[i].Show(stats[i]);
        }
        return (Localization.GetTranslation(card.CardNameKey), Localization.GetTranslation(card.CardDescriptionKey), "", card.MainImage);
    }

    private sealed class CardStat : Component
    {
        private Image m_Icon = null!;
        private Text m_Value = null!;

        protected override void Build(Builder b) =>
            b.Size(230, 92)
                .Panel("pill")
                .Image(out m_Icon, size: new(76, 76), at: new(8, 0), pin: Align.Left)
                .Text(out m_Value, "counter", t => t.Wrap = false, size: new(130, 60), at: new(34, 0));

        public void Show(ArmoryCardStatData stat) =>
            (m_Icon.Sprite, m_Value.Value) = (stat.Definition.StatIcon, stat.Definition.NumberStyle.Format(stat.Value));
    }
}
