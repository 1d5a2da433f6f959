/*
 * Holds a list of waves with the levels they are meant for. IsInLevelRange tells whether a level
 * belongs to it, and Validate reports empty lists, impossible ranges and unusable wave numbers.
 */
namespace Tumbrix.Battle;

/// <summary>The waves of a range of levels, one after the other and again from the start.</summary>
public sealed class UnitWaveDataCollection : Asset
{
    /// <summary>-1 for no limit.</summary>
    public Vector2 MinMaxLevel = new(-1);
    public UnitWaveData[] Waves = [];

    /// <summary>
    /// Both ends belong to the range, and -1 opens only its own side: (5, -1) takes level 5 and
    /// above, (-1, 4) takes up to level 4.
    /// </summary>
    public bool IsInLevelRange(int level) => (MinMaxLevel.X == -1 || level >= MinMaxLevel.X) && (MinMaxLevel.Y == -1 || level <= MinMaxLevel.Y);

    public override IEnumerable<string> Validate()
    {
        if (Waves.Length == 0)
            yield return "has no Waves";
        // An open upper end is left out, since -1 would look smaller than any real lower end.
        if (MinMaxLevel.Y != -1 && MinMaxLevel.Y < MinMaxLevel.X)
            yield return "holds no level";
        for (int i = 0; i < Waves.Length; i++)
        {
            var wave = Waves[i];
            if (wave.ShotSpeed <= 0)
                yield return $"wave {i}: without a ShotSpeed all its units come at once";
            // Testing the smaller number is enough, as a pair with its larger number first is
            // reported below.
            if (wave.MinMaxWaitTime.X <= 0)
                yield return $"wave {i}: without a pause the next wave has no units";
            if (wave.MinMaxWaveSizeMultiplier.X <= 0)
                yield return $"wave {i}: the size must be above 0";
            if (Reversed(wave.MinMaxWaitTime) || Reversed(wave.MinMaxWaveSizeMultiplier) || Reversed(wave.MinMaxGiants))
                yield return $"wave {i}: a pair starts with its larger number";
        }
    }

    private static bool Reversed(Vector2 pair) => pair.Y < pair.X;
}
