/*
 * Sets up a small battle without the rest of the game: a driver, a platform, a camera, an allied
 * crowd and an OpponentController. OnStart prepares the world, the mob parameters and the game
 * phase before the first Begin. Begin replaces the chunk and starts the fight, and OnUpdate feeds
 * in allied mobs for as long as the opponents are active.
 */
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The enemy's side of a chunk, with a stream of the player's mobs running at it. Space begins the chunk again.</summary>
[Showcase("siege", Services = typeof(Services))]
public sealed class SiegeShowcase : Component
{
    public string Chunk = "chunks/siege";
    /// <summary>The player's mobs a second.</summary>
    public float Rate = 12;

    [Inject] private GameEventsDispatcher m_Dispatcher = null!;
    [Inject] private GameControllerBridge m_Driver = null!;

    private OpponentController m_Opponents = null!;
    private CrowdController m_Allies = null!;
    private LevelDesignChunk? m_Design;
    /// <summary>
    /// The part of a mob that is due but not yet sent, carried from frame to frame.
    /// </summary>
    private float m_Due;

    public sealed class Services : Installer
    {
        public override void Install(Bindings b)
        {
            b.Bind<GameEventsDispatcher>();
            b.Bind<PlayerData>();
            b.Bind<ProgressionManager>();
            new CrowdInstaller().Install(b);
        }
    }

    public OpponentController Opponents => m_Opponents;

    public LevelDesignChunk Design => m_Design!;

    public int TimesWon { get; private set; }

    protected override void Build(Builder b)
    {
        b.Use(Content.Template<GameControllerBridge>("units/driver")!).Use(Content.Template<Platform>("platforms/standard")!);
        b.Air().Camera().VirtualCamera(v =>
        {
            v.Position = new(0, 37.44f, -28.34f);
            v.Euler = new(44, 0, 0);
            v.FieldOfView = 30;
        });
        // The allies take team 0, the number under which OpponentController looks up the player's
        // crowd.
        b.Use(out m_Allies, new Template<CrowdController>(c => c.TeamID = 0)).Use(out m_Opponents).Use<PlayerLine>();
    }

    protected override void OnStart()
    {
        GameController.AssignWorldPartitioner(new(new(-20, 0, -20), new(20, 0, 60)));
        var mob = Content.Get<MobsConfigs>("mobs/all")!.DefaultMob.GetMobParameters(1);
        m_Driver.ApplyMobParameters(new(mob, mob), useSpecialDamageToStructures: false);
        m_Dispatcher.TriggerOnGameSubPhaseChanged(GameSubPhase.ROUND_PLAY);
        GameController.Enabled = true;
        Begin();
    }

    protected override void OnUpdate()
    {
        if (Keys.Down(Key.Space)) Begin();
        if (!m_Opponents.IsActive) return;
        // Makes the rate independent of the frame rate: at 12 a second and 60 frames a second each
        // frame adds 0.2, so a mob comes about every fifth frame. A long frame of half a second
        // sends 6 at once.
        for (m_Due += Time.Delta * Rate; m_Due >= 1; m_Due--)
        {
            // The starting point swings between -4 and 4 across the lane. AddUnit may give no
            // valid id, and then there is nothing to boost.
            var id = m_Allies.AddUnit(new(4 * MathF.Sin((float)Time.Now * 0.7f), 0, 2), Vector3.UnitZ, UnitType.NORMAL);
            if (id.IsValid()) MovementController.ShootBoost(id, Vector3.UnitZ);
        }
    }

    private void Begin()
    {
        if (m_Design is not null)
        {
            // The opponents are released while their chunk still exists, and only then is it
            // destroyed. At the first Begin there is neither.
            m_Opponents.DeInitialize();
            m_Design.DestroyNow();
        }
        m_Allies.ClearUnitsInstantly();
        m_Design = Create(Content.Template<LevelDesignChunk>(Chunk)!, this);
        var level = new Level(new([new(Chunk)]), Node, new());
        level.LevelChunks.Add(new() { LDChunk = m_Design, IsLastChunk = true });
        // Chosen before the calls below, which read CurrentChunk.
        level.CurrentChunkID = 0;
        m_Opponents.Initialize(level);
        m_Dispatcher.TriggerOnStartChunk(level.CurrentChunk!);
        // Plain multipliers, no champions because the default chance has CanShootChampions false,
        // and 1 as the waiting time before the first wave.
        m_Opponents.ActivateOpponents(new(1, 1), default, 1, () => TimesWon++, () => { });
    }
}
