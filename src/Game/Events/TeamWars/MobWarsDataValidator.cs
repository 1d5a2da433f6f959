/*
 * Compares the saved war with an answer of the server and returns what UpdateData is to do,
 * without changing either. Ids come first: another war goes to OfAnotherWar, then missing ids and
 * NO_EVENT are settled, and only then do the two states decide.
 */
using BackendHttp;

namespace Tumbrix.Events;

public enum EEventUpdateResult
{
    UpdateFormServer = 0,
    ClearAndUpdate = 1,
    SkipByJoinRetry = 2,
    SkipToCollect = 3,
    SkipUpdate = 4,
}

/// <summary>Decides what an answer of the server means for the saved war.</summary>
public static class MobWarsDataValidator
{
    public static EEventUpdateResult GetDataStatus(MobWarsEventData saved, MobWarsData answer)
    {
        if (!string.IsNullOrEmpty(saved.EventId) && saved.EventId != answer.EventId)
            return OfAnotherWar(saved, answer);
        // Reached only when the saved id is empty as well, so neither side names a war.
        if (string.IsNullOrEmpty(answer.EventId))
            return EEventUpdateResult.SkipUpdate;
        if (answer.EventStatus == MobWarsStatus.NO_EVENT)
            return EEventUpdateResult.ClearAndUpdate;

        bool lacksHisTeam = saved.PlayerTeam != ETeam.None && MobWarsEventData.GetTeam(answer.PlayerData?.PlayerTeam) == ETeam.None;
        // The first matching row wins. Collected stands at the top so that no answer for the same
        // war reopens it. A war that finished while the player had not joined is cleared instead
        // of being kept for collecting.
        return (saved.State, MobWarsEventData.GetState(answer.EventStatus)) switch
        {
            (EEventState.Collected, _) => EEventUpdateResult.SkipUpdate,
            (EEventState.Joined, EEventState.NoJoined) => JoinAgain("something went wrong joining, we need to retry"),
            (EEventState.NoJoined, EEventState.Finished) => EEventUpdateResult.ClearAndUpdate,
            (EEventState.Finished, EEventState.NoEvent) => EEventUpdateResult.SkipToCollect,
            (_, EEventState.Joined) when lacksHisTeam => JoinAgain("Looks like join failed, we'll need retry"),
            _ => EEventUpdateResult.UpdateFormServer,
        };
    }

    private static EEventUpdateResult OfAnotherWar(MobWarsEventData saved, MobWarsData answer)
    {
        // Until the next war the id tells the player's other devices that this one was collected.
        if (saved.State == EEventState.Collected && string.IsNullOrEmpty(answer.EventId))
            return EEventUpdateResult.SkipUpdate;
        MobWarsLogger.Log($"we are getting a different event id {answer.EventId} than we already have {saved.EventId}");
        // With war 7 saved as Joined and 8 in the answer, 7 is first kept for collecting; once it
        // is Collected, the same answer clears it and brings in 8.
        if (saved.State is not (EEventState.Joined or EEventState.WaitForFinish or EEventState.Finished))
            return EEventUpdateResult.ClearAndUpdate;
        MobWarsLogger.Log("this has sense, player is pending to finish the previous event");
        return EEventUpdateResult.SkipToCollect;
    }

    private static EEventUpdateResult JoinAgain(string why)
    {
        MobWarsLogger.Log(why);
        return EEventUpdateResult.SkipByJoinRetry;
    }
}
