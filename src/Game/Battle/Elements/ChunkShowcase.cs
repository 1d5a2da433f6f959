/*
 * Runs one chunk as a series of fights. Build lays out the surroundings from the template's
 * sample, OnStart sets up what the fights share, and Begin replaces the player and the chunk with
 * new ones and sets the opponents going, if there are some. Win and the end of the camera shake
 * both lead to PlayAgain, which calls Begin after three seconds while PlaysItself holds; Space
 * calls it directly. Design, Controllers and IsFighting read m_Chunk, so they work only after
 * Begin has created it.
 */
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One chunk alone, whole and playable: ./play --scene chunks/NAME. Until somebody touches it, the cannon plays by itself. Space begins it again.</summary>
[Showcase("chunks", Services = typeof(Services))]
public sealed class ChunkShowcase : Component, IFileShowcase
{
    public sealed class Services : Installer
    {
        public override void Install(Bindings b)
        {
            new CannonShowcase.Services().Install(b);
            b.Bind<PlayerData>();
            b.Bind<ProgressionManager>();
            b.Bind<NullLevelPurse>().Interfaces();
            b.FromScene<OpponentController>();
            b.BindDebugPage<ArenaCheats>();
            b.BindDebugPage<OpponentWeightChanger>();
        }
    }

    private const float SecondsBetweenFights = 3;

    public string File { get; set; } = "chunks/siege";
    public bool PlaysItself = true;

    /// <summary>The player's level chooses the enemy's waves.</summary>
    public int Level;

    /// <summary>Multiplies them.</summary>
    public float Difficulty = 1;

    /// <summary>The base whose sea and roads these are.</summary>
    public DioramaData Surroundings = Content.Get<DioramaData>("dioramas/bay")!;

    /// <summary>In the classic layout; none for the environment of that base.</summary>
    public Template<BackgroundSet>? Background;

    [Inject]
    private GameEventsDispatcher m_Dispatcher = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    [Inject]
    private ZoningManager m_Zoning = null!;

    [Inject]
    private PlayerData m_PlayerData = null!;

    [Inject]
    private CannonShowcase.ShowcaseRound m_Round = null!;

    private OpponentController m_Opponents = null!;
    private HumanPlayerController? m_Player;
    private GameInput m_Input = null!;
    private GameplayCamera m_Camera = null!;
    private LevelChunk m_Chunk = null!;
    private Tween? m_Next;

    public OpponentController Opponents => m_Opponents;

    public HumanPlayerController? Player => m_Player;

    public LevelDesignChunk Design => m_Chunk.LDChunk!;

    /// <summary>
    /// Put together from the current Design at each use: once the chunk is replaced, it names the
    /// new one's controllers.
    /// </summary>
    private IEnumerable<OpponentController> Controllers => Design.SecondaryOpponentControllers.Prepend(m_Opponents);

    private bool IsFighting => m_Opponents.IsActive || Design.SecondaryOpponentControllers.Any(controller => controller.IsActive);

    /// <summary>
    /// Taken from the template and not from m_Chunk, which does not exist yet when Build and
    /// OnStart ask.
    /// </summary>
    private LevelDesignChunk Sample => Content.Template<LevelDesignChunk>(File)!.Sample;

    public int TimesWon { get; private set; }

    protected override void Build(Builder b)
    {
        var environment = Sample.Environment.Load() ?? Surroundings.GetEnvironmentSettingsLink().Load()!;
        var floor = Background is null ? environment.GetPlatformsByType(EPlatformType.Standard)[0] : Sample.PlatformPrefab;
        b.Use(Content.Template<GameControllerBridge>("units/driver")!)
            .Use(floor.Load()!, platform => platform.Dressing = Background is null ? environment.Dressing : null)
            .Use<PoolManager>();
        b.Air(out var air).Camera().Use(out m_Camera);
        b.Canvas(c => c.Use(out m_Input), order: 1).Use(out m_Opponents);
        environment.ApplyFogSettings(air);
        environment.ApplyMaterialReplacements();
        if (Background is not null)
            b.Use(Background);
        else
            environment.Dressing?.Apply(air);
    }

