/*
 * Blends the sea colours, sun and ambient light towards the environment of a given diorama. Build
 * creates the air with its own sea material, OnCreate remembers the usual light, and Show tweens
 * from the present colours to the new ones. Show therefore needs both to have run.
 */
namespace Tumbrix.Meta;

/// <summary>Light and sea around a base are those of its levels; on the way to another base they change slowly.</summary>
public sealed class DioramaSea : Component
{
    private static readonly ShaderValue s_Deep = new("_Sea"),
        s_Shallow = new("_Shallow");

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    private readonly Material m_Usual = Content.Get<Material>("materials/sea")!;
    private Material m_Sea = null!;
    private Air m_Air = null!;
    private Rgba m_UsualSun,
        m_UsualAmbient;

    /// <summary>
    /// Show writes into m_Sea, while m_Usual still supplies the colours for environments without a
    /// sky.
    /// </summary>
    protected override void Build(Builder b) => b.Air(out m_Air, a => a.Sky = m_Sea = new(m_Usual));

    protected override void OnCreate() => (m_UsualSun, m_UsualAmbient) = (m_Air.SunColor, m_Air.Ambient);

    public void Show(int dioramaIndex, float seconds = 0)
    {
        // If no environment loads, the present look stays.
        if (m_Descriptor.GetDioramaData(dioramaIndex).GetEnvironmentSettingsLink().Load() is not { } next)
            return;
        var water = next.Sky ?? m_Usual;
        // Starting from the current values rather than the usual ones avoids a jump when the last
        // blend stopped halfway.
        var (deep, shallow, sun, ambient) = (m_Sea.Get(s_Deep), m_Sea.Get(s_Shallow), m_Air.SunColor, m_Air.Ambient);
        Tween.Value(
            0f,
            1,
            seconds,
            t =>
            {
                m_Sea.Set(s_Deep, Vector4.Lerp(deep, water.Get(s_Deep), t)).Set(s_Shallow, Vector4.Lerp(shallow, water.Get(s_Shallow), t));
                m_Air.SunColor = Rgba.Lerp(sun, next.Sun ?? m_UsualSun, t);
                m_Air.Ambient = Rgba.Lerp(ambient, next.Ambient ?? m_UsualAmbient, t);
            },
            owner: this
        );
    }
}
