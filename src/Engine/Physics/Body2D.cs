using nkast.Aether.Physics2D.Dynamics;

namespace Tumbrix.Engine;

/// <summary>Moves the <see cref="Collider2D"/> of its node. It weighs 1, feels no gravity, and no push turns it.</summary>
public sealed class Body2D : Component
{
    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Drag;

    /// <summary>Acts in every step while <see cref="ForceOn"/>.</summary>
    public Vector2 Force;
    public bool ForceOn = true;

    private Collider2D m_Collider = null!;
    private Body? m_Body;
    private bool m_IsFixed;
    private Vector3 m_LastPlace;

    /// <summary>It goes and turns where its node does, and pushes the others.</summary>
    public bool Fixed
    {
        get => m_IsFixed;
        set
        {
            m_IsFixed = value;
            ApplyKind();
        }
    }

    /// <summary>0 after activation.</summary>
    public Vector2 Velocity
    {
        get => m_Body?.LinearVelocity.ToOurs() ?? default;
        set => m_Body?.LinearVelocity = value.ToAether();
    }

    /// <summary>Where it was before this step.</summary>
    internal Vector2 From { get; private set; }

    /// <summary>A jump, drawn at once also when it is made inside a step.</summary>
    public void JumpTo(Vector2 place)
    {
        Position = new(place, Position.Z);
        m_LastPlace = Position;
        Node.StepPose?.Jump();
        if (m_Body is not null)
            m_Collider.JumpToNode();
    }

    protected override void OnEnable()
    {
        Node.Stepped = true;
        Velocity = default;
        m_LastPlace = Position;
    }

    internal void Attach(Collider2D collider)
    {
        m_Collider = collider;
        m_Body = collider.Body;
        ApplyKind();
    }

    /// <summary>A place that was written between two steps is a jump.</summary>
    internal void BeginStep()
    {
        if (Position != m_LastPlace)
            m_Collider.JumpToNode();
    }

    internal void BeforeMove(float seconds)
    {
        From = m_Body!.Position.ToOurs();
        if (m_IsFixed)
        {
            Velocity = (m_Collider.NodePlace - From) / seconds;
            m_Body.AngularVelocity = MathF.IEEERemainder(m_Collider.NodeAngle - m_Body.Rotation, MathF.Tau) / seconds;
            return;
        }
        m_Body.LinearDamping = Drag;
        if (ForceOn)
            Velocity += Force * seconds;
    }

    /// <summary>It would have gone through a wall: it stays where it was.</summary>
    internal void HoldBack()
    {
        var from = From.ToAether();
        m_Body!.SetTransformIgnoreContacts(ref from, m_Body.Rotation);
        Velocity = default;
    }

    internal void AfterMove()
    {
        if (!m_IsFixed)
            Position = new(m_Body!.Position.ToOurs(), Position.Z);
    }

    internal void EndStep() => m_LastPlace = Position;

    private void ApplyKind()
    {
        if (m_Body is null)
            return;
        m_Body.BodyType = m_IsFixed ? BodyType.Kinematic : BodyType.Dynamic;
        m_Body.FixedRotation = !m_IsFixed;
        m_Body.AngularVelocity = 0;
        m_Body.Mass = 1;
    }
}
