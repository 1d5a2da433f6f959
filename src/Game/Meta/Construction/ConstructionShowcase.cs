using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>A player who comes home with bricks again and again. Keys 1 to 9 begin with another base, N with a numbered one.</summary>
[Showcase("construction", Services = typeof(Services))]
public sealed class ConstructionShowcase : Component
{
    public sealed class Services : Installer
    {
        public override void Install(Bindings b)
        {
            new LocalServices().Install(b);
            b.Instance(new DioramaProgressData()).Self();
            b.Instance(new PlayerData()).Self();
            b.Bind<ProgressionManager>();
            b.Bind<StarsManager>();
            b.Bind<StarsRewardProvider>().Interfaces();
            b.Bind<RewardsManager>().Args(new RewardList());
            b.Bind<RewardsEmitter>();
            b.Bind<DioramaStarsEventListener>();
            b.Bind<BonusLevelManager>().Args(new BonusLevelConfiguration());
            b.Bind<NullPlayerShields>().Interfaces();
            b.Bind<NullCity>().Interfaces();
            b.FromScene<UIFrame>();
            new DioramaInstaller(new()).Install(b);
        }
    }

    public int BricksEachTime = 600;
    public int Times = int.MaxValue;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    [Inject]
    private DioramaManager m_Manager = null!;

    [Inject]
    private PlayerDiorama m_Diorama = null!;

    [Inject]
    private IDioramaConfigProvider m_Provider = null!;

    [Inject]
    private Instantiator m_Instantiator = null!;

    public MetaManager Meta => m_Meta;

    public DioramaManager Manager => m_Manager;

    public PlayerDiorama Diorama => m_Diorama;

    /// <summary>How often he has come to an end.</summary>
    public int TimesDone { get; private set; }

    protected override void Build(Builder b) => b.Use(new Template<UIFrame>(f => f.Settings = Content.Get<UISettings>("ui/frame")!));

    protected override void OnStart()
    {
        m_Frame.Init(m_Instantiator);
        m_Frame.AddScreens(Content.Get<ScreenInfoGroup>("screens/base")!);
        m_Meta.InitMeta(m_Instantiator);
        Run(Play());
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < 9; i++)
            if (Keys.Down(Key.D1 + i))
                Begin(i);
        if (Keys.Down(Key.N))
            Begin(Rng.Int(6, m_Provider.DioramasCount));
    }

    private void Begin(int dioramaIndex)
    {
        StopAll();
        m_Diorama.SetIndex(dioramaIndex, m_Provider.GetDioramaConfiguration(dioramaIndex));
        foreach (var old in Scenes.All(new List<DioramaWorldController>()))
            old.Destroy();
        m_Meta.InitMeta(m_Instantiator);
        Run(Play());
    }

    private IEnumerator<Wait> Play()
    {
        for (int i = 0; i < Times; i++)
        {
            m_Manager.AddResources(BricksEachTime, EGameLocation.level_end);
            yield return Wait.For(m_Meta.TriggerMainMenuSequenceCoroutine());
            TimesDone++;
            yield return Wait.Seconds(1);
        }
    }
}
