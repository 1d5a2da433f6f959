using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>A way to see the world. Of the enabled ones, that with the highest priority, then the one enabled last, drives the main camera.</summary>
public sealed class VirtualCamera : Component
{
    private static readonly List<VirtualCamera> s_Enabled = [];
    private static VirtualCamera? s_Current;
    private static Vector3 s_FromPosition;
    private static Quaternion s_FromRotation;
    private static float s_FromField,
        s_Blended,
        s_BlendLength;

    private Vector3 m_Speed;
    private bool m_IsNew;

    public int Priority;

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView = 50;

    /// <summary>In a window that is taller than designed it takes in more above and below, in place of less at the sides.</summary>
    public bool KeepsWidth;

    /// <summary>Seconds of real time in which the picture glides over to this one.</summary>
    public float BlendIn;

    /// <summary>It goes where this node goes, a <see cref="TargetGroup"/> too, and keeps <see cref="Offset"/> to it.</summary>
    public Thing? Follow;

    /// <summary>It turns towards this node.</summary>
    public Thing? LookAt;

    public Vector3 Offset;

    /// <summary>About the seconds it takes to catch up with what it follows.</summary>
    public float Smooth;

    public static VirtualCamera? Current => s_Current;

    private float FittedField => KeepsWidth ? 360 / MathF.PI * MathF.Atan(MathF.Tan(FieldOfView * MathF.PI / 360) * Screen.Tallness) : FieldOfView;

    protected override void OnEnable()
    {
        s_Enabled.Add(this);
        m_IsNew = true;
    }

    protected override void OnDisable() => s_Enabled.Remove(this);

    /// <summary>In phase 6, after everything that moves.</summary>
    internal static void RunAll()
    {
        if (Camera.Main is not { } camera)
            return;
        VirtualCamera? best = null;
        foreach (var one in s_Enabled)
        {
            one.Place();
            if (best is null || one.Priority >= best.Priority)
                best = one;
        }
        if (best != s_Current)
        {
            // With nothing shown yet there is nothing to glide from.
            bool cuts = s_Current is null || best is null || best.BlendIn <= 0;
            s_FromPosition = camera.Position;
            s_FromRotation = camera.Rotation;
            s_FromField = camera.FieldOfView;
            s_Current = best;
            s_Blended = 0;
            s_BlendLength = cuts ? 0 : best!.BlendIn;
        }
        else
            s_Blended += Time.RealDelta;
        if (best is not null)
        {
            float t = s_BlendLength <= 0 ? 1 : Math.Clamp(s_Blended / s_BlendLength, 0, 1);
            t = t * t * (3 - 2 * t);
            camera.Position = t >= 1 ? best.Position : Vector3.Lerp(s_FromPosition, best.Position, t);
            camera.Rotation = t >= 1 ? best.Rotation : Quaternion.Slerp(s_FromRotation, best.Rotation, t);
            camera.FieldOfView = t >= 1 ? best.FittedField : s_FromField + (best.FittedField - s_FromField) * t;
        }
        camera.Shaken = CameraShakes.OffsetAt(camera.Position);
    }

    private void Place()
    {
        if (Follow.IsAlive())
        {
            var goal = Follow.DrawnWorld.Translation + Offset;
            Position = m_IsNew || Smooth <= 0 ? goal : Spring.Follow(Position, goal, ref m_Speed, Smooth, Time.Delta);
        }
        if (LookAt.IsAlive() && LookAt.Position != Position)
        {
            Matrix4x4.Invert(Matrix4x4.CreateLookAtLeftHanded(Vector3.Zero, LookAt.Position - Position, Vector3.UnitY), out var turn);
            Rotation = Quaternion.CreateFromRotationMatrix(turn);
        }
        m_IsNew = false;
    }

    internal static void Reset()
    {
        s_Enabled.Clear();
        s_Current = null;
    }
}

public sealed partial class Builder
{
    public Builder VirtualCamera(
        out VirtualCamera camera,
        Action<VirtualCamera>? values = null,
        [CallerArgumentExpression(nameof(camera))] string name = ""
    ) => AddChild(out camera, name, values);

    public Builder VirtualCamera(Action<VirtualCamera>? values = null) => VirtualCamera(out _, values, "");
}
