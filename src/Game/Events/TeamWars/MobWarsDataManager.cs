/*
 * Holds the operations that change the war and its duel. Answers of the server enter through
 * UpdateData, which repairs them, has MobWarsDataValidator judge them and then takes, skips or
 * clears. A duel starts in SetDuelData, its moves pass from CurrentMoves over the waiting counts
 * to the shown wins, and it ends in FinishDuel and ClearDuel. Its result stays in DuelResults
 * until CheckDuelIds removes it, and until then the server's points are not taken.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Every change of the war's record goes through here, and is saved at once.</summary>
public sealed class MobWarsDataManager(IDateTimeProvider clock, MobWarsFeatureData data, PlayerProfileManager profiles)
{
    public MobWarsEventData MobWarsEventData => data.MobWarsEventData;
    public EEventState State => MobWarsEventData.State;
    public DuelData DuelData => data.DuelData;
    public BotData BotData => DuelData.BotData;
    public int DuelNumber => data.DuelNumber;
    public IReadOnlyList<MobWarsDuelResult> DuelResults => data.DuelResults;
    public UIData LastSeenData { get; private set; } = new(data.MobWarsEventData);

    /// <summary>The tier of the next duel.</summary>
    public int Tier => MobWarsEventData.PlayerWins + 1;
    public int TotalParticipants => MobWarsEventData is { EventId: not null } war ? war.RedTeam.TotalPlayers + war.BlueTeam.TotalPlayers : -1;

    // The war

    public TimeSpan GetTimeToStart() => MobWarsEventData.StartDate - clock.Now;

    public TimeSpan GetEventRemainingTime() => MobWarsEventData.EndDate - clock.Now;

    public void UpdateLastSeenData() => LastSeenData = new(MobWarsEventData);

    /// <summary>
    /// The last seen copy gets the team too, so that Take no longer counts the player as new and
    /// leaves that copy alone.
    /// </summary>
    public void SelectTeam(ETeam team)
    {
        MobWarsEventData.PlayerTeam = LastSeenData.PlayerTeam = team;
        data.Save();
    }

    public void SetState(EEventState state)
    {
        MobWarsEventData.State = state;
        data.Save();
    }

    public void ClearData()
    {
        data.Clear();
        UpdateLastSeenData();
    }

    /// <summary>The id stays, so that no late answer brings the rewards again.</summary>
    public void SetEventCollected()
    {
        // Read first, because ClearData comes between and the id has to outlive it.
        string? id = MobWarsEventData.EventId;
        ClearData();
        MobWarsEventData.EventId = id;
        SetState(EEventState.Collected);
    }

    public EFixResult UpdateData(MobWarsData answer)
    {
        FixServerDataFormat(answer);
        switch (MobWarsDataValidator.GetDataStatus(MobWarsEventData, answer))
        {
            case EEventUpdateResult.SkipByJoinRetry:
                return EFixResult.NeedsJoin;
            case EEventUpdateResult.SkipUpdate:
                return EFixResult.ShouldSkip;
            case EEventUpdateResult.SkipToCollect:
                // The answer itself is not taken: the saved war keeps its teams and points for the
                // collecting of its rewards.
                SetState(EEventState.Finished);
                break;
            case EEventUpdateResult.ClearAndUpdate:
                ClearData();
                // Where no war is on, the record stays cleared; otherwise the new war is written
                // into it.
                if (answer.EventStatus != MobWarsStatus.NO_EVENT)
                    Take(answer);
                break;
            default:
                Take(answer);
                break;
        }
        return EFixResult.OK;
    }

    // The duel

    public void SetDuelData(DuelData duel)
    {
        data.DuelData = duel;
        data.DuelNumber++;
        data.Save();
    }

    public void AddDuelMove()
    {
        DuelData.CurrentMoves++;
        data.Save();
    }

    public void SetBricksInTank(int bricks)
    {
        if (DuelData.BricksInTank == bricks)
            return;
        DuelData.BricksInTank = bricks;
        data.Save();
    }

    /// <summary>Hands the banked moves to the bar, beside those that it has not come to show.</summary>
    public void NotifyPlayerMoves()
    {
        if (DuelData.CurrentMoves == 0)
            return;
        DuelData.PlayerWinsToNotify += DuelData.CurrentMoves;
        DuelData.CurrentMoves = 0;
        data.Save();
    }

    public void AddRivalWinToNotify()
    {
        DuelData.RivalWinsToNotify++;
        data.Save();
    }

    public void UpdateBotData(int moves, int seconds, List<float> chances)
    {
        DuelData.RivalWinsToNotify += moves;
        BotData.WinChances = chances;
        // Moves on by the match's length and not to the present, so the bot can catch up match by
        // match: 10:00 and 90 seconds give 10:01:30, even if it is 10:20 by now.
        BotData.LasUpdateTime = BotData.LasUpdateTime.AddSeconds(seconds);
        data.Save();
    }

    public void NotifyDuelWins(int playerWins, int enemyWins, int currentStep)
    {
        DuelData.DuelStep = currentStep;
        // Subtracted and not set to 0, because more moves may have come while the bar ran: of 3
        // waiting and 2 shown, 1 still waits.
        DuelData.PlayerWinsToNotify -= playerWins;
        DuelData.RivalWinsToNotify -= enemyWins;
        DuelData.PlayerWins += playerWins;
        DuelData.RivalWins += enemyWins;
        data.Save();
    }

    public void FinishDuel(bool won, int points)
    {
        DuelData.ResultData = new(points, won);
        DuelData.DuelState = EDuelSate.Finish;
        // Moves that were not shown by now no longer count.
        DuelData.RivalWinsToNotify = DuelData.PlayerWinsToNotify = 0;
        data.DuelResults.Add(
            new()
            {
                EventId = MobWarsEventData.EventId,
                DuelId = DuelData.DuelId,
                Result = won,
                Points = points,
                DuelTier = DuelData.DuelTier,
            }
        );
        // Added at once, without waiting for the server; a win also raises Tier for the next duel.
        MobWarsEventData.AddPlayerPoints(points, won);
        data.Save();
    }

    public void ClearDuel()
    {
        DuelData.ResultData = null;
        DuelData.DuelState = EDuelSate.None;
        data.Save();
    }

    /// <summary>Forgets the results that the server has counted.</summary>
    public void CheckDuelIds(List<string> ids)
    {
        if (data.DuelResults.RemoveAll(result => ids.Contains(result.DuelId!)) > 0)
            data.Save();
    }

    private void Take(MobWarsData answer)
    {
        bool isNewToHim = LastSeenData.PlayerTeam == ETeam.None;
        // A result still in DuelResults may be missing from the server's total, which would then
        // undo what FinishDuel added. CheckDuelIds has to empty the list before an answer's points
        // are taken.
        MobWarsEventData.UpdateFromServer(answer, clock.Now, updatePoints: data.DuelResults.Count == 0);
        data.Save();
        // Without a team there is no earlier look to compare with, and the server may know of one that he chose on another device.
        if (isNewToHim)
            UpdateLastSeenData();
    }

    private void FixServerDataFormat(MobWarsData answer)
    {
        if (answer is not { EventStatus: MobWarsStatus.RUNNING_WITH_PLAYER, PlayerData.PlayerData: { } player })
            return;
        if (player.PositionInRanking == 0)
            player.PositionInRanking = 1;
        foreach (var team in new[] { answer.TeamBlue, answer.TeamRed })
            if (team?.TopContributors.Find(entry => entry.UserId == player.UserId) is { } own)
            {
                // The player's own row shows the name and avatar of the local profile in place of
                // the server's.
                own.DisplayName = profiles.PlayerProfile.Name;
                own.AvatarId = profiles.PlayerProfile.AvatarId;
            }
    }
}

public enum EFixResult
{
    OK = 0,
    NeedsJoin = 1,
    ShouldSkip = 2,
}
