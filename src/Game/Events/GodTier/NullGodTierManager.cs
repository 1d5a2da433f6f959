/*
 * Stands in for the event's manager when the feature is off. The yes-or-no questions that callers
 * use as a check answer false without a sound, while numbers, times, progress and player actions
 * return something neutral or do nothing, and log an exception. Nothing is thrown, so the caller
 * runs on.
 */
using System.Runtime.CompilerServices;
using BackendHttp;

namespace Tumbrix.Events;

/// <summary>Without the feature nobody takes part. Who asks for more than that has forgotten to check, and is told so in the log.</summary>
public class NullGodTierManager : IGodTierManager
{
    public Signal OnResultsAvailable { get; } = new();

    public bool IsFeatureEnabled => false;
    public bool IsEventEnabled => false;
    public ITemplate<Component>? LeagueTab => null;
    public bool IsInAnticipationTime => false;
    public bool IsUserInvitedToJoin => false;
    public bool MustUpdateToJoinEvent => false;
    public bool UserDeclinedInvitation => false;
    public bool IsUserSpectating => false;
    public virtual bool IsUserParticipating => false;
    public bool IsEventFinished => false;
    public bool AreResultsAvailable => false;
    public TimeSpan EventAnticipationTime => Unsupported(TimeSpan.Zero);
    public TimeSpan EventRemainingTime => Unsupported(TimeSpan.Zero);
    public TimeSpan WeekRemainingTime => Unsupported(TimeSpan.Zero);
    /// <summary>
    /// The name is given by hand, so the log says CurrentWeekNumber rather than the property's own
    /// name.
    /// </summary>
    public int CurrentWeekIndex => Unsupported(0, "CurrentWeekNumber");
    public int TotalWeeks => Unsupported(0);
    public int TotalInvitedPlayers => Unsupported(0);
    public int TopPercentagePlayersGettingBadge => Unsupported(0);
    public GodTierProgressData? WeekProgress => Unsupported<GodTierProgressData?>(null);
    public GodTierProgressData? PrevWeekProgress => Unsupported<GodTierProgressData?>(null);
    public List<GodTierWeekRecapData> WeekRecapDatas => Unsupported<List<GodTierWeekRecapData>>([], "WeeksRecapData");
    public GodTierProgressData? EventResult => Unsupported<GodTierProgressData?>(null);

    /// <summary>
    /// Calls none of the three callbacks, so a caller that waits for one gets no answer.
    /// </summary>
    public void Join(bool accepted, Action onSuccess, Action onApiFail, Action onGenericFail) => Complain();

    public void JoinWithRetry(bool accepted) => Complain();

    public void ClaimRewards(Action onSuccess, Action onApiFail, Action onGenericFail) => Complain();

    public void ClaimRewardsWithRetry() => Complain();

    /// <summary>
    /// Silent, unlike its neighbours: countdowns may pass it as a callback without filling the log.
    /// </summary>
    public void SyncIfNeeded() { }

    public void MarkProgressAsShown() => Complain();

    public void OnJoinScreenShown() => Complain();

    public void OnTabLeaderboardShown() => Complain();

    /// <summary>
    /// In a getter the compiler fills in the property's name, so TotalWeeks logs
    /// "NullGodTierManager::TotalWeeks not supported" and returns 0.
    /// </summary>
    private static T Unsupported<T>(T neutral, [CallerMemberName] string member = "")
    {
        // The name must be handed on; left out, Complain would report "Unsupported" as its caller.
        Complain(member);
        return neutral;
    }

    private static void Complain([CallerMemberName] string member = "") =>
        Log.Exception(new NotSupportedException($"NullGodTierManager::{member} not supported"));
}
