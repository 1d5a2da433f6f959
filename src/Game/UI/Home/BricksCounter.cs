using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>The bricks that wait for being built in.</summary>
public sealed class BricksCounter : ResourceCounter
{
    [Inject]
    private DioramaManager m_Diorama = null!;

    [Inject]
    private MetaProgress m_Progress = null!;

    public BricksCounter()
    {
        Type = ParticleType.Bricks;
        Flight = Content.Get<Flight>("ui/flights/bricks")!;
        Icon = "icons/brick";
    }

    protected override int Amount => m_Diorama.Resources;

    protected override void OnCreate()
    {
        m_Diorama.OnResourcesSpent.Listen(this, Refresh);
        m_Diorama.OnResourcesSpentFinished.Listen(this, Refresh);
    }

    /// <summary>In the city the pile tells how many there are.</summary>
    protected override void OnEnable()
    {
        AlwaysVisible = !m_Progress.IsInCityMeta;
        base.OnEnable();
    }

    private void Refresh(int spent) => Refresh();
}
