using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Lies over the city while bricks are built into a site.</summary>
public sealed class BuildingConstructionScreen : UIScreen, IConstructionScreen
{
    private DioramaConstructionSequence m_Sequence = null!;

    public DioramaConstructionSequence Sequence => m_Sequence;

    public Node WidgetsContainer => m_Sequence.WidgetsContainer;

    protected override void Build(Builder b) => b.Fill().Use(out m_Sequence);
}
