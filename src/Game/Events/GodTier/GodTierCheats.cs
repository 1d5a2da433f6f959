/*
 * Offers debug actions that change the god tier season on the server and then bring the local data
 * up to date. Each action builds a request from the debug settings and the current season and
 * passes it to Send. Where the reply carries the season's data it goes straight into the data
 * manager; otherwise the link is asked to sync the state.
 */
using BackendHttp;
using Tumbrix.Backend;

namespace Tumbrix.Events;

public sealed class GodTierCheats(GodTierServerManager link, GodTierDataManager data, GodTierSettings settings, BackendServer server)
{
    public GodTierState State => data.State;
    private GodTierDebugSettings Debug => settings.DebugSettings;

    public void ResetPlayerData() =>
        Send(
            Routes.GodTierResetPlayerDataDebug,
            new()
            {
                UserId = server.UserId,
                NewBadge = new() { BestPosition = Debug.NewBadgeBestPosition, Counter = Debug.NewBadgeCounter },
            },
            _ => link.SyncState()
        );

    /// <summary>
    /// The user enters the new season either as participant or as spectator, by the
    /// IsUserParticipating setting.
    /// </summary>
    public void CreateEvent() =>
        Send(
            Routes.GodTierCreateSeasonDebug,
            new()
            {
                RequestData = link.BuildGodTierData(),
                Players = Debug.IsUserParticipating ? new() { ParticipantIds = [server.UserId] } : new() { SpectatorIds = [server.UserId] },
                WeekLengthSecs = Debug.WeekLengthSecs,
                BotPoints = Debug.BotPoints,
                AnticipationDurationSecs = Debug.AnticipationDurationSecs,
                MaxPositionEarningBadge = Debug.MaxPositionEarningBadge,
                MaxPositionForInvite = 10_000,
            },
            reply => data.UpdateData(reply.Data)
        );

    public string PointsToAddToBots => string.Join(", ", Debug.PointsToAddToBots);

    /// <summary>One number for each bot that the settings name; where they name none, as many as before.</summary>
    public void RandomizeBotsPoints()
    {
        // ConvertAll builds a new list, so BotPoints stays as it is; three entries there give
        // three random numbers. If both lists are empty, the result is empty too.
        var bots = Debug.BotPoints.Count > 0 ? Debug.BotPoints : Debug.PointsToAddToBots;
        Debug.PointsToAddToBots = bots.ConvertAll(_ => Rng.Int(0, 100));
    }

    /// <summary>
    /// Sends the numbers last stored in the settings, so repeated calls add the same points until
    /// RandomizeBotsPoints draws new ones. The season id is null until a reply with a season has
    /// been taken in.
    /// </summary>
    public void AdvanceBots() =>
        Send(
            Routes.GodTierAdvanceBotsDebug,
            new()
            {
                RequestData = link.BuildGodTierData(),
                PointsToAdd = Debug.PointsToAddToBots,
                SeasonId = data.EventId,
            },
            _ => link.SyncState()
        );

    public void JoinServerEvent() =>
        Send(
            Routes.GodTierSeasonAddPlayersDebug,
            new()
            {
                RequestData = link.BuildGodTierData(),
                SeasonPlayers = new() { ParticipantIds = [server.UserId] },
                SeasonId = data.EventId,
            },
            reply => data.UpdateData(reply.Data)
        );

    /// <summary>
    /// Without a client nothing is sent and no callback runs. A refusal or a failure is just
    /// logged, so the local data stays as it was.
    /// </summary>
    private void Send<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request, Action<TResponse> onSuccess)
        where TRequest : class, new()
        where TResponse : class, new() =>
        server.Client?.Send(
            route,
            request,
            onSuccess,
            refusal => BackendLog.LogError(refusal.Message),
            failure => BackendLog.LogError(failure.Message)
        );
}
