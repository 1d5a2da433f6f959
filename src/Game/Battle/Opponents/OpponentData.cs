namespace Tumbrix.Battle;

/// <summary>How the enemy fights: the size and rhythm of his waves, and how he answers the player's crowd.</summary>
public sealed class OpponentData : Asset
{
    /// <summary>Waves are sized by the player's charge speed, divided by this: nobody fires without a pause.</summary>
    public float HumanErrorOffset = 1.1f;

    /// <summary>The size of the waves in an ordinary chunk.</summary>
    public float AverageMultiplier = 6;

    /// <summary>Seconds of a fight in which the enemy doesn't look at the player's crowd.</summary>
    public float TimeBeforeDynamicMechanic;

    /// <summary>What multiplies the waves while the enemy has more units than the player, and while he has fewer. The requirement is the ratio of the two crowds.</summary>
    public MinMaxValueBasedOnRequirement OverwhelmMechanic,
        UnderwhelmMechanic;
    public List<UnitWaveDataCollection> WavesCollection = [];
    public OpponentSpawnsWeights SpawnsWeights;

    /// <summary>In these seconds of a fight the waves change as the fatigue effect says, from its first to its second number.</summary>
    public float StartFatigueTime,
        EndFatigueTime;
    public Vector2 MinMaxFatigueEffect = Vector2.One;
    public Curve FatigueEffectOverTime = Curve.Lines((0, 0), (1, 1));

    public override IEnumerable<string> Validate()
    {
        if (HumanErrorOffset <= 0 || AverageMultiplier <= 0)
            yield return "HumanErrorOffset and AverageMultiplier must be above 0";
        if (WavesCollection.Count == 0)
            yield return "has no WavesCollection";
        if (SpawnsWeights is { LowSpawnWeight: <= 0, MediumSpawnWeight: <= 0, HighSpawnWeight: <= 0 })
            yield return "no opponent would ever fire: all SpawnsWeights are 0";
        if (EndFatigueTime < StartFatigueTime)
            yield return "the fatigue ends before it starts";
    }

    public struct OpponentSpawnsWeights
    {
        public int LowSpawnWeight,
            MediumSpawnWeight,
            HighSpawnWeight;

        public readonly int GetWeight(ESpawnPriority priority) =>
            priority switch
            {
                ESpawnPriority.NONE => 0,
                ESpawnPriority.HIGH => HighSpawnWeight,
                ESpawnPriority.MEDIUM => MediumSpawnWeight,
                _ => LowSpawnWeight,
            };
    }

    public enum EOpponentDataType
    {
        EASY = 0,
        MEDIUM = 1,
    }
}
