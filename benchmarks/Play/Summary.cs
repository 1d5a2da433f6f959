/*
 * Condenses the levels that one chunk played into one printable line of wins, pace, decisions and
 * missed aims. The fight figures come from the first fight of each level, and the list must hold
 * at least one level, since the share of wins divides by its count.
 */
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>What one chunk asks of its player, in a line.</summary>
public static class Summary
{
    public static string Of(string chunk, PlayStyle style, List<LevelResult> levels)
    {
        var fights = levels.ConvertAll(level => level.Fights[0]);
        var won = levels.FindAll(level => level.IsWon);
        int decisions = fights.Sum(fight => fight.Decisions);
        string missed = string.Join(", ", Aims.Missed(style, fights));
        return $"{chunk, -14} {style, -8} won {100 * won.Count / levels.Count, 3} % of {levels.Count, -2} in {Median(won, level => level.Seconds), 3:0} s, "
            + $"idle {100 * fights.Average(fight => fight.IdleShare), 2:0} %, longest {Median(fights, fight => fight.Standstill), 4:0.0} s "
            + $"(at most {fights.Max(fight => fight.Standstill), 4:0.0}), {(float)decisions / fights.Count, 4:0.0} decisions "
            + $"worth {100 * fights.Sum(fight => fight.Losses) / Math.Max(decisions, 1), 2:0} %, own {Median(fights, fight => fight.OwnPeak), 3}, "
            + $"red {Median(fights, fight => fight.EnemyMedian)}/{Median(fights, fight => fight.EnemyPeak)}"
            + (missed.Length > 0 ? $"   missed: {missed}" : "");
    }

    /// <summary>
    /// The upper middle for an even count, so 1, 2, 3, 4 gives 3; an empty list gives 0, as when no
    /// level was won.
    /// </summary>
    public static float Median<T>(List<T> items, Func<T, float> value) => items.Select(value).Order().ElementAtOrDefault(items.Count / 2);
}
