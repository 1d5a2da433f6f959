namespace Tumbrix.Battle;

/// <summary>The level that is being played: its chunks, the way through them, and how far the player is.</summary>
public sealed class Level(GameplayLevelConfig config, Node root, LevelGeneratorParameters settings)
{
    private int m_CurrentChunkId;

    public GameplayLevelConfig Config => config;

    /// <summary>Everything of the level is below it.</summary>
    public Node Root => root;

    /// <summary>Chunks won so far.</summary>
    public int Round { get; set; }

    public List<LevelChunk> LevelChunks { get; } = [];

    public LevelChunk? StartChunk { get; set; }

    /// <summary>The floors come from the environment and are joined by pieces of their own. Else each chunk brings its floor: the classic layout.</summary>
    public bool UsePlatformSetupSystem { get; init; }

    /// <summary>Every piece of floor in the order of the way, and those of them that only join and end it.</summary>
    public List<Platform> Platforms { get; } = [];
    public List<Platform> LevelJoints { get; } = [];

    /// <summary>Two points for each chunk: where the cannon fights, and the pad behind the chunk.</summary>
    public List<Node> LevelPath { get; } = [];

    public HumanPlayerController PlayerController { get; private set; } = null!;

    public int CurrentChunkID
    {
        get => m_CurrentChunkId;
        set
        {
            m_CurrentChunkId = value;
            CurrentChunk = GetLevelChunk(value);
        }
    }

    /// <summary>None past the end.</summary>
    public LevelChunk? CurrentChunk { get; private set; }

    public int ChunkCount => LevelChunks.Count;
    public bool IsInitialChunk => CurrentChunkID == 0;
    public bool IsLastChunk => CurrentChunkID + 1 >= ChunkCount;

    /// <summary>The enemy's base is stormed after this chunk.</summary>
    public bool IsEndLevelSequenceChunk => IsLastChunk && !IsBonusLevel;

    public bool IsBonusLevel => config.LevelGameMode == GameMode.Bonus;
    public bool IsNormalLevel => config.LevelGameMode == GameMode.Normal;
    public bool IsAILevel => config.LevelGameMode == GameMode.AI;
    public bool IsBossLevel => config.LevelGameMode == GameMode.Boss;

    public LevelChunk? GetLevelChunk(int index) => index < LevelChunks.Count ? LevelChunks[index] : null;

    /// <summary>Those of the current chunk.</summary>
    public IReadOnlyList<Opponent> GetOpponents() => CurrentChunk?.LDChunk?.Opponents ?? [];

    public List<Opponent> GetOpponents(int teamId) => [.. GetOpponents().Where(opponent => opponent.TeamId == teamId)];

    public List<Gate> GetGates(bool includeInactive, List<Gate> gates) => root.AllBelow(gates, includeInactive);

    /// <summary>Chests and gun towers act no more, though the arena is still seen.</summary>
    public void ClearActiveLevelElements()
    {
        foreach (var spawnable in root.AllBelow(new List<SpawnableBase>(), inactive: true))
            spawnable.ActivateInChunk(false);
    }

    /// <summary>Chunks with several enemy teams bring a controller for each further one.</summary>
    public void ApplyToAllOpponents(Action<OpponentController> action)
    {
        foreach (var chunk in LevelChunks)
        foreach (var controller in chunk.LDChunk!.SecondaryOpponentControllers)
            action(controller);
    }

    /// <summary>The rival's base, if one stands at the end.</summary>
    public DioramaObstacle? DioramaObstacle => LastPad?.DioramaObstacle;

    /// <summary>Where a rival's base can stand.</summary>
    public StepBase? LastPad => UsePlatformSetupSystem ? LevelJoints.LastOrDefault()?.StepBase : LevelChunks.LastOrDefault()?.StepBase;

    /// <summary>Looks at what the end sequence storms: the rival's base, or the last opponent.</summary>
    public void EnableFinalStepBaseTargetCamera()
    {
        if (DioramaObstacle is not null)
            LastPad!.EnableTargetCamera();
        else
            (CurrentChunk!.StepBase ?? LevelJoints.LastOrDefault()?.StepBase)?.EnableTargetCamera(
                GetOpponents().FirstOrDefault(opponent => opponent.AttackableComponent.IsDeathProtected)
            );
    }

    /// <summary>Where an ultimate that runs ahead of the crowd stops: on the way from this chunk to the next.</summary>
    public Node? GetNextUltimateEndTransform()
    {
        int from = Platforms.IndexOf(CurrentChunk!.Platform!);
        int to = GetLevelChunk(CurrentChunkID + 1) is { } next ? Platforms.IndexOf(next.Platform!) : Platforms.Count;
        for (int i = from; i < to; i++)
            if (Platforms[i].UltimateEndTr is { } end)
                return end;
        return null;
    }

    public void SetPlayerController(HumanPlayerController controller)
    {
        PlayerController = controller;
        controller.Initialize(LevelPath, IsBonusLevel, IsAILevel);
        controller.Transporter.MoveSpeed = settings.MoveSpeed;
    }

    // From chunk to chunk

    /// <summary>Rolls to the first chunk, or on to the next.</summary>
    public void StartTransition(Action onDone)
    {
        if (Round > 0)
            TransitToNextChunk(onDone);
        else if (StartChunk is null)
            onDone();
        else
            PlayerController.Transporter.Intro(onDone);
    }

    private void TransitToNextChunk(Action onDone)
    {
        PlayerController.Run(HideCurrentChunk());
        PlayerController.CrowdController.ClearUnits();
        PlayerController.Transporter.MoveToNextPoint(onDone, settings.HideDuration);
    }

    /// <summary>The finished chunk sinks once its last tower lies, and the next one becomes the current one.</summary>
    private IEnumerator<Wait> HideCurrentChunk()
    {
        var chunk = CurrentChunk!.LDChunk!;
        foreach (var mover in chunk.AllBelow(new List<MoveOnSpline>()))
            mover.Stop();
        while (chunk.Opponents.Any(opponent => opponent.IsFalling && opponent.ActiveInTree))
            yield return Wait.Frame;
        var start = chunk.Position;
        for (float t = 0; t < settings.HideDuration; t += Time.Delta)
        {
            chunk.Position = start - new Vector3(0, settings.HideOffset * t / settings.HideDuration, 0);
            yield return Wait.Frame;
        }
        chunk.Active = false;
        CurrentChunkID++;
    }

    public void DestroyLevel()
    {
        if (PlayerController.IsAlive())
            PlayerController.DeInitialize();
        CurrentChunkID = 0;
        root.Destroy();
        LevelChunks.Clear();
        LevelPath.Clear();
        Platforms.Clear();
        LevelJoints.Clear();
        CurrentChunk = StartChunk = null;
    }
}
