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

/// <summary>What the hand feels.</summary>
public static class Haptics
{
    /// <summary>A desktop has nothing to feel it with.</summary>
    public static bool ArePossible => false;

    public static bool On { get; set; } = true;

    public static void Play(Haptic kind) { }
}
