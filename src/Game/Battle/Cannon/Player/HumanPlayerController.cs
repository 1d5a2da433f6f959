namespace Tumbrix.Battle;

/// <summary>The player's side of a level: his cannons on their carrier, his crowd, his line, and the finger that steers.</summary>
public sealed class HumanPlayerController : Component
{
    /// <summary>Turns a drag, measured in screen heights, into the units in which the cannon is steered.</summary>
    private const float MouseSpaceRatio = 5.3589835f;

    [Inject]
    private IPlayerRound m_Round = null!;

    [Inject]
    private IRemoteConfig m_Remote = null!;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private readonly List<Cannon> m_Cannons = [];
    private PlayerTransporter m_Transporter = null!;
    private CannonLoader m_CannonLoader = null!;
    private PlayerLine m_PlayerLine = null!;
    private PlayerAlarm m_PlayerAlarm = null!;
    private CrowdController m_CrowdController = null!;
    private Node m_DeathPosition = null!,
        m_RoadAhead = null!;
    private TargetGroup m_DeathScene = null!;
    private VirtualCamera m_DeathCamera = null!;
    private Particles m_Explosion = null!;
    private Vector2 m_LastMousePoint;
    private Lifetime? m_Steering;

    public PlayerTransporter Transporter => m_Transporter;
    public PlayerLine PlayerLine => m_PlayerLine;
    public PlayerAlarm PlayerAlarm => m_PlayerAlarm;
    public CrowdController CrowdController => m_CrowdController;

    /// <summary>The main one.</summary>
    public Cannon Cannon { get; private set; } = null!;

    /// <summary>The camera that looks at a crossed line, from so far that the breach and the cannon show at opposite kerbs.</summary>
    private static readonly Vector3 s_DeathView = new(0, 23, -18);

    protected override void Build(Builder b) =>
        b.Use(out m_CrowdController, c => c.TeamID = 0)
            .Child("Transporter", t =>
                t.With(out m_Transporter)
                    .Use(out m_CannonLoader)
                    .Use(out m_PlayerLine)
                    .Use(out m_PlayerAlarm)
                    .Child(out m_RoadAhead, c => c.At(0, 0, 14))
            )
            .Child(out m_DeathPosition)
            .Use(out m_DeathScene)
            .VirtualCamera(out m_DeathCamera, c =>
            {
                c.Priority = 10;
                c.BlendIn = 0.5f;
                c.FieldOfView = 45;
                c.KeepsWidth = true;
                c.Follow = m_DeathScene;
                c.Offset = s_DeathView;
                c.LookAt = m_DeathScene;
            })
            .Particles(out m_Explosion, "fx/cannon-explosion");

    public void Initialize(IReadOnlyList<Node> levelPath, bool bonusLevel, bool aiLevel)
    {
        Cannon = LoadCannon(main: true);
        m_Transporter.Initialize(Cannon, levelPath);
        if (bonusLevel)
            m_CrowdController.SetBonusLevelMode();
        else if (aiLevel)
            m_CrowdController.SetAIGameMode();
        else
            m_CrowdController.SetNormalGameMode();
        PrepareDeath();
        m_Steering = new(this);
        GameInput.OnInputDown.Listen(m_Steering, StartDrag);
        GameInput.OnInputStay.Listen(m_Steering, Drag);
    }

    public void DeInitialize()
    {
        m_Steering?.Dispose();
        m_CannonLoader.UnLoad();
        foreach (var cannon in m_Cannons)
            cannon.Destroy();
        m_Cannons.Clear();
    }

    /// <summary>Every cannon: one that finished its burst after a fight would leave a unit on the cleared road.</summary>
    public void SetIgnoreInput(bool shouldIgnoreInput)
    {
        foreach (var cannon in m_Cannons)
            cannon.SetIgnoreInput(shouldIgnoreInput);
    }

    // Extra cannons, while a power-up lasts

    public Cannon CreateCannon(bool main)
    {
        var cannon = LoadCannon(main);
        m_Transporter.AddCannon(cannon);
        return cannon;
    }

    public void DeleteCannon(Cannon cannon)
    {
        m_Transporter.RemoveCannon(cannon);
        m_Cannons.Remove(cannon);
        cannon.Destroy();
    }

    protected override void OnCreate()
    {
        m_DeathCamera.Active = false;
        m_GameEventsDispatcher.onStartChunk.Listen(this, HideDeath);
    }

    /// <summary>A defeat stops the time: the explosion begins with the slow motion after it.</summary>
    private void PrepareDeath()
    {
        var config = m_Remote.Get<PlayerDeathConfiguration>();
        var bridge = m_PlayerLine.Bridge;
        bridge.IsExplosionEnabled = config.IsExplosionEnabled;
        bridge.IsCamFocusEnabled = config.IsCameraFocusEnabled;
        bridge.ExplosionDelay = 0.05f;
        m_DeathScene.SetMember(m_DeathPosition, 1);
        m_DeathScene.SetMember(Cannon, 1);
        // Else half of the picture is the empty road behind the line.
        m_DeathScene.SetMember(m_RoadAhead, 1);
        bridge.DeathCamera = m_DeathCamera;
        bridge.DeathPosition = m_DeathPosition;
        bridge.CannonExplosion = m_Explosion;
        bridge.Characters = m_Cannons;
    }

    /// <summary>A chunk may begin again, after a revive.</summary>
    private void HideDeath(LevelChunk chunk) => m_PlayerLine.Bridge.HideDeathEffect();

    private Cannon LoadCannon(bool main)
    {
        var cannon = m_CannonLoader.Load(m_Round.CannonId, m_Round.CannonData, main, m_CrowdController);
        m_Cannons.Add(cannon);
        return cannon;
    }

    private void StartDrag(Vector3 position) => m_LastMousePoint = DragPoint(position);

    private void Drag(Vector3 position)
    {
        var point = DragPoint(position);
        var delta = new Vector3(point - m_LastMousePoint, 0);
        foreach (var cannon in m_Cannons)
            cannon.InputMove(delta);
        m_LastMousePoint = point;
    }

    /// <summary>Both axes go by the height in which the camera sees the road, so that the window's shape doesn't count.</summary>
    private static Vector2 DragPoint(Vector3 position) => new Vector2(position.X, position.Y) * Screen.Tallness / Screen.Height * MouseSpaceRatio;
}
