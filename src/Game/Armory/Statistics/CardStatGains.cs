/*
 * Shows a short panel of the stats that a level-up has raised, each counting from its old value to
 * its new one. Show asks the stat helper for the level before, drops the stats whose text would
 * not change, hands the others to the lines that Build made, and plays the clips that bring the
 * panel in and later take it away. Both clips, the count and the wait run on the real clock.
 */
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>After a level-up the card's numbers count up before its picture.</summary>
public sealed class CardStatGains : Component
{
    private const int MostLines = 3;
    private const float Width = 232,
        LineHeight = 46,
        CountSeconds = 0.7f,
        StaySeconds = 1.9f;

    [Inject]
    private ArmoryCardStatDataCreationHelper m_Stats = null!;

    private readonly List<Line> m_Lines = [];
    private Tween? m_Leaves;

    protected override void Build(Builder b)
    {
        // The height starts at zero and is fitted to the column of lines.
        b.Size(Width, 0)
            .Group(out _)
            .Panel("stat-gains", p => p.CatchesHits = false)
            .Column(
                c =>
                {
                    for (int i = 0; i < MostLines; i++)
                    {
                        c.Use(out Line line);
                        line.Name = $"Stat{i}";
                        m_Lines.Add(line);
                    }
                },
                pad: new Edges(0, 8)
            )
            .Fit(Axes.Vertical)
            .Inactive()
            .Clip("Show", 0.24f, k => k.ScaleTo(1, Ease.OutBack, from: 0.4f).FadeTo(1, from: 0).On(Clock.Real))
            .Clip("Hide", 0.2f, k => k.FadeTo(0).On(Clock.Real).At(0.2f, () => Active = false));
    }

    /// <summary>
    /// A panel that is switched off with its parent stays off when the parent returns, rather than
    /// showing old gains.
    /// </summary>
    protected override void OnDisable() => Active = false;

    /// <summary>From the level before to the one that the card has now. Numbers that stay the same stay away.</summary>
    public void Show(CardData card)
    {
        // The helper gives a level's value and the next one's, so asking for Level - 1 yields old
        // and new together: for a card now at level 5, Value is that of level 4 and NextLevelValue
        // that of 5. The formatted texts are compared, not the numbers, so a gain too small to be
        // seen is left out.
        var grown = m_Stats
            .Of(card, card.Level - 1, canBeUpgraded: false)
            .FindAll(stat =>
                stat.NextLevelValue is { } next && stat.Definition.NumberStyle.Format(next) != stat.Definition.NumberStyle.Format(stat.Value)
            );
        if (grown.Count == 0)
            return;
        Active = true;
        // Lines beyond the grown stats are switched off, since an earlier card may have used them;
        // a fourth grown stat would not be shown.
        for (int i = 0; i < MostLines; i++)
        {
            m_Lines[i].Active = i < grown.Count;
            if (i < grown.Count)
                m_Lines[i].Show(grown[i], CountSeconds);
        }
        Anim.Play("Show");
        // A second level-up within the 1.9 seconds must cancel the first one's hiding, or the new
        // numbers would vanish early.
        m_Leaves?.Kill();
        m_Leaves = Tween.Later(StaySeconds, () => Anim.Play("Hide"), owner: this).On(Clock.Real);
    }

    private sealed class Line : Component
    {
        private Image m_Icon = null!;
        private Text m_Value = null!,
            m_Gain = null!;

        protected override void Build(Builder b) =>
            b.Size(Width, LineHeight)
                .Image(out m_Icon, size: new(42, 42), at: new(10, 0), pin: Align.Left)
                .Text(out m_Value, "badge", t => (t.Align, t.Wrap) = (Align.Left, false), size: new(94, 40), at: new(56, 0), pin: Align.Left)
                .Text(
                    out m_Gain,
                    "badge",
                    t =>
                    {
                        t.Align = Align.Right;
                        t.Wrap = false;
                        t.Size = 26;
                        t.Color = Palette.Of("mint");
                    },
                    size: new(72, 40),
                    at: new(-10, 0),
                    pin: Align.Right
                );

        public void Show(ArmoryCardStatData stat, float seconds)
        {
            var style = stat.Definition.NumberStyle;
            var from = stat.Value;
            // Never null here, because the filter in the outer Show keeps just the stats that have
            // a next value.
            var to = stat.NextLevelValue!.Value;
            m_Icon.Sprite = stat.Definition.StatIcon;
            m_Gain.Value = style.FormatChange(to - from);
            Tween.Value(from, to, seconds, value => m_Value.Value = style.Format(value), owner: this).On(Clock.Real);
        }
    }
}
