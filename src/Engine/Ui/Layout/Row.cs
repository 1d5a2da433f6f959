/*
 * Sets axis 0 as the direction of a LineGroup and lets Builder add such groups. The shorter
 * overload discards the row and leaves the work to the longer one.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Children side by side, the first on the left. Without a size it fills its parent.</summary>
public sealed class Row : LineGroup
{
    private protected override int Along => 0;
}

public sealed partial class Builder
{
    public Builder Row(
        Action<Builder> contents,
        float gap = 0,
        Edges pad = default,
        Align align = Align.Center,
        bool reverse = false,
        Axes stretch = Axes.None,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null
    ) => Row(out _, contents, gap, pad, align, reverse, stretch, size, at, pin, "");

    public Builder Row(
        out Row row,
        Action<Builder> contents,
        float gap = 0,
        Edges pad = default,
        Align align = Align.Center,
        bool reverse = false,
        Axes stretch = Axes.None,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(row))] string name = ""
    )
    {
        row = AddPlaced<Row>(name, r => LayoutGroup.SetUp(r, gap, pad, align, reverse, stretch), size, at, pin);
        // The contents get a Builder of their own on the row's node, so what they add lands below
        // the row. Returning this keeps the caller's chain on the outer node, where the next call
        // adds a sibling.
        contents(new Builder(row.Node, Making));
        return this;
    }
}
