using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The player's side alone: press to fire, drag to steer. Keys 1 to 3 change the cannon.</summary>
[Showcase("cannon", Services = typeof(Services))]
public sealed class CannonShowcase : Component
{
    private sealed class Services : Installer
    {
        public override void Install(Bindings b)
        {
            b.Bind<GameEventsDispatcher>();
            b.Bind<ShowcaseRound>().Interfaces().Self();
            new CrowdInstaller().Install(b);
        }
    }

    private sealed class ShowcaseRound : IPlayerRound
    {
        public int CannonId { get; set; }

        public CannonData CannonData => new(Level: 1, MaxLevel: 100, ChargeSpeedModifier: 1, RequiredChargeForChampions: 6) { ChampionPortrait = "pictures/cards/knight" };
    }

    [Inject] private GameEventsDispatcher m_Dispatcher = null!;
    [Inject] private GameControllerBridge m_Driver = null!;
    [Inject] private ShowcaseRound m_Round = null!;

    private HumanPlayerController m_Player = null!;
    private GameInput m_Input = null!;

    protected override void Build(Builder b)
    {
        b.Use(Content.Template<GameControllerBridge>("units/driver")!).Use(Content.Template<Platform>("platforms/standard")!);
        b.Air().Camera().VirtualCamera(v =>
        {
            v.Position = new(0, 37.44f, -28.34f);
            v.Euler = new(44, 0, 0);
            v.FieldOfView = 30;
        });
        b.Canvas(c => c.Use(out m_Input));
        b.Use(new Template<Gate>(g => { g.StartMultiplier = 3; g.Width = 4.4f; }), g => g.Position = new(-2.6f, 0, 14));
    }

    protected override void OnStart()
    {
        GameController.AssignWorldPartitioner(new(new(-20, 0, -20), new(20, 0, 60)));
        var mob = Content.Get<MobsConfigs>("mobs/all")!.DefaultMob.GetMobParameters(1);
        m_Driver.ApplyMobParameters(new(mob, mob), useSpecialDamageToStructures: false);
        m_Dispatcher.TriggerOnGameSubPhaseChanged(GameSubPhase.ROUND_PLAY);
        GameController.Enabled = true;
        Begin();
        m_Input.Enable();
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < 3; i++)
        {
            if (!Keys.Down(Key.D1 + i)) continue;
            m_Player.DeInitialize();
            m_Player.Destroy();
            m_Round.CannonId = i;
            Begin();
        }
    }

    private void Begin()
    {
        m_Player = Create<HumanPlayerController>(this);
        m_Player.Initialize([], bonusLevel: false, aiLevel: false);
    }
}
