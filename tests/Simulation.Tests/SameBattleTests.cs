/*
 * Plays the same seeded battle on a FastCrowd and a PlainCrowd and compares them after every tick.
 * Each crowd has its own Stage and RandomBattle, but the clock, the unit limit and the random
 * source are static and shared, so the two must advance in step. What was heard is compared first,
 * then the state of the units.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

/// <summary>The fast battle and the plain one, written down rule by rule, come to the same end.</summary>
public sealed class SameBattleTests : IDisposable
{
    /// <summary>
    /// Static state outlives a test, so it is reset after each case.
    /// </summary>
    public void Dispose() => GameController.StartOver();

    [Theory]
    [InlineData(0, 30, 150, 0)]
    [InlineData(100, 1, 12, 2500)]
    public void TheSameCallsGiveTheSameBattle(int firstSeed, int battles, int ticks, int crowd)
    {
        int deaths = 0,
            copies = 0,
            hits = 0;
        for (int seed = firstSeed; seed < firstSeed + battles; seed++)
        {
            Vector3 min = new(-15, 0, -10),
                max = new(15, 0, 30);
            Stage fastStage = new(),
                plainStage = new();
            var fast = new RandomBattle(seed, fastStage, new FastCrowd(fastStage, new(min, max)), crowd);
            var plain = new RandomBattle(seed, plainStage, new PlainCrowd(plainStage, min, max), crowd);
            WorldLog.Error = _ => { };
            // Every third seed gets a limit low enough for the cap to act. Seed 100 gets 1500 and
            // starts with 2500 units, so it goes over the limit too.
            GameController.UNITS_LIMIT = seed % 3 == 0 ? 60 : 1500;
            double now = 0;
            MovementController.Clock = () => now;
            for (int tick = 0; tick < ticks; tick++)
            {
                // Matches the step in RandomBattle and is added once for both, so that boosts have
                // the same age in each.
                now += 0.02;
                fast.Advance(tick);
                plain.Advance(tick);
                AssertSame(plain.Heard, fast.Heard, $"seed {seed}, tick {tick}");
                AssertSame([.. plain.State()], [.. fast.State()], $"seed {seed}, tick {tick}");
                deaths += fast.Heard.Count(h => h.Contains("dies"));
                copies += fast.Heard.Count(h => h.Contains("copies"));
                hits += fast.Heard.Count(h => h.Contains("is hit"));
                // Emptied every tick so that the totals above count each line once; the first tick
                // also covers what the constructors wrote.
                fast.Heard.Clear();
                plain.Heard.Clear();
            }
        }
        // A quiet battle would prove nothing.
        Assert.True(deaths > 1000 && copies > 50 && hits > 3000, $"{deaths} deaths, {copies} copies, {hits} hits");
    }

    private static void AssertSame(List<string> expected, List<string> actual, string when)
    {
        // Runs to the end of the longer list, so a missing or extra line counts as a difference.
        // It stops at the first one, because later draws differ once the battles part.
        for (int i = 0; i < Math.Max(expected.Count, actual.Count); i++)
        {
            string e = i < expected.Count ? expected[i] : "nothing",
                a = i < actual.Count ? actual[i] : "nothing";
            if (e != a)
                Assert.Fail($"{when}, line {i}:\nplain: {e}\nfast:  {a}");
        }
    }
}
