namespace Tumbrix.Events;

/// <summary>Shows while the server has been silent for long: the rivals may be further than they seem.</summary>
public sealed class PiggyRaceOfflineIndicator : Component
{
    [Inject]
    private IPiggyRaceManager m_Manager = null!;
    private Image m_Offline = null!;

    protected override void Build(Builder b) => b.Size(84, 84).Image(out m_Offline, "icons/offline", size: new(84));

    protected override void OnLateUpdate() => m_Offline.Active = m_Manager.LastSyncTooLongAgo;
}
