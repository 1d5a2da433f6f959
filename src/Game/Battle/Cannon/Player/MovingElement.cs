namespace Tumbrix.Battle;

/// <summary>Moves its node to the side, as far as it was asked to and as fast as it can, within its limits.</summary>
public sealed class MovingElement : Component
{
    public float InputSensitivity = 6.5f;

    /// <summary>Metres a second.</summary>
    public float MovementSpeed = 60;

    /// <summary>Half of the way from side to side, where the chunk has no other.</summary>
    public float DefaultMaxMagnitudeX = 5.3f;
    public float CannonWidth = 1;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private Vector3 m_LocalPosition,
        m_BufferedMovement,
        m_Center;
    private Vector2 m_Limit,
        m_LimitOffset;
    private float m_Scale = 1;

    public float MaxMagnitudeX { get; private set; }

    /// <summary>How far it stands from its centre, to the right.</summary>
    public float Aside => m_LocalPosition.X - m_Center.X;

    /// <summary>Its own size doesn't count: a small cannon drives on the same road.</summary>
    private float ScaleOfSpace => Parent?.WorldScale.X ?? 1;

    /// <summary>Adds a drag.</summary>
    public void InputMove(Vector3 inputMovement) => m_BufferedMovement += new Vector3(inputMovement.X * InputSensitivity, 0, 0);

    /// <summary>Replaces the way that is still to go.</summary>
    public void SetMovement(Vector3 position) => m_BufferedMovement = position;

    /// <param name="aside">Where it stands then, from that centre.</param>
    public void SetCenterAndOffsets(Vector3 center, float limitX, Vector2 limitOffset, float aside = 0)
    {
        m_Center = center;
        m_Scale = ScaleOfSpace;
        MaxMagnitudeX = limitX;
        m_LimitOffset = limitOffset;
        UpdateLimits();
        SetLocalPosition(center + new Vector3(aside, 0, 0));
    }

    public void UpdateLimits()
    {
        float half = MaxMagnitudeX - CannonWidth / 2;
        m_Limit = new Vector2(m_LimitOffset.X - half, m_LimitOffset.Y + half) / m_Scale;
    }

    /// <summary>Goes back to the middle.</summary>
    public IEnumerator<Wait> Center(float time)
    {
        m_LocalPosition = m_Center;
        m_BufferedMovement = default;
        this.LocalMoveTo(m_LocalPosition.X, time, Axis.X);
        yield return Wait.Seconds(time);
    }

    protected override void OnCreate()
    {
        MaxMagnitudeX = DefaultMaxMagnitudeX;
        m_LocalPosition = LocalPosition;
        m_Scale = ScaleOfSpace;
        m_GameEventsDispatcher.onStartChunk.Listen(this, OnStartChunk);
        UpdateLimits();
    }

    protected override void OnLateUpdate()
    {
        float step = MovementSpeed * Time.Delta,
            left = m_BufferedMovement.Length();
        if (step == 0 || left <= 1e-5f)
            return;
        var movement = left < step ? m_BufferedMovement : m_BufferedMovement * (step / left);
        m_BufferedMovement -= movement;
        SetLocalPosition(m_LocalPosition + movement / m_Scale);
    }

    private void OnStartChunk(LevelChunk chunk)
    {
        MaxMagnitudeX = chunk.LDChunk is { OverrideMaxXMovement: true } design ? design.OverrideMaxXMovementValue : DefaultMaxMagnitudeX;
        UpdateLimits();
    }

    private void SetLocalPosition(Vector3 position)
    {
        // Limits that crossed each other leave only the upper one.
        m_LocalPosition = position with { X = position.X < m_Limit.X ? m_Limit.X : Math.Min(position.X, m_Limit.Y) };
        LocalPosition = m_LocalPosition;
    }
}
