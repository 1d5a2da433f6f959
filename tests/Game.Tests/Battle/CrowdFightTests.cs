using Tumbrix.Battle;
using Tumbrix.Simulation;

namespace Tumbrix.Game.Tests.Battle;

public sealed class CrowdFightTests : IDisposable
{
    public CrowdFightTests() => GameController.StartOver();

    public void Dispose() => GameController.StartOver();

    private static CrowdFight Start(Headless run, Action<CrowdFight> values) => run.Create(new CrowdFight.FightInstaller().Install, values);

    [Fact]
    public void CrowdsMultiplyMeetAndThinOut()
    {
        using var run = Headless.Start(seed: 5);
        var fight = Start(run, f => f.Rate = 10);
        run.Frames(150);
        int allies = GameController.GetUnitCount(0), enemies = GameController.GetUnitCount(1);
        // 30 were fired; those that have passed the gate are four.
        Assert.InRange(allies, 60, 120);
        Assert.InRange(enemies, 29 * 4, 30 * 4);
        run.Frames(300);
        Assert.True(GameController.GetUnitCount(0) + GameController.GetUnitCount(1) < 90 * 8 * 0.8f, "nobody fell");
        fight.Destroy();
        run.Frames(2);
    }
}
