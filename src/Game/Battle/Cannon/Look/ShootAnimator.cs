namespace Tumbrix.Battle;

/// <summary>Recoil, a turning key, and a flash at the muzzle. The key runs on a little after the last shot.</summary>
public sealed class ShootAnimator : Component
{
    public Model Model = null!;
    public string FlashEffect = "fx/muzzle";
    public float AnimatorSpeed = 1;

    /// <summary>Turns of the key a second while it fires, and how soon it stops.</summary>
    public float KeySpeed = 1.6f,
        KeyFriction = 4;

    private Particles m_Flash = null!;
    private ModelClip? m_Shoot;
    private float m_Time = float.MaxValue,
        m_KeySpeed,
        m_KeyTime;

    public void PlayFireUnitsAnimation()
    {
        m_Time = 0;
        m_KeySpeed = KeySpeed;
        m_Flash.Play();
    }

    protected override void OnCreate()
    {
        m_Shoot = Model.Asset?.File.Clip("shoot");
        m_Flash = Create(new Template<Particles>(p => p.File = FlashEffect), Model.Find("cannon/barrel/muzzle"));
    }

    protected override void OnLateUpdate()
    {
        if (m_KeySpeed > 0.05f)
        {
            m_KeyTime += m_KeySpeed * Time.Delta;
            m_KeySpeed -= m_KeySpeed * Math.Min(1, KeyFriction * Time.Delta);
            Model.Pose("key", m_KeyTime);
        }
        if (m_Shoot is null || m_Time >= m_Shoot.Length)
            return;
        m_Time = Math.Min(m_Time + Time.Delta * AnimatorSpeed, m_Shoot.Length);
        Model.Pose("shoot", m_Time);
    }
}
