/*
 * Sets up a playable scene for trying out cannons: one human player, a steady stream of enemy
 * units and a gate. Build lays out the scene, and OnStart readies the world before Begin creates
 * the first player. Begin copies the chosen cannon and champion into the ShowcaseRound, which is
 * bound as the player's round. A new choice goes through Change, which removes the player and
 * calls Begin again, so CannonId and ChampionId hold the current choice.
 */
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The player's side alone: press to fire, drag to steer. Keys 1 to 8 change the cannon, H the champion, R enrages it, F speeds it up, C charges the champion.</summary>
[Showcase("cannon", Services = typeof(Services))]
public class CannonShowcase : Component
{
    public sealed class Services : Installer
    {
        public override void Install(Bindings b)
        {
            new LocalServices().Install(b);
            b.Bind<CheatsManager>().Interfaces().Self();
            b.Bind<GameEventsDispatcher>();
            b.Bind<ShowcaseRound>().Interfaces().Self();
            b.Bind<ZoningManager>();
            new CrowdInstaller().Install(b);
        }
    }

    public sealed class ShowcaseRound : IPlayerRound
    {
        public int CannonId { get; set; }

        public int RequiredCharge { get; set; } = 6;

        public ChampionParameters Champion { get; set; } = ChampionOf(0);

        /// <summary>
        /// Built anew at each read, so it follows the current champion and charge. A RequiredCharge
        /// of 6 is below int.MaxValue, which makes HasChampion true.
        /// </summary>
        public CannonData CannonData => new(Level: 1, MaxLevel: 100, ChargeSpeedModifier: 1, RequiredCharge) { ChampionPortrait = Champion.Portrait };

        public static ChampionParameters ChampionOf(int id) => Content.Get<ChampionsConfigs>("champions/all")!.GetConfig(id).GetChampionParameters(1);
    }

    public int CannonId,
        ChampionId;

    /// <summary>A second.</summary>
    public float EnemyRate = 1;

    [Inject]
    private GameEventsDispatcher m_Dispatcher = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    [Inject]
    private ShowcaseRound m_Round = null!;

    private HumanPlayerController m_Player = null!;
    private GameInput m_Input = null!;
    private CrowdController m_Enemies = null!;
    private float m_Due;

    public HumanPlayerController Player => m_Player;

    public CrowdController Enemies => m_Enemies;

    protected ShowcaseRound Round => m_Round;

    protected override void Build(Builder b)
    {
        b.Use(Content.Template<GameControllerBridge>("units/driver")!).Use(Content.Template<Platform>("platforms/standard")!).Use<PoolManager>();
        b.Air()
            .Camera()
            .VirtualCamera(v =>
            {
                v.Position = new(0, 27, -16.5f);
                v.Euler = new(40, 0, 0);
                v.FieldOfView = 50;
            });
        b.Canvas(c => c.Use(out m_Input)).Use(out m_Enemies, new Template<CrowdController>(c => c.TeamID = 1));
        b.Use(
            new Template<Gate>(g =>
            {
                g.StartMultiplier = 3;
                g.Width = 4.4f;
            }),
            g => g.Position = new(-2.6f, 0, 14)
        );
    }

    protected override void OnStart()
    {
        GameController.AssignWorldPartitioner(new(new(-20, 0, -20), new(20, 0, 60)));
        var mob = Content.Get<MobsConfigs>("mobs/all")!.DefaultMob.GetMobParameters(1);
        m_Driver.ApplyMobParameters(new(mob, mob), useSpecialDamageToStructures: false);
        // ROUND_PLAY is one of the phases that IsUnitGenerationPhase accepts; in NONE the gate
        // would copy no units.
        m_Dispatcher.TriggerOnGameSubPhaseChanged(GameSubPhase.ROUND_PLAY);
        GameController.Enabled = true;
        Begin(CannonId, ChampionId);
        m_Input.Enable();
    }

    protected override void OnUpdate()
    {
        // Whole units are taken out and the rest is carried over, so the rate does not depend on
        // the frame length. At EnemyRate 4, a frame of 0.4 seconds adds 1.6 to an empty m_Due,
        // which spawns one unit and leaves 0.6.
        for (m_Due += Time.Delta * EnemyRate; m_Due >= 1; m_Due--)
            m_Enemies.AddUnit(new(Rng.Float(-4f, 4f), 0, 40), -Vector3.UnitZ, UnitType.NORMAL);
        var cannon = m_Player.Cannon;
        if (Keys.Down(Key.R))
            cannon.ApplyCannonModifier(new RageCannonModifier(1.5f, 4));
        if (Keys.Down(Key.F))
            cannon.ApplyCannonModifier(new FireRatePowerUpCannonModifier(2));
        // Steps to the next champion and wraps to 0 after the last; the cannon type stays the
        // same.
        if (Keys.Down(Key.H))
            Change(CannonId, (ChampionId + 1) % Content.Get<ChampionsConfigs>("champions/all")!.Configs.Count);
        // Ids count from 0 and keys from 1: Id 0 answers to key 1, Id 7 to key 8. The key of the
        // current cannon still rebuilds the player.
        foreach (var config in Content.Get<CannonConfigs>("cannons/all")!.Configs)
            if (Keys.Down(Key.D1 + config.Id))
                Change(config.Id, ChampionId);
    }

    private void Change(int cannonId, int championId)
    {
        // The old player is shut down and destroyed before Begin overwrites m_Player, since no
        // other reference to it is kept here.
        m_Player.DeInitialize();
        m_Player.Destroy();
        CannonId = cannonId;
        ChampionId = championId;
        Begin(cannonId, championId);
    }

    private void Begin(int cannonId, int championId)
    {
        // The round and the driver get the new choice before the player is created and
        // initialised, so that nothing in that setup meets the previous cannon or champion.
        m_Round.CannonId = cannonId;
        m_Round.Champion = ShowcaseRound.ChampionOf(championId);
        m_Driver.ApplyChampionsConfig(new(m_Round.Champion, m_Round.Champion));
        m_Player = Create<HumanPlayerController>(this);
        m_Player.Initialize([], bonusLevel: false, aiLevel: false);
        m_Player.PlayerAlarm.ActivateInChunk(true);
    }
}

[Showcase("cannon-twin", Services = typeof(Services))]
internal sealed class TwinCannonShowcase : CannonShowcase
{
    /// <summary>
    /// The constructor runs before OnStart, which passes CannonId to Begin; the inherited keys can
    /// still change the cannon afterwards.
    /// </summary>
    public TwinCannonShowcase() => CannonId = 1;
}

[Showcase("cannon-bubble", Services = typeof(Services))]
internal sealed class BubbleCannonShowcase : CannonShowcase
{
    public BubbleCannonShowcase() => CannonId = 2;
}

[Showcase("cannon-brass", Services = typeof(Services))]
internal sealed class BrassCannonShowcase : CannonShowcase
{
    public BrassCannonShowcase() => CannonId = 3;
}
