using Tumbrix.Battle;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>What makes a fight worth playing, in numbers, beside what was played.</summary>
public static class Aims
{
    /// <summary>Of fewer fights in one chunk nothing can be said.</summary>
    private const int FewestFights = 3;

    /// <summary>An aim about levels that were not played is left out.</summary>
    public static IEnumerable<(string What, string Found, string Aim, bool IsMet)> Of(List<LevelResult> all)
    {
        var steered = all.FindAll(level => level is { Style: PlayStyle.Steering, Number: >= 3 });
        var battles = steered.FindAll(level => level.Mode != GameMode.Bonus);
        var fights = battles.SelectMany(level => level.Fights).ToList();
        if (fights.Count > 0)
        {
            float crowded = Share(fights, fight => fight is { EnemyMedian: >= 25, EnemyPeak: >= 60 });
            yield return (
                "red toys alive in a chunk: median, peak",
                $"{Summary.Median(fights, fight => fight.EnemyMedian)}, {Summary.Median(fights, fight => fight.EnemyPeak)}; enough in {crowded:0} %",
                "25 and 60 in 80 %",
                crowded >= 80
            );
            float front = 100f * fights.Sum(fight => fight.LooksWithFrontLine) / fights.Sum(fight => fight.Enemies.Count);
            yield return ("share of the fight with a front line", $"{front:0} %", "50 %", front >= 50);

            float idle = 100 * fights.Average(fight => fight.IdleShare),
                standstill = Summary.Median(fights, fight => fight.Standstill),
                decisions = Summary.Median(fights, fight => fight.Decisions);
            yield return (
                "idle: no tower is hit, no front moves",
                $"{idle:0} %; longest {standstill:0.0} s",
                "at most 15 %, 6 s",
                idle <= 15 && standstill <= 6
            );
            float loss = 100 * fights.Sum(fight => fight.Losses) / Math.Max(fights.Sum(fight => fight.Decisions), 1);
            yield return ("times that another lane becomes the best", $"{decisions:0}; who stays loses {loss:0} %", "4", decisions >= 4);
        }

        if (battles.FindAll(level => level.Number >= 10) is [_, ..] later)
        {
            float median = Summary.Median(later, level => level.OwnPeak),
                large = Share(later, level => level.OwnPeak >= 250);
            yield return (
                "own toys at a level's peak, from level 10",
                $"{median}; 250 in {large:0} %",
                "350; 250 in 90 %",
                median >= 350 && large >= 90
            );
        }
        foreach (var kind in steered.Where(level => level is { Number: >= 10, Mode: GameMode.Boss or GameMode.Bonus }).GroupBy(level => level.Mode))
        {
            int floods = kind.Count(level => level.OwnPeak >= 800);
            yield return ($"  {kind.Key} levels with 800", $"{floods} of {kind.Count()}", "some", floods >= 2);
        }

        if (battles.Count > 0)
        {
            float wins = Share(battles, level => level.IsWon);
            yield return ("wins", $"{wins:0} % of {battles.Count}", "80 to 90 %", wins is >= 80 and <= 90);
            string[] hard =
            [
                .. fights
                    .GroupBy(fight => fight.Chunk)
                    .Where(chunk => chunk.Count() >= FewestFights && Share([.. chunk], fight => fight.IsWon) < 50)
                    .Select(chunk => chunk.Key),
            ];
            yield return ("  chunks won less than half of the time", hard.Length == 0 ? "none" : string.Join(' ', hard), "none", hard.Length == 0);
        }

        if (all.FindAll(level => level is { Style: PlayStyle.Sweeping, Number: >= 15 }) is [_, ..] swept)
        {
            float blind = Share(swept, level => level.IsWon),
                seeing = Share(battles.FindAll(level => level.Number >= 15), level => level.IsWon);
            yield return (
                "sweeping wins, from level 15",
                $"{blind:0} % of {swept.Count}; steering {seeing:0} %",
                "at most 70 %, 20 below steering",
                blind <= 70 && blind <= seeing - 20
            );
        }
        if (all.FindAll(level => level is { Style: PlayStyle.Holding, Number: <= 5 }) is [_, ..] held)
            yield return (
                "holding wins, levels 1 to 5",
                $"{held.Count(level => level.IsWon)} of {held.Count}",
                "all",
                held.TrueForAll(level => level.IsWon)
            );
        if (all.FindAll(level => level is { Style: PlayStyle.Holding, Number: >= 6 }) is [_, ..] lazy)
        {
            float wins = Share(lazy, level => level.IsWon);
            yield return ("holding wins, from level 6", $"{wins:0} % of {lazy.Count}", "at most 35 %", wins <= 35);
        }

        if (battles.FindAll(level => level.Ultimate.Length > 0) is [_, ..] armed)
        {
            var kinds = armed
                .GroupBy(level => level.Ultimate, (name, levels) => (Name: name, Strikes: levels.Sum(level => level.Ultimates)))
                .ToList();
            yield return (
                "ultimates struck",
                string.Join(", ", kinds.Select(kind => $"{kind.Name} {kind.Strikes}")),
                "each one he carries",
                kinds.TrueForAll(kind => kind.Strikes > 0)
            );
            int powerUps = steered.Sum(level => level.PowerUps),
                packs = steered.Sum(level => level.Packs);
            yield return ("power-ups spent, packs opened", $"{powerUps}, {packs}", "some of both", powerUps > 0 && packs > 0);
        }

        if (battles.FindAll(level => level.IsWon) is not [_, ..] won)
            yield break;
        float fitting = Share(won, level => level.Seconds is >= 40 and <= 90),
            longest = fights.Max(fight => fight.Seconds),
            bricks = Summary.Median(won, level => level.Bricks);
        yield return (
            "length of a won level",
            $"{Summary.Median(won, level => level.Seconds):0} s; fitting in {fitting:0} %",
            "40 to 90 s in 80 %",
            fitting >= 80
        );
        yield return ("  the longest fight", $"{longest:0} s", "150 s at most", longest <= 150);
        yield return ("bricks of a won level", $"{bricks}", "700 to 900", bricks is >= 700 and <= 900);
    }

    private static float Share<T>(List<T> items, Func<T, bool> holds) => 100f * items.Count(holds) / Math.Max(items.Count, 1);
}
