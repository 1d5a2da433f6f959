namespace Tumbrix.Engine;

public enum Haptic
{
    Selection,
    Success,
    Warning,
    Failure,
    Light,
    Medium,
    Heavy,
}

/// <summary>What the hand feels. A desktop has nothing to feel it with.</summary>
public static class Haptics
{
    public static bool On { get; set; } = true;

    public static void Play(Haptic kind) { }
}
