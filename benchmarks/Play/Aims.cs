/*
 * Turns the results of played levels into figures, each with its aim and whether it is met. Of
 * judges a whole series, OfRun a single hard run, and both yield their lines one by one and leave
 * the printing to the caller. Single chunks take two steps: InDoubt names those that miss an aim
 * in the series, and the results of playing them again come back to Of as its second list, which
 * alone decides about them. Battles, ByChunk and Share do the sorting and counting for all of
 * this.
 */
using Tumbrix.Battle;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>What makes a fight worth playing, in numbers, beside what was played.</summary>
public static class Aims
{
    /// <summary>Until then a beginner may do as he likes.</summary>
    public const int FirstThatAsks = 6;

    /// <summary>Where somebody who looks wins, who doesn't look must lose.</summary>
    private const int MostSwept = 60,
        MostHeld = 35;

    /// <summary>What no chunk may miss, whatever the others are like.</summary>
    private static readonly (string What, string Aim, Func<List<FightResult>, bool> IsMissed)[] s_OfChunks =
    [
        ("idle", "no chunk above 30 %", fights => fights.Average(fight => fight.IdleShare) > 0.3),
        ("decisions", "no chunk below 2", fights => fights.Average(fight => fight.Decisions) < 2),
        ("wins", "half of the time in each chunk", fights => Share(fights, fight => fight.IsWon) < 50),
    ];

