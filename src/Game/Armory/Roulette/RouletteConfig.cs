using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>What lies on the wheel, by the player's highest card tier.</summary>
public sealed class RouletteConfig : Asset
{
    public List<RouletteSlots> Tiers = [];

    public List<RouletteSlotRewards> GetSlotRewards(int tier) => Tiers.Count == 0 ? [] : Tiers[Math.Clamp(tier, 0, Tiers.Count - 1)].Slots;

    public override IEnumerable<string> Validate()
    {
        if (Tiers.Exists(tier => tier.Slots.Count != RouletteView.SlotCount))
            yield return $"the wheel has {RouletteView.SlotCount} slots";
        foreach (
            string problem in Tiers.SelectMany(tier => tier.Slots).SelectMany(slot => slot.RewardDefinitions).SelectMany(reward => reward.Validate())
        )
            yield return problem;
    }
}

public sealed class RouletteSlots
{
    /// <summary>In order around the wheel; the best one first.</summary>
    public List<RouletteSlotRewards> Slots = [];
}

public sealed class RouletteSlotRewards
{
    public List<RewardDefinition> RewardDefinitions = [];
    public int Weight;
}
