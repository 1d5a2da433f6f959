using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>
/// A level pays when its scene goes, which a game that is killed in the storm or on the result screen never sees.
/// So what the player has won is noted from the moment in which the level is decided until it is paid, and a start that finds the note pays it.
/// </summary>
public sealed class UnpaidWinnings(
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    ResourcesCollectors collectors,
    GameEventsDispatcher events,
    Lifetime lifetime
) : IInitialize, ITick
{
    private const string Key = "UnpaidWinnings"; // no text

    /// <summary>In seconds, while more may come in.</summary>
    private const double Interval = 1;

    private GamePlayData? m_Level;
    private double m_NextNote;

    public void Initialize()
    {
        // By then all who count rewards are listening.
        InitialState.OnGameLoaded.Listen(lifetime, Pay);
        events.OnCompletedGame.Listen(lifetime, Forget);
    }

    public void Note(GamePlayData level)
    {
        m_Level = level;
        NoteAgain();
    }

    public void Tick()
    {
        if (m_Level is not null && Time.Now >= m_NextNote)
            NoteAgain();
    }

    /// <summary>The winnings have grown.</summary>
    public void NoteAgain()
    {
        if (m_Level is null)
            return;
        m_NextNote = Time.Now + Interval;
        PersistenceUtils.SaveData(
            Key,
            new Winnings(rewards.MultipliedCoins, bricks.OwedBricks, m_Level, collectors.GetOwedAmounts(), rewards.IsBonusLevel)
        );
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
        rewards.OnLevelEnd(won.IsBonusLevel);
        rewards.EarnedCoins = won.Coins;
        bricks.GameplayResources = won.Bricks;
        rewards.CommitRewards();
        rewards.CommitDeadEnemies(won.Level.KillCount);
        rewards.ResetRewards();
    }

    private sealed record Winnings(int Coins, int Bricks, GamePlayData Level, Dictionary<string, int> Resources, bool IsBonusLevel);
}
