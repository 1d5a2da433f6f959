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
        m_BufferedMovement;
    private float m_Scale = 1;

    /// <summary>How far it can stand to either side.</summary>
    public float Limit { get; private set; }

    /// <summary>Its own size doesn't count: a small cannon drives on the same road.</summary>
    private float ScaleOfSpace => Parent?.WorldScale.X ?? 1;

    /// <summary>Adds a drag.</summary>
    public void InputMove(Vector3 inputMovement) => m_BufferedMovement += new Vector3(inputMovement.X * InputSensitivity, 0, 0);

    /// <summary>Replaces the way that is still to go.</summary>
    public void SetMovement(Vector3 position) => m_BufferedMovement = position;

    /// <summary>Goes back to the middle.</summary>
    public IEnumerator<Wait> Center(float time)
    {
        m_LocalPosition = default;
        m_BufferedMovement = default;
        this.LocalMoveTo(m_LocalPosition.X, time, Axis.X);
        yield return Wait.Seconds(time);
    }

    protected override void OnCreate()
    {
        m_LocalPosition = LocalPosition;
        m_Scale = ScaleOfSpace;
        m_GameEventsDispatcher.onStartChunk.Listen(this, OnStartChunk);
        UpdateLimit(DefaultMaxMagnitudeX);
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

    private void OnStartChunk(LevelChunk chunk) =>
        UpdateLimit(chunk.LDChunk is { OverrideMaxXMovement: true } design ? design.OverrideMaxXMovementValue : DefaultMaxMagnitudeX);

    private void UpdateLimit(float half) => Limit = (half - CannonWidth / 2) / m_Scale;

    private void SetLocalPosition(Vector3 position)
    {
        m_LocalPosition = position with { X = Math.Clamp(position.X, -Limit, Limit) };
        LocalPosition = m_LocalPosition;
    }
}
