namespace Tumbrix.Battle;

/// <summary>What a round gives to a cannon.</summary>
public sealed record CannonData(int Level, int MaxLevel, float ChargeSpeedModifier, int RequiredChargeForChampions)
{
    /// <summary>Who has no champion asks for a charge that never comes.</summary>
    public bool HasChampion => RequiredChargeForChampions < int.MaxValue;

    /// <summary>A picture's name; empty for none.</summary>
    public string ChampionPortrait { get; init; } = "";
}
