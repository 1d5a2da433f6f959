/*
 * Sends tracking events for finished segments and dioramas at once, but collects spent bricks into
 * one economy report. OnResourcesSpent adds to a running sum and notes the time; UpdateForTime,
 * registered with a period of one second, sends the sum after a quiet spell. Dispose sends what is
 * left.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Meta;

/// <summary>Reports how the base grows. Bricks are spent by the dozen: one report sums them up when it has been quiet for a while.</summary>
public sealed class DioramaTracking : ITimedElement, IDisposable
{
    /// <summary>
    /// In seconds: how often the check is registered to run, and how long no bricks may have been
    /// spent before it reports.
    /// </summary>
    private const float Period = 1,
        Quiet = 2;

    private readonly DioramaManager m_Manager;
    private readonly TrackingManager m_TrackingManager;
    private readonly ProgressionManager m_ProgressionManager;
    private readonly TimedElementsManager m_TimedElementsManager;
    private readonly IPlayerStanding m_Standing;
    private readonly IDezEvoOffersFacade m_Offers;
    private int m_SpentResourcesWaitingToBeTracked,
        m_LevelOfLastDiorama;
    private double m_LastSpent;

    public DioramaTracking(
        DioramaManager manager,
        PlayerDiorama diorama,
        DioramaProgressData data,
        TrackingManager tracking,
        ProgressionManager progression,
        TimedElementsManager timedElements,
        IPlayerStanding standing,
        IDezEvoOffersFacade offers,
        Lifetime lifetime
    )
    {
        m_Manager = manager;
        m_TrackingManager = tracking;
        m_ProgressionManager = progression;
        m_TimedElementsManager = timedElements;
        m_Standing = standing;
        m_Offers = offers;
        // Read once from the stored data; from then on OnDioramaCompleted keeps it current.
        m_LevelOfLastDiorama = data.LastDioramaCompletedLevel;
        diorama.OnSegmentCompleted.Listen(lifetime, OnSegmentCompleted);
        diorama.OnDioramaCompleted.Listen(lifetime, OnDioramaCompleted);
        manager.OnResourcesSpent.Listen(lifetime, OnResourcesSpent);
        timedElements.AddForSeconds(this, Period);
    }

    public bool UpdateForTime(float deltaTime)
    {
        // Further spending moves m_LastSpent and so delays the report. If bricks were last spent
        // at 10.0, a check at 11.5 waits and one at 12.5 reports.
        if (Time.Now - m_LastSpent >= Quiet)
            ReportSpent();
        return true;
    }

    public void Dispose()
    {
        // Without this, bricks spent within the last quiet period would go unreported.
        ReportSpent();
        m_TimedElementsManager.RemoveFromSeconds(this, Period);
    }

    private void OnResourcesSpent(int bricks)
    {
        m_SpentResourcesWaitingToBeTracked += bricks;
        m_LastSpent = Time.Now;
    }

    private void ReportSpent()
    {
        // The check keeps running while nothing is spent, and would otherwise send empty reports.
        if (m_SpentResourcesWaitingToBeTracked == 0)
            return;
        // Spending is reported as a negative change, along with what the stash holds now: five
        // spends of 3 bricks become one report of -15.
        EconomyTracking.Track(EGameLocation.diorama, Item.bricks, -m_SpentResourcesWaitingToBeTracked, m_Manager.Resources);
        m_SpentResourcesWaitingToBeTracked = 0;
    }

    /// <summary>
    /// The signal comes before the index moves on, so segment_index is the segment just finished.
    /// The levels are counted from the last finished diorama, not from the last segment.
    /// </summary>
    private void OnSegmentCompleted(DioramaBase diorama) =>
        m_TrackingManager.TrackCustomEvent(
            "diorama_segment_completed",
            new Dictionary<string, object?>
            {
                ["diorama_index"] = diorama.DioramaIndex,
                ["segment_index"] = diorama.DioramaSegmentIndex,
                ["diorama_type"] = diorama.DioramaTrackingType,
                ["level"] = m_ProgressionManager.Level,
                ["levels_to_complete"] = m_ProgressionManager.Level - m_LevelOfLastDiorama,
            }
        );

    private void OnDioramaCompleted(DioramaBase diorama)
    {
        m_TrackingManager.TrackCustomEvent(
            "diorama_completed",
            new Dictionary<string, object?>
            {
                ["diorama_index"] = diorama.DioramaIndex,
                ["diorama_type"] = diorama.DioramaTrackingType,
                ["level"] = m_ProgressionManager.Level,
                ["levels_to_complete"] = m_ProgressionManager.Level - m_LevelOfLastDiorama,
                ["league_id"] = m_Standing.LeagueId,
            }
        );
        // Must follow the event, which needs the old value: with the last diorama finished at
        // level 40 and this one at 52, it reports 12, and the next count starts from 52.
        m_LevelOfLastDiorama = m_ProgressionManager.Level;
        m_Offers.CustomTracking($"DioramaComplete-{diorama.DioramaIndex}");
    }
}
