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

    /// <summary>The player's units run to it.</summary>
    public bool IsTarget;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    private ObstacleBridge m_Bridge = null!;
    private TouchedModel m_Model = null!;

    public event Action? Activated,
        Deactivated;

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
                bridge.RectangleTrigger = Get<GeoRectangleTrigger>();
                bridge.CircleTrigger = Get<GeoCircleTrigger>();
            })
            .Use(out m_Model, m =>
            {
                m.File = Look;
                m.Scale = new(LookWidth > 0 ? Size.X / LookWidth : LookScale, LookScale, LookScale);
                m.Squash = Squash;
            });
    }

    public virtual void ActivateInChunk(bool activate) => m_Bridge.ActivateInChunk(activate);

    /// <summary>Answers whether the hit destroyed it.</summary>
    public virtual bool TakeDamageFromGameController(int damage) => false;

    /// <summary>A unit ran against it and is gone, or has lost some of its life if it is a champion.</summary>
    public void OnUnitLost()
    {
        m_Model.Touch();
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
    }

    protected override void OnCreate()
    {
        m_Events.onCompletedChunk.Listen(this, chunk =>
        {
            if (chunk.LDChunk == Above<LevelDesignChunk>())
                OnWon();
        });
        Register();
    }

    protected virtual void OnWon() { }

    protected virtual void Register() =>
        m_Bridge.Init(this, -1, interactWithAlly: true, interactWithEnemy: false, specialDamageTaken: false, isDeathProtected: false);
}
