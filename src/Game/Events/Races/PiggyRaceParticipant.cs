using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>One racer: where he is, and where the player saw him last.</summary>
public sealed class PiggyRaceParticipant(SerializedPiggyRaceParticipant saved) : IComparable<PiggyRaceParticipant>
{
    public SerializedPiggyRaceParticipant Saved => saved;
    public bool IsPlayer => saved.IsPlayer;
    public UserProfile? UserProfile => saved.UserProfile;
    public AvatarData Avatar => UserProfile?.AvatarData ?? PlayerProfileManager.GetDefaultAvatar();
    public SerializedProgress CurrentProgress => saved.Progress;

    /// <summary>Who was never seen comes from the start of the ladder.</summary>
    public SerializedProgress PreviousProgress { get; private set; } = saved.Progress.Updated ? saved.Progress.Copy() : new();

    public void MatchPreviousProgressToCurrentProgress()
    {
        CurrentProgress.Updated = true;
        PreviousProgress = CurrentProgress.Copy();
    }

    /// <summary>Who is further is greater. Of two that are level, the one who had the better place keeps it.</summary>
    public int CompareTo(PiggyRaceParticipant? other) =>
        CurrentProgress.CompareTo(other!.CurrentProgress) is not 0 and var order ? order : other.Place.CompareTo(Place);

    private int Place => CurrentProgress.Position > 0 ? CurrentProgress.Position : int.MaxValue;
}

/// <summary>A line of the results.</summary>
public sealed record PiggyRaceParticipantWithPrize(PiggyRaceParticipant Participant, float PrizeShare, RacePot Prize);

/// <summary>Points and places on the ladder of tiers.</summary>
public static class RaceLadder
{
    /// <summary>Points are never taken away: false for none or fewer.</summary>
    public static bool UpdateByBricks(this SerializedProgress progress, PiggyRaceConfiguration config, int points)
    {
        if (points <= 0)
            return false;
        long inTier = (long)progress.SpentBricksInTier + points;
        while (inTier >= config.GetBricksForTier(progress.TierIndex))
            inTier -= config.GetBricksForTier(progress.TierIndex++);
        progress.SpentBricksInTier = (int)inTier;
        progress.TierProgress = inTier / (float)config.GetBricksForTier(progress.TierIndex);
        return true;
    }

    public static int TotalPoints(this SerializedProgress progress, PiggyRaceConfiguration config)
    {
        long points = progress.SpentBricksInTier;
        for (int tier = 0; tier < progress.TierIndex; tier++)
            points += config.GetBricksForTier(tier);
        return (int)Math.Min(points, int.MaxValue);
    }

    /// <summary>In tiers from the start: 2.5 is half way through the third.</summary>
    public static float Height(this SerializedProgress progress) => progress.TierIndex + Math.Clamp(progress.TierProgress, 0, 0.9999f);

    public static SerializedProgress ProgressOf(this PiggyRaceConfiguration config, int points)
    {
        var progress = new SerializedProgress();
        progress.UpdateByBricks(config, points);
        return progress;
    }

    public static SerializedProgress Copy(this SerializedProgress progress) =>
        new()
        {
            Position = progress.Position,
            TierIndex = progress.TierIndex,
            SpentBricksInTier = progress.SpentBricksInTier,
            TierProgress = progress.TierProgress,
        };
}
