/*
 * Shows a medal's model on a live stage and turns it about its upright axis. Yaw and speed are
 * shared: a drag writes both, and once the finger is up OnUpdate hands them to a spring, which
 * brings the medal to a front view and sways it. Init resets them for each medal.
 */
namespace Tumbrix.Progression;

/// <summary>A medal that the finger can spin. Left alone, it comes back to the front and sways.</summary>
public sealed class AchievementsDetail3D : Component, IDrag, IPointerDown, IPointerUp
{
    private const float DegreesPerWidth = 300,
        ReturnSeconds = 0.35f,
        Sway = 14;

    private static readonly ShaderValue s_StateTint = new("_StateTint");
    private static readonly Rgba s_Locked = new(0.56f, 0.62f, 0.78f);

    private Stage3D m_Stage = null!;
    private Model m_Badge = null!;
    private float m_Yaw,
        m_Speed;
    private bool m_IsHeld;

    protected override void Build(Builder b) =>
        b.HitArea()
            .Stage3D(
                out m_Stage,
                s => s.Model(out m_Badge, "achievement-attack-gold"),
                x =>
                {
                    x.Live = true;
                    x.Yaw = 180;
                    x.Pitch = 6;
                }
            );

    protected override void OnCreate()
    {
        m_Stage.Rect.Fill();
        // The light comes over the viewer's shoulder, so that the face shines.
        m_Stage.Air.Sun = new(-0.4f, 0.55f, 1);
        m_Stage.Air.Ambient = m_Stage.Air.Ground = new(0.72f, 0.72f, 0.74f);
    }

    public void Init(string model, bool isComplete)
    {
        m_Badge.LocalEuler = default;
        m_Badge.Show(model);
        m_Badge.Set(s_StateTint, isComplete ? Rgba.Clear : s_Locked);
        m_Stage.Redraw();
        m_IsHeld = false;
        m_Yaw = 0;
        // An earned medal comes in with a spin: 2600 * 0.35 / 2 = 455 degrees rounds to one full
        // turn as the first target. A locked one only sways.
        m_Speed = isComplete ? 2600 : 0;
    }

    protected override void OnUpdate()
    {
        if (!m_IsHeld)
        {
            // Picks the front nearest to where the present speed leads, so a fling runs on instead
            // of snapping back. At rest at 200 degrees, 200 / 360 rounds to 1, and the medal goes
            // on to 360.
            float front = 360 * MathF.Round((m_Yaw + m_Speed * ReturnSeconds / 2) / 360);
            m_Yaw = Spring.Follow(m_Yaw, front + Sway * MathF.Sin((float)Time.Now * 1.6f), ref m_Speed, ReturnSeconds, Time.Delta);
        }
        m_Badge.LocalEuler = new(0, m_Yaw, 0);
    }

    public void OnPointerDown(Pointer pointer)
    {
        m_IsHeld = true;
        m_Speed = 0;
    }

    public void OnDrag(Pointer pointer)
    {
        // A drag over the whole width turns the medal by 300 degrees, over half of it by 150.
        float turn = -pointer.Delta.X / (Rect.Width * WorldScale.X) * DegreesPerWidth;
        m_Yaw += turn;
        // Degrees per second, for the spring to take over on release. The floor of 0.01 keeps a
        // very short frame from giving a huge speed, and a zero one from dividing by zero.
        m_Speed = turn / MathF.Max(Time.RealDelta, 0.01f);
    }

    public void OnPointerUp(Pointer pointer) => m_IsHeld = false;
}
