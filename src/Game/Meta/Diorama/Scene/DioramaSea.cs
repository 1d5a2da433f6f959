/*
 * Tints the sea and the light to suit the base being looked at. Build lays a sea material of its
 * own as the sky, and OnCreate notes the sun and ambient light it starts with. Show puts the next
 * water colours into m_Goal and runs one tween from the present colours to them, so a new call
 * must first end the tween before it.
 */
namespace Tumbrix.Meta;

/// <summary>A base has the sea of its theme and the light of its levels; on the way to another base they change slowly.</summary>
public sealed class DioramaSea : Component
{
    /// <summary>Just below the foam around a base, so that shadows begin where things swim.</summary>
    private const float Level = -1.45f;

    private static readonly ShaderValue s_Deep = new("_Sea"),
        s_Shallow = new("_Shallow"),
        s_Level = new("_Level");

    [Inject]
    private DioramaProgressionDescriptor m_Descriptor = null!;

    private readonly Material m_Usual = Content.Get<Material>("materials/sea")!;
    private readonly Material m_Goal = new(Content.Get<Material>("materials/sea")!);
    private Tween? m_Change;
    private Material m_Sea = null!;
    private Air m_Air = null!;
    private Rgba m_UsualSun,
        m_UsualAmbient;

    protected override void Build(Builder b) => b.Air(out m_Air, a => a.Sky = m_Sea = new Material(m_Usual).Set(s_Level, Level));

    protected override void OnCreate()
    {
        // Read before Show changes the light: these stand in wherever a diorama's environment
        // settings load as null.
        m_UsualSun = m_Air.SunColor;
        m_UsualAmbient = m_Air.Ambient;
    }

    public void Show(int dioramaIndex, float seconds = 0)
    {
        var data = m_Descriptor.GetDioramaData(dioramaIndex);
        var water = DioramaTheme.Named(data.Theme);
        var next = data.GetEnvironmentSettingsLink().Load();
        m_Goal.Set(s_Deep, water.Sea).Set(s_Shallow, water.Shallow);
        // The running tween reads m_Goal at each step, so it must not outlive the change of goal.
        // The starting colours are read after it ends, so a change broken off halfway goes on from
        // there without a jump.
        m_Change?.Kill();
        var deep = m_Sea.Get(s_Deep);
        var shallow = m_Sea.Get(s_Shallow);
        var sun = m_Air.SunColor;
        var ambient = m_Air.Ambient;
        m_Change = Tween.Value(
            0f,
            1,
            seconds,
            t =>
            {
                m_Sea.Set(s_Deep, Vector4.Lerp(deep, m_Goal.Get(s_Deep), t)).Set(s_Shallow, Vector4.Lerp(shallow, m_Goal.Get(s_Shallow), t));
                m_Air.SunColor = Rgba.Lerp(sun, next?.Sun ?? m_UsualSun, t);
                m_Air.Ambient = Rgba.Lerp(ambient, next?.Ambient ?? m_UsualAmbient, t);
            },
            owner: this
        );
    }
}
