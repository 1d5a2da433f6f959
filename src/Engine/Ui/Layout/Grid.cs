/*
 * Lays children out in equal cells, or in lines as high as their highest child. The width is
 * settled first: the column count may follow from it, and the number of lines and the height
 * follow from that count. Measure and Arrange both go through ColumnsNow, so they break lines at
 * the same places. Children that are inactive or ignored are skipped in counting as well as
 * placing.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Children in cells of one size, line by line from the upper left.</summary>
public sealed class Grid : LayoutGroup
{
    /// <summary>
    /// Scratch space: MeasureLines refills it before each use, so it holds nothing between layouts.
    /// </summary>
    private readonly List<float> m_LineHeights = [];
    private Vector2 m_Cell = new(100);
    private int m_Columns;

    public Vector2 Cell
    {
        get => m_Cell;
        set
        {
            m_Cell = value;
            Changed();
        }
    }

    /// <summary>Children in a line; 0: as many as there is room for.</summary>
    public int Columns
    {
        get => m_Columns;
        set
        {
            m_Columns = value;
            Changed();
        }
    }

    /// <summary>A last line that is not full is aligned by itself; otherwise it keeps to the columns.</summary>
    public bool AlignsLastLine { get; set; }

    /// <summary>Each line is as high as the highest of its children wants to be, in place of a cell.</summary>
    public bool FitsLines
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>Between columns and between lines.</summary>
    public Vector2 Spacing
    {
        // Gap sets both axes to one number; here each keeps its own, and the setter of Gaps
        // reports the change.
        get => Gaps;
        set => Gaps = value;
    }

    internal override Want Measure(int axis)
    {
        int count = Count();
        if (axis == 0)
        {
            // With 4 columns and 2 children it asks for 2 cells, and for one when empty. Without a
            // fixed number it would best have all children in one line, but can shrink to a single
            // cell.
            int wanted = m_Columns > 0 ? Math.Min(m_Columns, Math.Max(count, 1)) : count;
            return new(Length(0, m_Columns > 0 ? wanted : Math.Min(1, count)), Length(0, wanted));
        }
        // Reads the width of now, so a height measured before the width is settled would count the
        // wrong lines.
        int columns = ColumnsNow();
        if (FitsLines)
        {
            MeasureLines(columns);
            float all = Pad.Both(1) + m_LineHeights.Sum() + Gaps.Y * Math.Max(0, m_LineHeights.Count - 1);
            return new(all, all);
        }
        // Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 lines.
        float height = Length(1, (count + columns - 1) / columns);
        return new(height, height);
    }

    internal override void Arrange(int axis)
    {
        if (FitsLines && axis == 1)
        {
            ArrangeFittedLines();
            return;
        }
        int count = Count(),
            columns = ColumnsNow(),
            index = 0;
        int lines = (count + columns - 1) / columns;
        float cell = m_Cell[axis],
            step = cell + Gaps[axis],
            align = Align.Point()[axis];
        float room = Rect.SizeNow[axis] - Pad.Both(axis);
        if (axis == 0 && Stretches(0))
        {
            // The cells take the whole width: room 350, gap 10 and 3 columns give (350 - 20) / 3 =
            // 110.
            cell = (room - Gaps.X * (columns - 1)) / columns;
            step = cell + Gaps.X;
        }
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            int place = Reverse ? count - 1 - index : index;
            index++;
            // Cells that are aligned together. With 5 children in 3 columns, place 3 begins the
            // last line: aligned by itself it counts 5 - 3 = 2 cells, otherwise 3. Fewer children
            // than columns always count as they are.
            int inLine = axis == 0 ? Math.Min(columns, AlignsLastLine ? count - place / columns * columns : count) : lines;
            float used = inLine * step - Gaps[axis],
                start = Pad.Before(axis) + (room - used) * align;
            child.PlaceInLayout(axis, axis == 0 ? start + place % columns * step : start + used - cell - place / columns * step, cell);
        }
    }

    private void MeasureLines(int columns)
    {
        m_LineHeights.Clear();
        int index = 0;
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            // The first child always opens a line, so the access to the last entry below has one
            // to find.
            if (index++ % columns == 0)
                m_LineHeights.Add(0);
            m_LineHeights[^1] = MathF.Max(m_LineHeights[^1], child.WantOn(1).Best);
        }
    }

    private void ArrangeFittedLines()
    {
        int columns = ColumnsNow(),
            index = 0;
        MeasureLines(columns);
        float top = Rect.SizeNow.Y - Pad.Top;
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            float height = child.WantOn(1).Best;
            child.PlaceInLayout(1, top - height, height);
            if (++index % columns == 0)
                top -= m_LineHeights[index / columns - 1] + Gaps.Y;
        }
    }

    /// <summary>
    /// The last cell has no gap after it: 3 cells of 100 with gap 10 take 320. For no cells the
    /// negative gap is cut to 0 and only the padding stays.
    /// </summary>
    private float Length(int axis, int cells) => Pad.Both(axis) + MathF.Max(0, cells * (m_Cell[axis] + Gaps[axis]) - Gaps[axis]);

    private int ColumnsNow()
    {
        if (m_Columns > 0)
            return m_Columns;
        float room = Rect.SizeNow.X - Pad.Both(0);
        // One gap is added because the last cell needs none: room 320, cell 100 and gap 10 give
        // 330 / 110 = 3. The 0.01 keeps a rounding error from losing a column that just fits. The
        // inner limit prevents division by zero, the outer one keeps at least one column.
        return Math.Max(1, (int)((room + Gaps.X + 0.01f) / MathF.Max(1, m_Cell.X + Gaps.X)));
    }

    private int Count()
    {
        int count = 0;
        foreach (var node in Node.ChildNodes)
            if (node.Placement is Rect { IsInLayout: true })
                count++;
        return count;
    }
}

public sealed partial class Builder
{
    public Builder Grid(
        Action<Builder> contents,
        Vector2 cell,
        int columns = 0,
        float gap = 0,
        Edges pad = default,
        Align align = Align.Top,
        bool reverse = false,
        Axes stretch = Axes.None,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null
    ) => Grid(out _, contents, cell, columns, gap, pad, align, reverse, stretch, size, at, pin, "");

    public Builder Grid(
        out Grid grid,
        Action<Builder> contents,
        Vector2 cell,
        int columns = 0,
        float gap = 0,
        Edges pad = default,
        Align align = Align.Top,
        bool reverse = false,
        Axes stretch = Axes.None,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(grid))] string name = ""
    )
    {
        grid = AddPlaced<Grid>(
            name,
            g =>
            {
                LayoutGroup.SetUp(g, gap, pad, align, reverse, stretch);
                g.Cell = cell;
                g.Columns = columns;
            },
            size,
            at,
            pin
        );
        // Runs once cell size and columns are set; its children land under the grid's node.
        contents(new Builder(grid.Node, Making));
        return this;
    }
}
