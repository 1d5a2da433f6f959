namespace Tumbrix.Core;

/// <summary>Turns with the main camera about the upright axis only, as a signpost does. A <see cref="Billboard"/> faces it fully.</summary>
public sealed class LookAtCameraOnSpecificAxis : Component
{
    protected override void OnLateUpdate()
    {
        if (Camera.Main is { } camera)
            Euler = Euler with { Y = camera.Euler.Y };
    }
}
