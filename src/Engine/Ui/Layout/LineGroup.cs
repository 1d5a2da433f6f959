/*
 * Lays children in one line along the axis that a subclass names, and aligns each by itself on the
 * other. Measure adds up wishes along the line and takes the largest across it. Arrange then
 * shares out the real room: spare room goes to flexible or stretched children, and a shortage
 * shrinks them from their best size towards their least. Both read the same WantOn values.
 */
namespace Tumbrix.Engine;

/// <summary>Children one after the other: what a row and a column share.</summary>
public abstract class LineGroup : LayoutGroup
{
    /// <summary>0: from left to right, 1: from top to bottom.</summary>
    private protected abstract int Along { get; }

    internal override Want Measure(int axis)
    {
        // The gaps start one short, so three children with Gap 10 count 20; without children the
        // limit below makes it 0.
        float min = 0,
            best = 0,
            flexible = 0,
            gaps = -Gap;
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            var want = child.WantOn(axis);
            if (axis == Along)
            {
                min += want.Min;
                best += want.Best;
                flexible += want.Flexible;
                gaps += Gap;
            }
            else
            {
                min = MathF.Max(min, want.Min);
                best = MathF.Max(best, want.Best);
                flexible = MathF.Max(flexible, want.Flexible);
            }
        }
        float around = Pad.Both(axis) + (axis == Along ? MathF.Max(gaps, 0) : 0);
        return new(min + around, best + around, flexible);
    }

    internal override void Arrange(int axis)
    {
        float room = Rect.SizeNow[axis] - Pad.Both(axis);
        if (axis == Along)
            ArrangeAlong(axis, room);
        else
            ArrangeAcross(axis, room);
    }

    private void ArrangeAcross(int axis, float room)
    {
        float align = Align.Point()[axis];
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            var want = child.WantOn(axis);
            // Stretched or flexible children take all the room. Others stay between least and
            // best: with 20 and 80, room 50 gives 50 and room 100 gives 80. The inner maximum
            // keeps the limits in order, since Clamp throws otherwise.
            float size =
                Stretches(axis) || want.Flexible > 0 ? MathF.Max(room, want.Min) : Math.Clamp(room, want.Min, MathF.Max(want.Min, want.Best));
            child.PlaceInLayout(axis, Pad.Before(axis) + (room - size) * align, size);
        }
    }

    private void ArrangeAlong(int axis, float room)
    {
        float min = 0,
            best = 0,
            flexible = 0;
        int count = 0;
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            var want = child.WantOn(axis);
            min += want.Min;
            best += want.Best;
            flexible += want.Flexible;
            count++;
        }
        if (count == 0)
            return;
        float left = room - Gap * (count - 1),
            spare = left - best;
        // Too little room takes from everybody, but nobody gets less than his least.
        float squeeze =
            spare >= 0 ? 1
            : best > min ? Math.Clamp((left - min) / (best - min), 0, 1)
            : 0;
        bool isShared = spare > 0 && (flexible > 0 || Stretches(axis));
        float used =
            isShared ? left
            : spare >= 0 ? best
            : min + (best - min) * squeeze;
        float align = Align.Point()[axis];
        // A row begins at the low end and a column at the high end, its top; Reverse swaps that.
        bool fromStart = (axis == 0) != Reverse;
        float at = Pad.Before(axis) + (left - used) * align;
        if (!fromStart)
            at += used + Gap * (count - 1);
        foreach (var node in Node.ChildNodes)
        {
            if (node.Placement is not Rect { IsInLayout: true } child)
                continue;
            var want = child.WantOn(axis);
            float size = want.Min + (want.Best - want.Min) * squeeze;
            // Flexible shares go first: spare 60 with shares 1 and 2 gives 20 and 40. Only when
            // nobody is flexible does stretching split it equally.
            if (isShared)
                size += flexible > 0 ? spare * want.Flexible / flexible : spare / count;
            // PlaceInLayout wants the lower edge, so going down the size comes off first. In room
            // 90 with gap 10, sizes 30 and 50 land at 60 and 0.
            if (!fromStart)
                at -= size;
            child.PlaceInLayout(axis, at, size);
            at += fromStart ? size + Gap : -Gap;
        }
    }
}
