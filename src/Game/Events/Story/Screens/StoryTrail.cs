/*
 * Lays out a chapter's level views and joins them with dots. Init creates one view per level;
 * Refresh then updates the views, arranges them and draws the dots anew. That order matters, since
 * Arrange reads the sizes the views have just set and Connect reads the positions Arrange has
 * given.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The levels of a chapter along a winding, dotted way. The open one has a row to itself; the others stand in pairs.</summary>
public sealed class StoryTrail : Component
{
    private const float ColumnX = 282,
        MostRowGap = 96,
        DotGap = 28,
        DotSize = 16;

    private readonly List<StoryLevelView> m_Views = [];
    private Node m_Dots = null!;

    public IReadOnlyList<StoryLevelView> Views => m_Views;

    protected override void Build(Builder b) => b.Size(StoryLevelView.OpenSize.X, 0).Flex(0, 1).Child(out m_Dots, c => c.Size(0, 0));

    public void Init(StoryModeEvent story, StoryModeChapter chapter, Action playActionCallback)
    {
        foreach (var (index, level) in chapter.Levels.Index())
        {
            bool isBoss = index == chapter.Levels.Count - 1;
            string name = isBoss
                ? Localization.GetTranslation("StoryMode_BossLvl")
                : Localization.GetFormattedTranslation("StoryMode_Level", index + 1);
            var view = Create<StoryLevelView>(this);
            view.Node.Name = $"Level{index + 1}";
            view.Init(story, chapter, level, name, isBoss, playActionCallback);
            m_Views.Add(view);
        }
    }

    public void Refresh()
    {
        foreach (var view in m_Views)
            view.Refresh();
        Arrange();
        foreach (var dot in m_Dots.Children.ToArray())
            dot.Destroy();
        foreach (var (from, to) in m_Views.Zip(m_Views.Skip(1)))
            Connect(from, to);
    }

    private void Arrange()
    {
        // Five small tiles take the columns -282, 282, 282, -282, -282 in rows 0, 0, 1, 1, 2,
        // which makes the way wind.
        var places = new List<(float X, float Y, int Row)>();
        float bottom = 0,
            x = 0;
        int rows = 0;
        bool hasRoomBeside = false;
        foreach (var view in m_Views)
        {
            float height = view.Rect.SizeDelta.Y;
            // Only a small tile can stand beside another, and only beside a small one, so both
            // halves of a row have the same height.
            bool standsBeside = hasRoomBeside && !view.IsUnlock;
            if (!standsBeside)
            {
                bottom -= height;
                rows++;
            }
            // A new row begins below the end of the last one, or on the left after the open level.
            x =
                view.IsUnlock ? 0
                : standsBeside ? -x
                : x == 0 ? -ColumnX
                : x;
            hasRoomBeside = !standsBeside && !view.IsUnlock;
            places.Add((x, bottom + height / 2, rows - 1));
        }
        // Rows of 132, 266 and 132 in a height of 900 leave 370 / 3, about 123, so the gap is
        // capped at 96 and top is (96 * 2 + 530) / 2 = 361; the first row's centre lands at 295
        // and the last at -295.
        float gap = MathF.Min(MostRowGap, (Rect.Height + bottom) / rows),
            top = (gap * (rows - 1) - bottom) / 2;
        foreach (var (view, place) in m_Views.Zip(places))
            view.Rect.Anchored = new(place.X, top + place.Y - place.Row * gap);
    }

    /// <summary>Straight across or straight down; the tiles cover its ends.</summary>
    private void Connect(StoryLevelView from, StoryLevelView to)
    {
        Vector2 start = from.Rect.Anchored,
            end = to.Rect.Anchored;
        // Follows the column of the small tile; the open one stands at 0 and is wide enough to
        // cover either column.
        if (start.Y != end.Y)
            start.X = end.X = from.IsUnlock ? end.X : start.X;
        int count = Num.Round(Vector2.Distance(start, end) / DotGap);
        // Across a pair, 564 / 28 rounds to 20, which gives 19 dots and none on the ends.
        for (int i = 1; i < count; i++)
        {
            var dot = Create(new Template<Panel>(x => x.Style = from.IsClaimed ? "story-dot-done" : "story-dot"), m_Dots);
            dot.Rect.Size = new(DotSize);
            dot.Rect.Anchored = Vector2.Lerp(start, end, i / (float)count);
        }
    }
}
