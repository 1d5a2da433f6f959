namespace Tumbrix.Battle;

/// <summary>What one level leaves behind beside its rewards.</summary>
public sealed class GamePlayData
{
    public int KillCount { get; set; }

    /// <summary>Shields of the rival's base, broken in the end sequence.</summary>
    public int ShieldsDestroyed { get; set; }

    public EndGameReason EndGameReason { get; set; }

    public bool ShouldGiveCommitRewards => EndGameReason != EndGameReason.GoHome;
}
