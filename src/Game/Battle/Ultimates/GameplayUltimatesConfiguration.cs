namespace Tumbrix.Battle;

/// <summary>The player's ultimate of a round; rivals bring none.</summary>
public sealed record GameplayUltimatesConfiguration(UltimateParameters? AllyUltimateParameters);

/// <summary>An ultimate at the level of its card.</summary>
public sealed class UltimateParameters
{
    /// <summary>It finds its target by itself.</summary>
    public bool AutoAim;
}
