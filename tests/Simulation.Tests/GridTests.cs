/*
 * Checks how WorldPartitioner maps positions to cells two metres wide, keeps the order of ids
 * within a cell, and answers bad calls with false or an empty span plus one logged error.
 */
namespace Tumbrix.Simulation.Tests;

public sealed class GridTests : BattleTest
{
    [Fact]
    public void CellsKeepTheOrderOfArrival()
    {
        var grid = new WorldPartitioner(new(-30, 0, -30), new(30, 0, 65));
        Assert.Equal((30, 47), (grid.CellsX, grid.CellsZ));
        for (int id = 1; id <= 4; id++)
            Assert.True(grid.AddAttackable(id, new(0.5f, 0, 0)));
        Assert.True(grid.MoveAttackable(2, new(0.5f, 0, 0), new(1.9f, 0, 0)));
        Assert.True(grid.RemoveAttackable(3, new(0, 0, 0)));
        // Position 0.5 lies in cell 15, as (0.5 + 30) / 2 = 15.25. The move to 1.9 gives 15.95, so
        // id 2 keeps its place, and removing 3 must close the gap without swapping 4 forward.
        Assert.Equal([1, 2, 4], grid.GetAttackablesInCell(15, 15).ToArray());

        Assert.True(grid.MoveAttackable(1, new(0.5f, 0, 0), new(2.1f, 0, 0)));
        Assert.True(grid.MoveAttackable(1, new(2.1f, 0, 0), new(0.5f, 0, 0)));
        Assert.Equal([2, 4, 1], grid.GetAttackablesInCell(15, 15).ToArray());
        Assert.Empty(Errors);

        Assert.False(grid.MoveAttackable(9, new(0, 0, 0), new(5, 0, 0)));
        // (64.5 + 30) / 2 = 47.25 is cell 47, one past the last of the 47 cells, although 64.5 is
        // still below the maximum of 65.
        Assert.False(grid.MoveAttackable(4, new(0, 0, 0), new(0, 0, 64.5f)));
        Assert.Empty(grid.GetAttackablesInCell(-1, 0).ToArray());
        Assert.Equal(3, Errors.Count);
    }

    [Theory]
    [InlineData(-0.5f, 0), InlineData(-1.5f, -1), InlineData(1.9f, 0), InlineData(2.1f, 1)]
    public void TheFirstCellReachesAMetreFurther(float x, int cell)
    {
        // Neither simple rounding of x / 2 fits these rows: the floor would put -0.5 in cell -1,
        // and truncation would put -1.5 in cell 0.
        new WorldPartitioner(default, new(10, 0, 10)).GetCellIndexes(new(x, 0, 0), out int xCell, out _);
        Assert.Equal(cell, xCell);
    }
}
