namespace Tumbrix.Meta;

/// <summary>All bases in their order, one after the other, while they are being built.</summary>
[Showcase("base")]
internal sealed class BaseShowcase : Component
{
    private const float SecondsPerBase = 4;

    private readonly DioramaProgressionDescriptor m_Descriptor = Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!;
    private DioramaCameraController m_Camera = null!;
    private BaseModel? m_Base;
    private int m_Shown = -1;

    protected override void Build(Builder b) => b.Air().Camera().Use(out m_Camera);

    protected override void OnCreate() => m_Camera.Camera.Enabled = true;

    protected override void OnUpdate()
    {
        double time = Time.Now / SecondsPerBase;
        int index = (int)time % (m_Descriptor.DioramaCount + m_Descriptor.ComingSoonColors.Count);
        if (m_Shown != index)
        {
            m_Base?.Destroy();
            m_Shown = index;
            m_Base = Create(m_Descriptor.GetDioramaPrefab(index), this);
        }
        for (int i = 0; i < BaseModel.Buildings; i++)
            m_Base!.SetFill(i, Num.Clamp01((float)(time % 1) * (BaseModel.Buildings + 1) - i));
    }
}