    /// <summary>An aim about levels that were not played is left out.</summary>
    /// <param name="again">What the chunks in doubt were like when they were played again, alone.</param>
    public static IEnumerable<(string What, string Found, string Aim, bool IsMet)> Of(List<LevelResult> all, List<LevelResult> again)
    {
        // Only battles from level 6 on. The aims for the first levels and for the floods further
        // down filter the whole list themselves.
        var battles = Battles(all, PlayStyle.Steering);
        var fights = battles.SelectMany(level => level.Fights).ToList();
        if (fights.Count > 0)
        {
            // The shares are turned into percent here. The loss is taken over all fights together,
            // not as a median: 12 lost in 40 decisions are 30 %. The Max keeps fights without a
            // decision from dividing by zero.
            float idle = 100 * Summary.Median(fights, fight => fight.IdleShare),
                standstill = Summary.Median(fights, fight => fight.Standstill),
                decisions = Summary.Median(fights, fight => fight.Decisions),
                loss = 100 * fights.Sum(fight => fight.Losses) / Math.Max(fights.Sum(fight => fight.Decisions), 1);
            yield return ("idle: no tower is hit, no front moves", $"{idle:0} %", "15 % at most", idle <= 15);
            // Judged by the chunks that were played again, not by the fights of the median above.
            yield return OfChunks("idle");
            yield return ("  the longest standstill of a fight", $"{standstill:0.0} s", "3 s at most", standstill <= 3);
            yield return ("times that another lane becomes the best", $"{decisions:0}; who stays loses {loss:0} %", "4", decisions >= 4);
            yield return OfChunks("decisions");
        }

        // Where no tower lost anything there is nothing to share out, and the division below would
        // fail.
        if (fights.Sum(fight => fight.Taken) is > 0 and var taken)
        {
            float byChampions = 100 * fights.Sum(fight => fight.TakenByChampions) / taken,
                many = Share(fights, fight => fight.ChampionsPeak >= 3);
            yield return (
                "what champions take of the towers",
                $"{byChampions:0} %; three at once in {many:0} %",
                "a third; in a fifth of the fights",
                byChampions <= 33 && many <= 20
            );
        }

        // Least and most share of wins in percent. A least of 0 means that only the upper limit
        // counts, which also picks the wording of the aim.
        foreach (
            var (style, least, most) in new[] { (PlayStyle.Steering, 80, 90), (PlayStyle.Sweeping, 0, MostSwept), (PlayStyle.Holding, 0, MostHeld) }
        )
        {
            // The pattern matches a list with at least one entry, so a style without battles gets
            // no line instead of 0 %.
            if (Battles(all, style) is not [_, ..] levels)
                continue;
            float wins = Share(levels, level => level.IsWon);
            string aim = least > 0 ? $"{least} to {most} %" : $"{most} % at most";
            yield return ($"{style} wins", $"{wins:0} % of {levels.Count}", aim, wins >= least && wins <= most);
            if (style == PlayStyle.Steering)
                yield return OfChunks("wins");
        }

        // The share is how much of that style's fighting time Steering may need: if Holding takes
        // 100 s on average, Steering must be done in 80, and in 67 against Pressing.
        foreach (var (style, share, aim) in new[] { (PlayStyle.Holding, 0.8f, "by a fifth"), (PlayStyle.Pressing, 0.67f, "by a third") })
        {
            if (all.FindAll(level => level.Style == style && level.Number < FirstThatAsks) is not [_, ..] held)
                continue;
            int won = held.Count(level => level.IsWon);
            yield return ($"{style} wins, levels 1 to 5", $"{won} of {held.Count}", "all", won == held.Count);
            // Bonus levels don't count for Steering's time. Without any steered level the
            // comparison is left out, but the wins above still stand.
            if (all.FindAll(level => level is { Style: PlayStyle.Steering, Mode: not GameMode.Bonus, Number: < FirstThatAsks }) is [_, ..] steered)
            {
                float slow = held.Average(level => level.FightSeconds),
                    quick = steered.Average(level => level.FightSeconds);
                yield return ("  Steering is quicker", $"{quick:0} s, not {slow:0}", aim, quick <= share * slow);
            }
        }

        if (battles.FindAll(level => !level.IsWon) is [_, ..] lost)
            yield return OfLost(lost);

        // Two conditions at once: half of the levels must reach 350 toys, and nine in ten at least
        // 250.
        if (battles.Count > 0)
        {
            float median = Summary.Median(battles, level => level.OwnPeak),
                large = Share(battles, level => level.OwnPeak >= 250);
            yield return ("own toys at a level's peak", $"{median}; 250 in {large:0} %", "350; 250 in 90 %", median >= 350 && large >= 90);
        }
        foreach (
            var kind in all.Where(level => level is { Style: PlayStyle.Steering, Number: >= 10, Mode: GameMode.Boss or GameMode.Bonus })
                .GroupBy(level => level.Mode)
        )
        {
            // The "some" of the aim means two levels or more, counted for boss and bonus levels
            // apart. A kind that was not played has no group and so no line.
            int floods = kind.Count(level => level.OwnPeak >= 800);
            yield return ($"  {kind.Key} levels with 800", $"{floods} of {kind.Count()}", "some", floods >= 2);
        }
        if (fights.Count > 0)
        {
            // A fight counts only if it is crowded both in the middle and at its peak: a median of
            // 30 with a peak of 50 does not.
            float crowded = Share(fights, fight => fight is { EnemyMedian: >= 25, EnemyPeak: >= 60 });
            yield return (
                "red toys alive in a chunk: median, peak",
                $"{Summary.Median(fights, fight => fight.EnemyMedian)}, {Summary.Median(fights, fight => fight.EnemyPeak)}; enough in {crowded:0} %",
                "25 and 60 in 80 %",
                crowded >= 80
            );
            // Sums up over all fights before dividing, so a long fight weighs more than a short
            // one.
            float front = 100f * fights.Sum(fight => fight.LooksWithFrontLine) / fights.Sum(fight => fight.Enemies.Count);
            yield return ("share of the fight with a front line", $"{front:0} %", "50 %", front >= 50);
        }

        // The power-ups and packs below are summed over all battles, but they are reported only if
        // some level had an ultimate.
        if (battles.FindAll(level => level.Ultimate.Length > 0) is [_, ..] armed)
        {
            var kinds = armed
                .GroupBy(level => level.Ultimate, (name, levels) => (Name: name, Strikes: levels.Sum(level => level.Ultimates)))
                .ToList();
            // Strikes are summed by name, so one kind that was never struck misses the aim,
            // however often the others were.
            yield return (
                "ultimates struck",
                string.Join(", ", kinds.Select(kind => $"{kind.Name} {kind.Strikes}")),
                "each one he carries",
                kinds.TrueForAll(kind => kind.Strikes > 0)
            );
            int powerUps = battles.Sum(level => level.PowerUps),
                packs = battles.Sum(level => level.Packs);
            yield return ("power-ups spent, packs opened", $"{powerUps}, {packs}", "some of both", powerUps > 0 && packs > 0);
        }

        // Without a victory the list ends here, so a figure that doesn't need one belongs above
        // this line.
        if (battles.FindAll(level => level.IsWon) is not [_, ..] victories)
            yield break;
        // Length and bricks are those of won levels, but the longest fight is sought in the lost
        // ones too.
        float fitting = Share(victories, level => level.Seconds is >= 40 and <= 90),
            longest = fights.Max(fight => fight.Seconds),
            bricks = Summary.Median(victories, level => level.Bricks);
        yield return (
            "length of a won level",
            $"{Summary.Median(victories, level => level.Seconds):0} s; fitting in {fitting:0} %",
            "40 to 90 s in 80 %",
            fitting >= 80
        );
        yield return ("  the longest fight", $"{longest:0} s", "150 s at most", longest <= 150);
        yield return ("bricks of a won level", $"{bricks}", "700 to 900", bricks is >= 700 and <= 900);

        (string, string, string, bool) OfChunks(string what)
        {
            // The name must be one of the table, as nothing catches a name that isn't found.
            var (_, aim, isMissed) = Array.Find(s_OfChunks, one => one.What == what);
            // A chunk is judged by all its fights in the second list. If that list is empty, no
            // chunk misses and the answer is "held".
            string[] missed = [.. ByChunk(Battles(again, PlayStyle.Steering)).Where(chunk => isMissed(chunk.Value)).Select(chunk => chunk.Key)];
            return ("  in single chunks", missed.Length == 0 ? "held" : string.Join(' ', missed), aim, missed.Length == 0);
        }
    }

