namespace Tumbrix.Progression;

/// <summary>The player's corner, on pages that show it only while stars fly to it.</summary>
public sealed class CollectStarsDisplay : Component
{
    public bool PlayerProfileAlwaysVisible;

    private Group m_Group = null!;
    private PlayerProfileWidget m_PlayerProfileWidget = null!;

    protected override void Build(Builder b) => b.Size(290, 116).Group(out m_Group).Use(out m_PlayerProfileWidget);

    protected override void OnCreate()
    {
        m_Group.CatchesHits = false;
        var stars = m_PlayerProfileWidget.Stars;
        stars.OnReceiveParticles += _ => SetPlayerProfileWidgetVisibility(true);
        stars.OnAllParticleDone += () => SetPlayerProfileWidgetVisibility(PlayerProfileAlwaysVisible);
        SetPlayerProfileWidgetVisibility(PlayerProfileAlwaysVisible);
    }

    /// <summary>Hidden it still waits for stars.</summary>
    public void SetPlayerProfileWidgetVisibility(bool visible) => m_Group.Alpha = visible ? 1 : 0;
}
