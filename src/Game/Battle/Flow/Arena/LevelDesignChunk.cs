namespace Tumbrix.Battle;

/// <summary>The top of a chunk file: the gates, obstacles and opponents of one stretch of the arena, and what describes them. Its origin is where the cannon stands.</summary>
public sealed class LevelDesignChunk : Component, ICheckedContent
{
    public ELDChunkTags Tags;

    /// <summary>The kind of floor that this chunk needs, and the floor itself for levels of the classic layout.</summary>
    public EPlatformType PlatformType = EPlatformType.Standard;
    public Link<Template<Platform>> PlatformPrefab = new("platforms/classic");

    /// <summary>A special level is played in the setting of its chunk, not in that of a rival's base.</summary>
    public Link<EnvironmentSettings> Environment;
    public ZoningData? Zoning;

    /// <summary>The size of the enemy's waves, if not the usual one.</summary>
    public bool OverrideDefaultAverageMultiplier;
    public float OverrideAverageMultiplier = 6;

    /// <summary>Enemies who get as far as a large gate close to the cannon become a flood there that nobody can stop in time. Not so without this.</summary>
    public bool GatesMultiplyEnemies = true;

    /// <summary>How far the cannon goes to each side, if not as far as usual.</summary>
    public bool OverrideMaxXMovement;
    public float OverrideMaxXMovementValue = 5.3f;

    public IReadOnlyList<Opponent> Opponents { get; set; } = [];

    /// <summary>The nearest first.</summary>
    public IReadOnlyList<Effector> Effectors { get; private set; } = [];

    public IEnumerable<Gate> Gates => Effectors.OfType<Gate>();

    /// <summary>Those that may turn into super gates.</summary>
    public IEnumerable<Gate> EnhanceableGates => Gates.Where(gate => gate.IsAvailableForEnhancement);

    /// <summary>None where the first fall of all opponents wins the chunk.</summary>
    public ChunkExtraRoundsManager? ExtraRounds { get; private set; }

    /// <summary>One for each enemy team beyond the first.</summary>
    public IReadOnlyList<OpponentController> SecondaryOpponentControllers { get; private set; } = [];

    /// <summary>Cannons that the enemy drives.</summary>
    public IReadOnlyList<AIPlayerController> AIPlayers { get; private set; } = [];

    public bool MustAddEndPlatform => !ContainsTag(ELDChunkTags.DO_NOT_ADD_END_CHUNK);

    /// <summary>Every bit of the mask is set.</summary>
    public bool ContainsTag(ELDChunkTags mask) => (Tags & mask) == mask;

    /// <summary>Makes room for a rival's base at the end of the level.</summary>
    public void MoveFarAwayOpponents(float from, float by)
    {
        foreach (var opponent in Opponents)
            if (opponent.LocalPosition.Z >= from)
                opponent.Position += opponent.Forward * by;
    }

    public IEnumerable<string> Validate()
    {
        if (!ContainsTag(ELDChunkTags.NO_SUPERGATE_CHUNK) && EnhanceableGates.Take(2).Count() == 1)
            yield return "needs NO_SUPERGATE_CHUNK: if its only gate turned golden, stronger gates would change nothing";
    }

    protected override void OnCreate()
    {
        Opponents = Node.AllBelow(new List<Opponent>(), inactive: true);
        ExtraRounds = Node.AllBelow(new List<ChunkExtraRoundsManager>(), inactive: true).FirstOrDefault();
        ExtraRounds?.Init(this);
        AIPlayers = Node.AllBelow(new List<AIPlayerController>(), inactive: true);
        SecondaryOpponentControllers = Node.AllBelow(new List<OpponentController>(), inactive: true);
        Effectors = [.. Node.AllBelow(new List<Effector>(), inactive: true).OrderBy(effector => effector.Position.Z)];
        PlaceSpawnables();
    }

    /// <summary>Who comes, and where, is drawn anew each time.</summary>
    private void PlaceSpawnables()
    {
        var points = Node.AllBelow(new List<SpawnPoint>(), inactive: true);
        var controllers = Node.AllBelow(new List<SpawnablesControllerBase>(), inactive: true);
        Rng.Shuffle(points);
        if (points.Count < controllers.Count)
            Rng.Shuffle(controllers);
        foreach (var (controller, point) in controllers.Zip(points))
            controller.Spawn(point);
    }
}
