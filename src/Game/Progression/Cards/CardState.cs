using Newtonsoft.Json;

namespace Tumbrix.Progression;

/// <summary>The saved state of one card; the armory's record and the card itself share it.</summary>
public sealed class CardState
{
    public enum ECardState
    {
        None = 0,
        Locked = 1,
        Discovered = 2,
        Usable = 3,
    }

    /// <summary>A record from before the states existed tells only whether the card was unlocked.</summary>
    [JsonConstructor]
    public CardState(int level, bool isUnlocked, int remainingCoinsToLevelUp, int tier, int rvsUsedToLevelUp, int blueprints, ECardState state)
    {
        Level = level;
        IsUnlocked = isUnlocked;
        RemainingCoinsToLevelUp = remainingCoinsToLevelUp;
        Tier = tier;
        RvsUsedToLevelUp = rvsUsedToLevelUp;
        Blueprints = blueprints;
        State =
            state != ECardState.None ? state
            : isUnlocked ? ECardState.Usable
            : ECardState.Locked;
    }

    public bool IsUnlocked { get; set; }
    public int RemainingCoinsToLevelUp { get; set; }
    public int Level { get; set; }

    /// <summary>The highest reached; never lowered.</summary>
    public int Tier { get; set; }
    public int RvsUsedToLevelUp { get; set; }
    public int Blueprints { get; set; }
    public ECardState State { get; set; }

    public void Discover(int requiredBlueprints) =>
        State = Blueprints < requiredBlueprints && requiredBlueprints > 0 ? ECardState.Discovered : ECardState.Usable;

    /// <summary>A level or tier above the last one stays: a newer game may have more of them.</summary>
    public void BringIntoRange(CardProgressionConfig costs)
    {
        if (Level < 1)
        {
            Level = 1;
            RemainingCoinsToLevelUp = costs.GetCost(1);
        }
        Tier = Math.Max(Tier, 0);
        Blueprints = Math.Max(Blueprints, 0);
    }

    /// <summary>Two devices played on: the card is as far as it came on either of them.</summary>
    public void MergeWith(CardState other)
    {
        if (other.Level > Level)
        {
            Level = other.Level;
            RemainingCoinsToLevelUp = other.RemainingCoinsToLevelUp;
            RvsUsedToLevelUp = other.RvsUsedToLevelUp;
        }
        else if (other.Level == Level)
            RemainingCoinsToLevelUp = Math.Min(RemainingCoinsToLevelUp, other.RemainingCoinsToLevelUp);
        IsUnlocked |= other.IsUnlocked;
        Tier = Math.Max(Tier, other.Tier);
        Blueprints = Math.Max(Blueprints, other.Blueprints);
        if (other.State > State)
            State = other.State;
    }
}
