using Tumbrix.Meta;

namespace Tumbrix.Social;

/// <summary>A dome over the player's base for each shield, one around the other, and a glitter while he has them all.</summary>
public sealed class ShieldDomesController : Component
{
    private const float InnerRadius = 7.3f,
        Apart = 0.36f,
        SeaLevel = -1.3f;

    [Inject]
    private PlayerShields m_Shields = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    private readonly ShieldDomeFx[] m_ShieldLayers = new ShieldDomeFx[PlayerShields.Most];
    private Particles m_MaxShieldsFx = null!;
    private bool m_IsFadedOut;

    public int Count => m_ShieldLayers.Count(dome => dome.IsUp);

    protected override void Build(Builder b)
    {
        for (int i = 0; i < m_ShieldLayers.Length; i++)
        {
            float radius = InnerRadius + i * Apart;
            b.Use(
                out m_ShieldLayers[i],
                dome =>
                {
                    dome.Radius = radius;
                    dome.Height = radius * 1.25f;
                    dome.LocalPosition = new(0, SeaLevel, 0);
                },
                "Dome"
            );
        }
        b.Particles(out m_MaxShieldsFx, "fx/shields-full");
    }

    protected override void OnStart()
    {
        Position = m_Meta.DomesPosition;
        Show(m_Shields.ShownCount, animate: false);
    }

    /// <summary>The first shield is the inner dome, and each further one lies around it.</summary>
    public void Show(int count, bool animate)
    {
        for (int i = 0; i < m_ShieldLayers.Length; i++)
            m_ShieldLayers[i].Switch(i < count, animate);
        UpdateMaxEffect();
    }

    public void FadeOut() => Fade(visible: false);

    /// <summary>Over the base that the player builds now, which may be the next one.</summary>
    public void FadeIn()
    {
        Position = m_Meta.DomesPosition;
        Fade(visible: true);
    }

    private void Fade(bool visible)
    {
        m_IsFadedOut = !visible;
        foreach (var dome in m_ShieldLayers)
            dome.Fade(visible);
        UpdateMaxEffect();
    }

    private void UpdateMaxEffect()
    {
        if (m_IsFadedOut || Count < PlayerShields.Most)
            m_MaxShieldsFx.Stop();
        else if (!m_MaxShieldsFx.IsPlaying)
            m_MaxShieldsFx.Play();
    }
}
