namespace Tumbrix.Events;

/// <summary>How fast the track catches up with the tiers that were reached since the player last looked.</summary>
public sealed class TrackReplay
{
    /// <summary>Times the base speed, by the part of the replay that is done.</summary>
    public Curve UnlockStepSpeedCurve = new([new(0, 1), new(1, 1)]);

    /// <summary>Canvas units a second.</summary>
    public float UnlockStepBaseSpeed = 450;

    public float MaxUnlockAnimationDuration = 5;

    /// <summary>Seconds for each step; together no more than the maximum.</summary>
    public float[] GetDurations(int steps)
    {
        float[] factors = [.. Enumerable.Range(0, steps).Select(i => UnlockStepSpeedCurve.At(i / (float)steps))];
        float[] durations = [.. factors.Select(factor => SeasonRewardStep.Pitch / (factor * UnlockStepBaseSpeed))];
        float total = durations.Sum();
        if (total <= MaxUnlockAnimationDuration)
            return durations;
        float cut = (total - MaxUnlockAnimationDuration) / steps;
        float[] shortened = [.. durations.Zip(factors, (duration, factor) => duration - cut * factor)];
        // Cutting by the curve only adds up where the curve is flat.
        return shortened.Min() > 0 && shortened.Sum() <= MaxUnlockAnimationDuration
            ? shortened
            : [.. durations.Select(duration => duration * MaxUnlockAnimationDuration / total)];
    }
}
