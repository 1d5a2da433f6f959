using Tumbrix.Bench.Crowd;
using Tumbrix.Simulation;

namespace Tumbrix.Simulation.Tests;

public sealed class WorldTests : IDisposable
{
    private readonly Stage m_Stage = new();

    public WorldTests()
    {
        GameController.StartOver();
        GameController.AssignBridge(m_Stage);
        GameController.AssignWorldPartitioner(new(new(-30, 0, -30), new(30, 0, 65)));
        GameController.Enabled = true;
    }

    public void Dispose() => GameController.StartOver();

    [Fact]
    public void TwoUnitsInReachUseUpEachOthersStrengthAndDie()
    {
        m_Stage.Kinds[(0, UnitType.NORMAL)] = new StageDefinition().Data(life: 3, strength: 3);
        m_Stage.Kinds[(1, UnitType.NORMAL)] = new StageDefinition().Data(life: 1, strength: 5);
        var ally = GameController.SpawnUnit(UnitType.NORMAL, 0, 0, Vector3.Zero, Vector3.UnitZ);
        var enemy = GameController.SpawnUnit(UnitType.NORMAL, 1, 1, new(0, 0, 0.5f), Vector3.Zero);

        GameController.Tick(0.02f);

        Assert.Null(GameController.GetUnit(ally));
        Assert.Null(GameController.GetUnit(enemy));
        Assert.Equal((0, 2), (GameController.GetUnit(ally.EntityId).DamageToUnits, GameController.GetUnit(enemy.EntityId).DamageToUnits));
        Assert.Equal((0, 0), (GameController.GetUnitCount(0), GameController.GetUnitCount(1)));
    }
}
