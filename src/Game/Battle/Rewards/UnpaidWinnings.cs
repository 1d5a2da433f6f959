using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>
/// A level pays when its scene goes, which a game that is killed on the result screen never sees.
/// So what that screen shows is noted until it is paid, and a start that finds the note pays it.
/// </summary>
public sealed class UnpaidWinnings(
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    ResourcesCollectors collectors,
    GameEventsDispatcher events
) : IInitialize, IDisposable
{
    private const string Key = "UnpaidWinnings"; // no text

    private GamePlayData? m_Level;

    public void Initialize()
    {
        // By then all who count rewards are listening.
        InitialState.OnGameLoaded += Pay;
        events.OnCompletedGame += Forget;
    }

    public void Dispose()
    {
        InitialState.OnGameLoaded -= Pay;
        events.OnCompletedGame -= Forget;
    }

    public void Note(GamePlayData level)
    {
        m_Level = level;
        NoteAgain();
    }

    /// <summary>The winnings have been multiplied.</summary>
    public void NoteAgain()
    {
        if (m_Level is null)
            return;
        PersistenceUtils.SaveData(Key, new Winnings(rewards.MultipliedCoins, bricks.CollectedResources, m_Level, collectors.GetOwedAmounts()));
        Prefs.Save();
    }

    private void Forget(GamePlayData _)
    {
        m_Level = null;
        Prefs.Delete(Key);
    }

    private void Pay()
    {
        if (PersistenceUtils.LoadData<Winnings>(Key) is not { Level: not null, Resources: not null } won)
            return;
        collectors.PayOwedAmounts(won.Resources);
        events.TriggerGameCompleted(won.Level);
        rewards.EarnedCoins = won.Coins;
        bricks.GameplayResources = won.Bricks;
        rewards.CommitRewards();
        rewards.CommitDeadEnemies(won.Level.KillCount);
        rewards.ResetRewards();
    }

    private sealed record Winnings(int Coins, int Bricks, GamePlayData Level, Dictionary<string, int> Resources);
}
