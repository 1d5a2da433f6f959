/*
 * Gives simulation tests a fresh static GameController: the constructor resets and fills it,
 * Dispose resets it again, and Spawn, Tick, Life and Bridge work on it in between.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

/// <summary>An empty battlefield, switched on.</summary>
public abstract class BattleTest : IDisposable
{
    /// <summary>
    /// Fifty ticks make a second.
    /// </summary>
    protected const float Step = 0.02f;

    /// <summary>
    /// Stage and Errors already exist here, as property initializers run before the constructor's
    /// body.
    /// </summary>
    protected BattleTest()
    {
        GameController.StartOver();
        GameController.AssignBridge(Stage);
        GameController.AssignWorldPartitioner(new(new(-30, 0, -30), new(30, 0, 65)));
        GameController.Enabled = true;
        WorldLog.Error = Errors.Add;
    }

    protected Stage Stage { get; } = new();

    protected List<string> Errors { get; } = [];

    public void Dispose()
    {
        GameController.StartOver();
        GC.SuppressFinalize(this);
    }

    protected static GenerationalId Spawn(int team, float x = 0, float z = 0, UnitType type = UnitType.NORMAL) =>
        GameController.SpawnUnit(type, team, team, new(x, 0, z), Vector3.UnitZ);

    protected static StageUnit Bridge(GenerationalId id) => (StageUnit)GameController.GetUnit(id.EntityId).Bridge!;

    /// <summary>
    /// Gives -1 for a unit that is gone, which sets it apart from a life of 0.
    /// </summary>
    protected static int Life(GenerationalId id) => GameController.GetAttackable(id)?.CurrentLife ?? -1;

    protected static void Tick(int times = 1)
    {
        for (; times > 0; times--)
            GameController.Tick(Step);
    }
}
