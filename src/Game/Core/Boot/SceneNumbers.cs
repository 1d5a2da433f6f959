namespace Tumbrix.Core;

/// <summary>The scenes of the game. The first three stay until a reload.</summary>
public static class SceneNumbers
{
    public const int FirstBoot = 0,
        SecondBoot = 1,
        Core = 2,
        Meta = 3,
        Gameplay = 4,
        SpecialOffer = 5;
}