    protected override void OnStart()
    {
        m_Zoning.SetZoning(Sample.Zoning ?? Surroundings.Zoning);
        m_Zoning.Load(showEnvironments: false);
        m_PlayerData.Level = Level;
        GameController.AssignWorldPartitioner(new(new(-20, 0, -20), new(20, 0, 60)));
        var mob = Content.Get<MobsConfigs>("mobs/all")!.DefaultMob.GetMobParameters(1);
        m_Driver.ApplyMobParameters(new(mob, mob), useSpecialDamageToStructures: false);
        m_Driver.ApplyChampionsConfig(new(m_Round.Champion, m_Round.Champion));
        GameController.Enabled = true;
        m_Input.Enable();
        GameInput.OnInputDown.Listen(this, StopPlaying);
        PlayerLine.OnCameraShakeFinished.Listen(this, PlayAgain);
        Begin();
    }

    protected override void OnUpdate()
    {
        if (Keys.Down(Key.Space))
            Begin();
        // A chunk without opponents is fired at without end; one with opponents only while some
        // controller is active, so the cannon rests between fights.
        if (!PlaysItself || Design.Opponents.Count > 0 && !IsFighting)
            return;
        var cannon = m_Player!.Cannon;
        // Swings between -4 and 4, inside the road's half width of 6, about once in 7.9 seconds.
        // The movement below is the distance still missing: 3 when the cannon is at 1 and 4 is
        // wanted.
        float wanted = 4 * MathF.Sin((float)Time.Now * 0.8f);
        cannon.MovingElement.SetMovement(new(wanted - cannon.Position.X, 0, 0));
        cannon.Shooter.FireAllUnits();
        cannon.ShootFever.TriggerFeverBehaviour();
    }

    private void Begin()
    {
        // Otherwise a restart with Space during the pause would be followed by the one still
        // waiting.
        m_Next?.Kill();
        if (m_Player is not null)
        {
            // Must come before the old chunk is destroyed, since Controllers reads the secondary
            // ones from it.
            foreach (var controller in Controllers)
                controller.DeInitialize();
            m_Player.DeInitialize();
            m_Player.Destroy();
            Design.DestroyNow();
        }
        m_Player = Create<HumanPlayerController>(this);
        m_Player.Initialize([], bonusLevel: false, aiLevel: false);
        m_Camera.SetTarget(m_Player.Transporter, null);

        // Set before the loops below, which find the secondary controllers through it.
        m_Chunk = new() { LDChunk = Create(Content.Template<LevelDesignChunk>(File)!, this) };
        var level = new Level(new([new(File)]), Node, new());
        level.LevelChunks.Add(m_Chunk);
        level.CurrentChunkID = 0;
        foreach (var controller in Controllers)
            controller.Initialize(level);
        m_Dispatcher.TriggerOnGameSubPhaseChanged(GameSubPhase.ROUND_PLAY);
        m_Dispatcher.TriggerOnStartChunk(m_Chunk);
        // With nobody to beat, Win is handed to no controller, and such a chunk is not counted as
        // won.
        if (Design.Opponents.Count == 0)
            return;
        foreach (var controller in Controllers)
            controller.ActivateOpponents(new(Difficulty, 1), default, 1.5f, Win, () => { });
    }

    private void Win()
    {
        // Each controller gets this same callback, so a win counts only when none is active: with
        // a main and one secondary controller, a call while the other still fights does nothing.
        if (IsFighting)
            return;
        TimesWon++;
        m_Dispatcher.TriggerOnCompletedChunk(m_Chunk);
        PlayAgain();
    }

    private void PlayAgain()
    {
        // After a touch no new fight is scheduled here, and the next one waits for Space.
        if (PlaysItself)
            m_Next = Tween.Later(SecondsBetweenFights, Begin, owner: this);
    }

    private void StopPlaying(Vector3 position) => PlaysItself = false;
}
