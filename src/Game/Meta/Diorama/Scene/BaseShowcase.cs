namespace Tumbrix.Meta;

/// <summary>All bases in their order, one after the other, while they are being built. Its page in the debug panel holds one of them still.</summary>
[Showcase("base")]
internal sealed class BaseShowcase : Component
{
    private const float SecondsPerBase = 4;

    private readonly DioramaProgressionDescriptor m_Descriptor = Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!;
    private DioramaCameraController m_Camera = null!;
    private BaseModel? m_Base;
    private DioramaBackground m_Background = null!;
    private (int Index, bool AsNumber) m_Shown = (-1, false);

    /// <summary>Above 0 the base of this number stands finished.</summary>
    public int DebugNumber
    {
        get;
        set => field = Math.Clamp(value, 0, NumberDioramaProgressionDescriptor.HighestNumber);
    }

    /// <summary>Also those made by hand, and those beyond the last, take the shape of their number.</summary>
    public bool UseNumbersOnly { get; set; }

    public bool UseStaticBackground { get; set; }

    /// <summary>Bricks for each segment of the base that is shown.</summary>
    public string Costs => string.Join(", ", m_Descriptor.StepOf(Math.Max(m_Shown.Index, 0)).SegmentsResources);

    protected override void Build(Builder b) => b.Air().Camera().Use(out m_Camera);

    protected override void OnCreate()
    {
        m_Camera.Camera.Enabled = true;
        DebugPanel.Add(this);
    }

    protected override void OnDestroy() => DebugPanel.Remove(this);

    protected override void OnUpdate()
    {
        double time = Time.Now / SecondsPerBase;
        int index = DebugNumber > 0 ? DebugNumber - 1 : (int)time % (m_Descriptor.DioramaCount + m_Descriptor.ComingSoonColors.Count);
        if (m_Shown != (index, UseNumbersOnly))
            Show(index);
        m_Background.Enabled = !UseStaticBackground;
        for (int i = 0; i < BaseModel.Buildings; i++)
            m_Base!.SetFill(i, DebugNumber > 0 ? 1 : Num.Clamp01((float)(time % 1) * (BaseModel.Buildings + 1) - i));
    }

    private void Show(int index)
    {
        m_Shown = (index, UseNumbersOnly);
        m_Base?.Destroy();
        m_Base = Create(m_Descriptor.GetDioramaPrefab(index, UseNumbersOnly), this);
        m_Background = Create(new Template<DioramaBackground>(x => x.Theme = DioramaTheme.Named(m_Base.Theme)), m_Base);
    }
}
