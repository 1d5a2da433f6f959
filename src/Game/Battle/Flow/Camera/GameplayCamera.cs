/*
 * Springs this component after its target each frame and turns it to face the target, while two
 * virtual cameras give the picture. SetTarget comes after OnCreate, which loads the settings, and
 * puts the view in place at once. GameplayStarted then hands over to the lateral camera, which
 * follows a weighted group of both targets, until a completed chunk or a new target brings the
 * default one back.
 */
namespace Tumbrix.Battle;

/// <summary>Follows the player down the level, always turned to him. In its lateral mode it also leans towards the cannon while a chunk is fought.</summary>
public sealed class GameplayCamera : Component
{
    public float SmoothTime = 0.25f;

    /// <summary>The cannon this far from the middle counts as wholly aside.</summary>
    public float MaxCannonLateralDistance = 5;
    public float MaxLateralFollowWeight = 0.3f,
        MinNormalizedValue = 0.3f;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private IRemoteConfig m_Remote = null!;

    private GameplayCameraSettings m_Settings = null!;
    private VirtualCamera m_DefaultCamera = null!,
        m_LateralMovementCamera = null!;
    private TargetGroup m_TargetGroup = null!;
    private Thing? m_CameraTarget,
        m_SecondaryTarget;
    /// <summary>
    /// The spring's own state, carried from frame to frame; a jump clears it, or the old speed
    /// would drag the camera off its new place.
    /// </summary>
    private Vector3 m_Velocity;
    private bool m_UseLateralCamera;

    /// <summary>From the carrier of the cannons, in metres.</summary>
    public Vector3 Offset { get; set; }

    public float Fov
    {
        // Both cameras share one value, so a switch between them doesn't zoom.
        get => m_DefaultCamera.FieldOfView;
        set => m_DefaultCamera.FieldOfView = m_LateralMovementCamera.FieldOfView = value;
    }

    protected override void Build(Builder b) =>
        b.VirtualCamera(out m_DefaultCamera, c => c.KeepsWidth = true)
            .VirtualCamera(out m_LateralMovementCamera, c => (c.KeepsWidth, c.BlendIn) = (true, 0.4f))
            .Use(out m_TargetGroup);

    protected override void OnCreate()
    {
        m_Settings = m_Remote.Get<GameplayCameraSettings>();
        Offset = new(0, m_Settings.YOffset, m_Settings.ZOffset);
        Fov = m_Settings.FOV;
        m_LateralMovementCamera.Enabled = false;
        m_GameEventsDispatcher.onCompletedChunk.Listen(this, UseDefaultCameraFollow);
    }

    /// <summary>The carrier of the cannons, and what moves sideways on it.</summary>
    public void SetTarget(Thing? target, Thing? secondaryTarget)
    {
        // A null target leaves the previous one in force.
        if (target is null)
            return;
        m_CameraTarget = target;
        m_SecondaryTarget = secondaryTarget;
        // The pitch is set only here, since SetPosition changes nothing but the yaw.
        Euler = new(m_Settings.XRotation, 0, 0);
        ForceDefaultCameraIfNeeded();
        ResetCameraPosition();
    }

    /// <summary>Goes there at once.</summary>
    public void ResetCameraPosition()
    {
        if (!m_CameraTarget.IsAlive())
            return;
        m_Velocity = default;
        SetPosition(m_CameraTarget.ToWorld(Offset));
    }

    /// <summary>Called at the first touch of a chunk.</summary>
    public void GameplayStarted()
    {
        if (!m_Settings.IsLateralMovementEnabled || !m_CameraTarget.IsAlive() || m_SecondaryTarget is null)
            return;
        m_TargetGroup.SetMember(m_CameraTarget, 1);
        m_TargetGroup.SetMember(m_SecondaryTarget, 0);
        m_LateralMovementCamera.Follow = m_TargetGroup;
        // Taken from where the camera stands at this moment, so the lateral view starts from the
        // same distance.
        m_LateralMovementCamera.Offset = Position - m_CameraTarget.Position;
        m_LateralMovementCamera.Rotation = Rotation;
        m_UseLateralCamera = m_LateralMovementCamera.Enabled = true;
    }

    public void ForceDefaultCameraIfNeeded()
    {
        m_UseLateralCamera = m_LateralMovementCamera.Enabled = false;
        m_LateralMovementCamera.Follow = null;
    }

    protected override void OnUpdate()
    {
        if (!m_CameraTarget.IsAlive())
            return;
        var target = m_CameraTarget.Position;
        // One NaN coordinate makes the sum NaN. Let through, it would stay in Position and
        // m_Velocity, from which the next frame is reckoned.
        if (float.IsNaN(target.X + target.Y + target.Z))
            return;
        SetPosition(Spring.Follow(Position, m_CameraTarget.ToWorld(Offset), ref m_Velocity, SmoothTime, Time.Delta));
        if (m_UseLateralCamera)
            LeanTowardsCannon();
    }

    private void UseDefaultCameraFollow(LevelChunk chunk) => ForceDefaultCameraIfNeeded();

    /// <summary>
    /// Needs a target, so callers check that first. A target one metre right and one ahead gives a
    /// yaw of 45 degrees.
    /// </summary>
    private void SetPosition(Vector3 position)
    {
        Position = position;
        var way = m_CameraTarget!.Position - position;
        Euler = Euler with { Y = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI };
    }

    /// <summary>
    /// The maximum counts twice, in the weight and in what the group gets. With 0.3 for both
    /// fields, 4 metres give 0.24, below the threshold, so 0; from 5 metres on it is 0.3 * 0.3 =
    /// 0.09.
    /// </summary>
    private void LeanTowardsCannon()
    {
        float distance = Vector3.Distance(m_SecondaryTarget!.Position, m_CameraTarget!.Position);
        float weight = MaxLateralFollowWeight * Math.Min(distance / MaxCannonLateralDistance, 1);
        m_TargetGroup.SetMember(m_SecondaryTarget, weight < MinNormalizedValue ? 0 : MaxLateralFollowWeight * weight);
    }
}
