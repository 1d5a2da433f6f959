/*
 * Shows the six themes in turn, four seconds each, driven by the clock alone. The bases are built
 * once in the same spot, and OnUpdate activates one and fills its buildings.
 */
namespace Tumbrix.Meta;

/// <summary>All bases, one after the other, while they are being built.</summary>
[Showcase("base")]
internal sealed class BaseShowcase : Component
{
    private const float SecondsPerBase = 4;

    private static readonly string[] s_Themes = ["bay", "fair", "kingdom", "dunes", "frost", "stars"];

    private readonly BaseModel[] m_Bases = new BaseModel[s_Themes.Length];

    protected override void Build(Builder b)
    {
        b.Air().Camera().VirtualCamera(v =>
        {
            v.Position = new(0, 22.5f, -27.9f);
            v.Euler = new(39, 0, 0);
            v.FieldOfView = 40;
        });
        for (int i = 0; i < s_Themes.Length; i++)
            b.Use(out m_Bases[i], x => (x.Theme, x.LocalPosition) = (s_Themes[i], new(0, 0, 0)));
    }

    protected override void OnUpdate()
    {
        double time = Time.Now / SecondsPerBase;
        for (int i = 0; i < m_Bases.Length; i++) m_Bases[i].Active = i == (int)time % m_Bases.Length;
        // One more step than there are buildings leaves the last sixth for the finished base. At
        // 0.4 of the time the value is 2.4: two buildings stand and the third is at 0.4.
        for (int i = 0; i < BaseModel.Buildings; i++) m_Bases[(int)time % m_Bases.Length].SetFill(i, Num.Clamp01((float)(time % 1) * (BaseModel.Buildings + 1) - i));
    }
}
