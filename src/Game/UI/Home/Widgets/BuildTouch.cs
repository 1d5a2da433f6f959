using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>Lies over the base and over its bricks: who touches them while he has some left need not wait for his next visit to build.</summary>
public sealed class BuildTouch : Component, IClick
{
    [Inject]
    private DioramaManager m_Diorama = null!;

    [Inject]
    private MetaProgress m_Progress = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private HitArea m_Area = null!;

    protected override void Build(Builder b) => b.HitArea(out m_Area, a => a.SeeThrough = true);

    /// <summary>In the city the pile of bricks answers.</summary>
    protected override void OnUpdate() => m_Area.CatchesHits = m_Diorama.Resources > 0 && !m_Progress.IsInCityMeta;

    void IClick.OnClick(Pointer pointer) => m_Frame.GetScreen<MainMenuScreen>()!.VisitAgain();
}
