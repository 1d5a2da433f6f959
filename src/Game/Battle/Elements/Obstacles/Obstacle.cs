using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A structure that units run into. The plain kind cannot be damaged, and the unit that touches it is lost; only a champion goes on, hurt.</summary>
public class Obstacle : Effector, IChunkElement, ICheckedContent
{
    public ObstacleType Type;
    public string Look = "bumper";
    public float LookScale = 1;

    /// <summary>Metres that the look is wide by itself, if it shall be drawn as wide as it is; 0 leaves it.</summary>
    public float LookWidth;

    /// <summary>A clip of the model, which plays for ever.</summary>
    public string Clip = "";

    /// <summary>Metres that units can touch: along its front, and in depth.</summary>
    public Vector2 Size = new(2, 0.6f);

    /// <summary>Above 0 a disc takes the place of the rectangle.</summary>
    public float Radius;

    /// <summary>How far it gives way when it is touched, in parts of its size.</summary>
    public float Squash = 0.07f;
    public string LossSound = "bump";

    /// <summary>Shown above it while the player aims at it and loses toys, or none: a few stray toys are nothing that he could help.</summary>
    public string LossSign = "";

    /// <summary>The player's units run to it.</summary>
    public bool IsTarget;

    /// <summary>Of them only the champions do.</summary>
    public bool IsOnlyForChampions;

    /// <summary>The sign is small and low: a gate may stand behind it. It stays for so many seconds after the last loss.</summary>
    private const float SignHeight = 1.2f,
        SignSize = 0.9f,
        SignSeconds = 0.8f;

    /// <summary>Who only passes it with his aim needs no sign.</summary>
    private const float SecondsToPass = 1;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    private ObstacleBridge m_Bridge = null!;
    private TouchedModel m_Model = null!;
    private WarningSign? m_Sign;
    private double m_LastLoss;

    public event Action? Activated,
        Deactivated;

    /// <summary>So long the player has aimed at it.</summary>
    public float SecondsInAim { get; set; }

    /// <summary>He aims at it and loses toys, and its sign tells him.</summary>
    public bool TakesStream => m_Sign is { Active: true };

    /// <summary>The storm that follows strikes too, but nothing warns of it.</summary>
    protected bool IsWon { get; private set; }

    protected ObstacleBridge Bridge => m_Bridge;

    protected TouchedModel Model => m_Model;

    protected override void Build(Builder b)
    {
        if (Radius > 0)
            b.With<GeoCircleTrigger>(a =>
            {
                a.Radius = Radius;
                a.CanInteractWithAlly = a.CanInteractWithEnemy = true;
            });
        else
            b.With<GeoRectangleTrigger>(a =>
            {
                a.Width = Size.Y;
                a.Height = Size.X;
                a.CanInteractWithAlly = a.CanInteractWithEnemy = true;
            });
        b.With(out m_Bridge, bridge =>
            {
                bridge.IsTargetOpti = IsTarget;
                bridge.IsOnlyForChampions = IsOnlyForChampions;
                bridge.RectangleTrigger = Get<GeoRectangleTrigger>();
                bridge.CircleTrigger = Get<GeoCircleTrigger>();
            })
            .Use(out m_Model, m =>
            {
                m.File = Look;
                m.Scale = new(LookWidth > 0 ? Size.X / LookWidth : LookScale, LookScale, LookScale);
                m.Squash = Squash;
            });
        if (LossSign.Length == 0)
            return;
        b.Use(out WarningSign sign, s =>
        {
            s.Icon = LossSign;
            s.Size = SignSize;
            s.LocalPosition = new(0, SignHeight, 0);
        });
        m_Sign = sign;
    }

    public virtual void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    /// <summary>Answers whether the hit destroyed it.</summary>
    public virtual bool TakeDamageFromGameController(int damage) => false;

    /// <summary>A unit ran against it and is gone, or has lost some of its life if it is a champion.</summary>
    public void OnUnitLost()
    {
        m_Model.Touch();
        if (m_Sign is not null && !IsWon && SecondsInAim >= SecondsToPass)
        {
            m_Sign.Active = true;
            m_LastLoss = Time.Now;
        }
        Sound.Post(LossSound, this);
    }

    public override void ChangeActiveState(bool active)
    {
        m_Bridge.SetActive(active);
        (active ? Activated : Deactivated)?.Invoke();
    }

    public virtual IEnumerable<string> Validate()
    {
        if (Radius < 0 || Radius == 0 && (Size.X <= 0 || Size.Y <= 0))
            yield return "has neither a Radius nor a Size that units can touch";
        foreach (string problem in Arena.CheckReach(this, Radius > 0 ? Radius : Size.X / 2))
            yield return problem;
    }

    protected override void OnUpdate()
    {
        if (Clip.Length > 0)
            m_Model.Model.Pose(Clip, (float)(Time.Now % 600));
        if (m_Sign is { Active: true } && (IsWon || Time.Now > m_LastLoss + SignSeconds))
            m_Sign.Active = false;
    }

    protected override void OnCreate()
    {
        m_Sign?.Active = false;
        m_Events.onCompletedChunk.Listen(this, chunk =>
        {
            if (chunk.LDChunk == Above<LevelDesignChunk>())
                OnWon();
        });
        Register();
    }

    protected virtual void OnWon() => IsWon = true;

    protected virtual void Register() =>
        m_Bridge.Init(this, -1, interactWithAlly: true, interactWithEnemy: false, specialDamageTaken: false, isDeathProtected: false);
}
