/*
 * Stacks children vertically by giving LineGroup axis 1, and adds the builder calls that create
 * such a stack. LineGroup does the measuring and placing.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Children below each other, the first on top. Without a size it fills its parent.</summary>
public sealed class Column : LineGroup
{
    /// <summary>
    /// Places on axis 1 count upward from the bottom, so LineGroup begins at the far end unless
    /// Reverse is set.
    /// </summary>
    private protected override int Along => 1;
}

public sealed partial class Builder
{
    public Builder Column(
        Action<Builder> contents,
        float gap = 0,
        Edges pad = default,
        Align align = Align.Center,
        bool reverse = false,
        Axes stretch = Axes.None,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null
    ) => Column(out _, contents, gap, pad, align, reverse, stretch, size, at, pin, "");

    public Builder Column(
        out Column column,
        Action<Builder> contents,
        float gap = 0,
        Edges pad = default,
        Align align = Align.Center,
        bool reverse = false,
        Axes stretch = Axes.None,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(column))] string name = ""
    )
    {
        // SetUp writes the fields directly, so these options don't each report a change.
        column = AddPlaced<Column>(name, c => LayoutGroup.SetUp(c, gap, pad, align, reverse, stretch), size, at, pin);
        // The contents build under the column's node, while the returned builder still stands on
        // the parent.
        contents(new Builder(column.Node, Making));
        return this;
    }
}
