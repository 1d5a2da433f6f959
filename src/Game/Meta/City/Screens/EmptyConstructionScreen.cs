using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Holds the finger while bricks fall onto the pile.</summary>
public sealed class EmptyConstructionScreen : UIScreen, IConstructionScreen
{
    private Node m_WidgetsContainer = null!;

    public Node WidgetsContainer => m_WidgetsContainer;

    protected override void Build(Builder b) => b.Fill().HitArea().Child(out m_WidgetsContainer, c => c.Strip(Align.Top, 200, 40, 40).At(0, -230));
}
