namespace Tumbrix.Battle;

/// <summary>Tells the publisher how a level went. There is one for each level.</summary>
public interface IGameplayTracking
{
    void OnGameStart(string playerLevel, GameMode gameMode, IReadOnlyList<string> chunkNames, int leagueId, int winStreak);

    /// <summary>Called also when the same chunk begins again.</summary>
    void OnChunkStarted();

    void OnChunkFinished();

    /// <summary>The player has bought another try with a video.</summary>
    void OnRvEgpUsed();

    void OnGameFinished(EndGameReason endGameReason, int score, bool isPlayerReceivingRewards);
}
