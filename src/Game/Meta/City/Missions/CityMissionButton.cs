using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Beside the city: how many of its missions are done. It goes for good with the last of them.</summary>
public sealed class CityMissionButton : Component
{
    [Inject]
    private CityMissionsController m_Missions = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private SideButton m_Side = null!;

    protected override void Build(Builder b) => b.With(out m_Side, x => x.Icon = "icons/blueprint");

    protected override void OnCreate()
    {
        m_Side.Clicked += () => m_UiFrame.Open<CityMissionPopup>();
        m_Missions.OnChanged.Listen(this, Refresh);
    }

    protected override void OnEnable() => Refresh();

    private void Refresh()
    {
        int completed = m_Missions.ActiveMissions.Count(mission => mission.IsComplete);
        m_Side.ShowProgress(completed, m_Missions.ActiveMissions.Count);
        m_Side.Badge.Show(completed > 0);
        Active = m_Missions.ActiveMissions.Count > 0;
    }
}
