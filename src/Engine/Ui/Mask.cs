namespace Tumbrix.Engine;

/// <summary>Cuts everything below its node to the node's rectangle.</summary>
public sealed class Mask : Component
{
    internal override void OnAdded() => Rect.CutsChildren = true;

    protected override void OnEnable()
    {
        Rect.CutsChildren = true;
        Rect.Disturb();
    }

    protected override void OnDisable()
    {
        if (!Enabled)
            Rect.CutsChildren = false;
        Rect.Disturb();
    }
}
