using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Draws nothing and catches the finger.</summary>
public sealed class HitArea : Graphic
{
    internal override bool IsSeen => false;

    internal override void Paint(ref Brush brush) { }
}

public sealed partial class Builder
{
    public Builder HitArea(Action<HitArea>? values = null, Vector2? size = null, Vector2? at = null, Align? pin = null) =>
        HitArea(out _, values, size, at, pin, "");

    /// <summary>A child that catches the finger; without a size it covers the node in hand.</summary>
    public Builder HitArea(
        out HitArea area,
        Action<HitArea>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(area))] string name = ""
    )
    {
        area = AddPlaced(name, values, size, at, pin);
        return this;
    }
}
