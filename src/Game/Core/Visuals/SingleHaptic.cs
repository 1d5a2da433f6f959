namespace Tumbrix.Core;

/// <summary>For what a file wires to it: the device trembles once.</summary>
public sealed class SingleHaptic : Component
{
    public Haptic HapticType;

    public void PlayHaptic() => Haptics.Play(HapticType);
}