    /// <summary>What a hard level is like for somebody who steers: a contest.</summary>
    public static IEnumerable<(string What, string Found, string Aim, bool IsMet)> OfRun(List<LevelResult> all)
    {
        // Unlike above, a run without any battle still gets its line: 0 % of 0, which misses the
        // aim.
        var battles = Battles(all, PlayStyle.Steering);
        float wins = Share(battles, level => level.IsWon);
        yield return ("Steering wins", $"{wins:0} % of {battles.Count}", "40 to 60 %", wins is >= 40 and <= 60);
        if (battles.FindAll(level => !level.IsWon) is [_, ..] lost)
            yield return OfLost(lost);
    }

    /// <summary>
    /// Expects at least one lost level, which both callers check. Time and towers must both
    /// suffice: 45 s with 30 % of the towers is a miss.
    /// </summary>
    private static (string, string, string, bool) OfLost(List<LevelResult> lost)
    {
        float seconds = Summary.Median(lost, level => level.Seconds),
            broken = 100 * Summary.Median(lost, level => level.Broken);
        return ("a lost level", $"{seconds:0} s, {broken:0} % of the towers", "40 s and a third", seconds >= 40 && broken >= 33);
    }

    /// <summary>Chunks that miss an aim, each with the level at which it was met. Few fights may say so by chance: they must be played again.</summary>
    public static IEnumerable<(string Chunk, int Level)> InDoubt(List<LevelResult> all)
    {
        var battles = Battles(all, PlayStyle.Steering);
        // The level is the median of those in which the chunk came up, cut to a whole number. A
        // level counts once, even if it had the chunk twice.
        return ByChunk(battles)
            .Where(chunk => Missed(chunk.Value).Any())
            .Select(chunk =>
                (
                    chunk.Key,
                    (int)Summary.Median(battles.FindAll(level => level.Fights.Exists(fight => fight.Chunk == chunk.Key)), level => level.Number)
                )
            );
    }

    /// <summary>The names of the figures in which a chunk that is played alone falls short.</summary>
    public static IEnumerable<string> Missed(PlayStyle style, List<FightResult> fights) =>
        style switch
        {
            PlayStyle.Steering => Missed(fights),
            _ => Share(fights, fight => fight.IsWon) > (style == PlayStyle.Sweeping ? MostSwept : MostHeld) ? ["wins"] : [],
        };

    /// <summary>
    /// Gives the names in the order of the table. The fights should be those of one chunk, as the
    /// checks take averages over them.
    /// </summary>
    private static IEnumerable<string> Missed(List<FightResult> fights) => s_OfChunks.Where(aim => aim.IsMissed(fights)).Select(aim => aim.What);

    /// <summary>
    /// The bonus levels and those below 6 drop out here, so they have no say in what is built on
    /// this.
    /// </summary>
    private static List<LevelResult> Battles(List<LevelResult> all, PlayStyle style) =>
        all.FindAll(level => level.Style == style && level.Mode != GameMode.Bonus && level.Number >= FirstThatAsks);

    /// <summary>
    /// Gathers the fights of a chunk from all the levels, whatever their number, so a chunk met in
    /// three levels is judged by all three together.
    /// </summary>
    private static Dictionary<string, List<FightResult>> ByChunk(List<LevelResult> levels) =>
        levels.SelectMany(level => level.Fights).GroupBy(fight => fight.Chunk).ToDictionary(chunk => chunk.Key, chunk => chunk.ToList());

    /// <summary>
    /// In percent: 1 of 3 gives 33.3. An empty list gives 0 rather than no number, so a caller must
    /// tell "none played" from "none held" itself.
    /// </summary>
    private static float Share<T>(List<T> items, Func<T, bool> holds) => 100f * items.Count(holds) / Math.Max(items.Count, 1);
}
