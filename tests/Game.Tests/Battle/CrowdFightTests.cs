/*
 * Lets two crowds fight in a headless run and counts their losses through each crowd's death
 * event. One test checks the sizes and losses of a fight, the other that the pace doesn't hang on
 * the frame rate.
 */
using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class CrowdFightTests : FreshWorld
{
    private static CrowdFight Start(Headless run, Action<CrowdFight> values) => run.Create(new CrowdFight.FightInstaller().Install, values);

    [Fact]
    public void CrowdsMultiplyMeetAndFall()
    {
        using var run = Headless.Start(seed: 5);
        var fight = Start(run, f => f.Size = 600);
        int[] fallen = new int[2];
        // The listeners must be there before the first frames run, or early deaths would be
        // missed.
        foreach (var crowd in fight.AllBelow(new List<CrowdController>()))
            crowd.onUnitDie.Listen(new(), () => fallen[crowd.TeamID]++);
        run.Frames(125);
        // 7 rows of 11 were fired; those that have passed the gates are four.
        Assert.InRange(GameController.GetUnitCount(0), 7 * 11 + 50, 7 * 11 * 4);
        Assert.InRange(GameController.GetUnitCount(1), 25 * 11, 26 * 11 + 1);
        run.Frames(900);
        Assert.True(fallen[0] > 200 && fallen[1] > 200, $"{fallen[0]} of the player's fell, {fallen[1]} of the enemy's");
        // Nothing is asserted after this: taking the fight down passes if no exception comes.
        fight.Destroy();
        run.Frames(2);
    }

    [Fact]
    public void OnASlowMachineCrowdsFightAtTheSamePace()
    {
        Assert.InRange((float)CountFallen(fps: 10) / CountFallen(fps: 50), 0.85f, 1.15f);

        static int CountFallen(int fps)
        {
            using var run = Headless.Start(seed: 5);
            int fallen = 0;
            foreach (var crowd in Start(run, f => f.Size = 1500).AllBelow(new List<CrowdController>()))
                crowd.onUnitDie.Listen(new(), () => fallen++);
            // Both rates cover 20 seconds: 200 frames of 0.1 s against 1000 of 0.02 s.
            run.Frames(20 * fps, 1f / fps);
            return fallen;
        }
    }
}
