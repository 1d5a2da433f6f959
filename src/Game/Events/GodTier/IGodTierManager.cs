using BackendHttp;

namespace Tumbrix.Events;

/// <summary>The league above all leagues. Its numbers mean something only while there is a season, those of the week only while there is a week.</summary>
public interface IGodTierManager
{
    Signal OnResultsAvailable { get; }

    /// <summary>It stands in the list of leagues, and its badges stand before names.</summary>
    bool IsFeatureEnabled { get; }

    /// <summary>There is a season to look at: the league's page has a third tab.</summary>
    bool IsEventEnabled { get; }

    /// <summary>What that tab shows. It is made once, fills its parent, and is enabled whenever the tab opens.</summary>
    ITemplate<Component>? LeagueTab { get; }
    bool IsInAnticipationTime { get; }

    /// <summary>He may join the season, and hasn't answered yet.</summary>
    bool IsUserInvitedToJoin { get; }
    bool MustUpdateToJoinEvent { get; }
    bool UserDeclinedInvitation { get; }
    bool IsUserSpectating { get; }

    /// <summary>He has joined the current season.</summary>
    bool IsUserParticipating { get; }
    bool IsEventFinished { get; }

    /// <summary>A week or the season is over, and he has not acknowledged it.</summary>
    bool AreResultsAvailable { get; }
    TimeSpan EventAnticipationTime { get; }
    TimeSpan EventRemainingTime { get; }
    TimeSpan WeekRemainingTime { get; }
    int CurrentWeekIndex { get; }
    int TotalWeeks { get; }
    int TotalInvitedPlayers { get; }
    int TopPercentagePlayersGettingBadge { get; }
    GodTierProgressData? WeekProgress { get; }

    /// <summary>The week's ranking as the player last saw it.</summary>
    GodTierProgressData? PrevWeekProgress { get; }
    List<GodTierWeekRecapData> WeekRecapDatas { get; }
    GodTierProgressData? EventResult { get; }

    void Join(bool accepted, Action onSuccess, Action onApiFail, Action onGenericFail);
    void JoinWithRetry(bool accepted);
    void ClaimRewards(Action onSuccess, Action onApiFail, Action onGenericFail);
    void ClaimRewardsWithRetry();

    /// <summary>Asks the server how the season stands, if there may be news.</summary>
    void SyncIfNeeded();
    void MarkProgressAsShown();
    void OnJoinScreenShown();
    void OnTabLeaderboardShown();
}
