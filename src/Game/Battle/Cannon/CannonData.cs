namespace Tumbrix.Battle;

/// <summary>What a round gives to a cannon.</summary>
public sealed record CannonData(int Level, int MaxLevel, float ChargeSpeedModifier, int RequiredChargeForChampions)
{
    /// <summary>A picture's name; empty for none.</summary>
    public string ChampionPortrait { get; init; } = "";
}
