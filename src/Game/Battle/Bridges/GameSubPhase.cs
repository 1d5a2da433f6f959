namespace Tumbrix.Battle;

/// <summary>Where play stands inside a level.</summary>
public enum GameSubPhase
{
    NONE = 0,
    ROUND_PLAY = 1,
    ROUND_TRANSITION = 2,
    ROUND_CELEBRATION = 3,
    ULTIMATE = 4,
}

public static class GameSubPhaseExtensions
{
    /// <summary>Gates copy units only in these.</summary>
    public static bool IsUnitGenerationPhase(this GameSubPhase gameSubPhase) =>
        gameSubPhase is GameSubPhase.ROUND_PLAY or GameSubPhase.ROUND_CELEBRATION or GameSubPhase.ULTIMATE;
}
