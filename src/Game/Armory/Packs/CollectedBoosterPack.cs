using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A pack that waits to be opened.</summary>
public sealed record CollectedBoosterPack(BoosterPackConfig BoosterPackConfig, BoosterPackData PackData)
{
    public string PackId => PackData.PackId;
    public EGameLocation Source => PackData.Source;
    public bool IsPremiumPack => PackData.Premium;

    /// <summary>What the shop calls it, too.</summary>
    public string NameKey => IsPremiumPack ? BoosterPackConfig.PremiumNameKey : BoosterPackConfig.NameKey;

    public Dictionary<string, object> TrackingParams =>
        new(PackData.TrackingParams ?? [])
        {
            ["cards_pack_id"] = PackId,
            ["cards_pack_type"] = BoosterPackConfig.PackName,
            ["is_premium_pack"] = IsPremiumPack ? "yes" : "no",
        };
}

/// <summary>A waiting pack as it is kept.</summary>
public sealed class BoosterPackData
{
    public string PackId = "";
    public int ConfigID;
    public bool Premium;
    public EGameLocation Source;
    public Dictionary<string, object>? TrackingParams;
}
