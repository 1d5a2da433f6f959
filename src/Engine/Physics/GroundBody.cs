namespace Tumbrix.Engine;

/// <summary>
/// A disc that moves over the ground by its velocity, without friction. Gravity acts only above the height at which it was last placed,
/// and nothing falls below that.
/// </summary>
public sealed class GroundBody : Component
{
    /// <summary>Times the node's scale.</summary>
    public float Radius = 0.5f;

    /// <summary>Of two that overlap, the heavier one gives way less.</summary>
    public float Mass = 1;

    /// <summary>False: only reports who enters.</summary>
    public bool Solid = true;

    /// <summary>Stands where its node is put, and pushes others.</summary>
    public bool Fixed;

    /// <summary>Stays until written; 0 after activation.</summary>
    public Vector3 Velocity;

    internal readonly int Number = Ground.NextNumber();

    /// <summary>Where the last step left it, in the world.</summary>
    internal Vector3 At;

    // What the others took from its velocity in the last step, and most of it is taken off at once in the next one.
    // Else a jammed crowd would press itself together on one spot, faster than any solver parts it.
    private const float Yielding = 0.9f,
        Forgetting = 0.3f;

    private Vector3 m_Resistance;
    private Node? m_Parent;
    private Vector3 m_Local;
    private int m_ParentVersion;
    private float m_Floor;
    private bool m_IsPlaced;

    internal bool IsListening { get; private set; }

    internal bool IsInRow { get; set; }

    protected override void OnEnable()
    {
        Node.Stepped = true;
        Node.StepPose!.Body = this;
        Velocity = m_Resistance = default;
        IsListening = Node.Get<ITrigger>() is not null;
        m_IsPlaced = true;
        Ground.Add(this);
    }

    protected override void OnDisable() => Ground.Remove(this);

    /// <summary>Before anything moves in a step: what was written since the last one is a jump.</summary>
    internal void LookForJump()
    {
        if (Fixed)
            m_IsPlaced |= HasMoved;
    }

    /// <summary>Takes over what others did to the node, and tells where it would go alone.</summary>
    internal Vector3 Begin(float time)
    {
        if (Fixed || m_IsPlaced || HasMoved)
        {
            var place = Node.WorldPosition;
            if (!Fixed || m_IsPlaced)
                At = place;
            if (!Fixed)
                Node.StepPose!.Jump();
            m_Floor = place.Y;
            m_IsPlaced = false;
            Remember();
            if (Fixed)
                return place;
        }
        var to = At + (Velocity + Resistance) * time;
        if (At.Y > m_Floor || Velocity.Y > 0)
        {
            Velocity.Y += Physics.Gravity * time;
            to.Y = At.Y + Velocity.Y * time;
        }
        if (to.Y > m_Floor)
            return to;
        to.Y = m_Floor;
        Velocity.Y = MathF.Max(Velocity.Y, 0);
        return to;
    }

    /// <summary>Takes its new place. Pushed: others had a part in it.</summary>
    internal void End(Vector3 place, bool isPushed, float time)
    {
        if (isPushed)
            m_Resistance = ((place - At) / time - Velocity) with { Y = 0 };
        else
            m_Resistance *= Forgetting;
        if (place != At && !Fixed)
        {
            Node.WorldPosition = place;
            Remember();
        }
        At = place;
        if (!Fixed)
            Node.StepPose!.End();
    }

    /// <summary>What moves a fixed body later in the same step is a movement, too.</summary>
    internal void EndStep()
    {
        if (Fixed)
            Remember();
    }

    /// <summary>Only against the present velocity: it never drives anybody.</summary>
    private Vector3 Resistance
    {
        get
        {
            float length = m_Resistance.Length();
            if (length < 1e-4f)
                return default;
            float against = -Vector3.Dot(Velocity, m_Resistance) / length;
            return against <= 0 ? default : m_Resistance * (Yielding * MathF.Min(against / length, 1));
        }
    }

    private bool HasMoved =>
        Node.OwnPosition != m_Local || Node.ParentNode != m_Parent || m_Parent is not null && m_Parent.PlaceVersion != m_ParentVersion;

    private void Remember()
    {
        m_Local = Node.OwnPosition;
        m_Parent = Node.ParentNode;
        // Reading the place makes the parent count every later movement of those above it.
        if (m_Parent is null)
            return;
        m_Parent.Refresh();
        m_ParentVersion = m_Parent.PlaceVersion;
    }
}
