/*
 * Turns a building's comma-separated table into the jobs of its levels. LoadDefinitions picks a
 * table, LoadTable parses it into rows of numbers, and Fill hands the finished lists to the
 * config, where row 0 belongs to level 1. The base Fill splits each row into upgrade cells and job
 * cells, and the loaders for the single buildings say how their job cells are read. Loading throws
 * on a cell that is no number, while Validate reports the same trouble as text.
 */
using System.Globalization;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

using Cost = JobCostDefinition.EType;
using Gain = JobRewardDefinition.EType;

/// <summary>Reads a building's table: a line for each level, no header. The columns are explained in content/city/README.md.</summary>
public abstract class BuildingsLevelConfigLoader
{
    /// <summary>
    /// ReadUpgrade takes cells 0 to 6; a job's cells begin behind them.
    /// </summary>
    private const int UpgradeCells = 7;

    /// <summary>One table for each balance that the remote record may choose.</summary>
    public List<string> LevelDefinitions = [];

    /// <summary>
    /// The length that Validate demands of a row. It must agree with what the loader's own reading
    /// takes, or good tables are reported and short ones pass.
    /// </summary>
    protected abstract int Cells { get; }

    /// <summary>
    /// An index beyond the list takes the nearest table: with two tables, 5 reads the second. The
    /// list must hold at least one, since Clamp throws when its upper bound is below the lower.
    /// </summary>
    public void LoadDefinitions(BuildingConfig config, int configIndex) =>
        LoadTable(config, Content.Text(LevelDefinitions[Math.Clamp(configIndex, 0, LevelDefinitions.Count - 1)])!);

    /// <summary>
    /// The invariant culture keeps the point as decimal sign, whatever the language of the device.
    /// </summary>
    public void LoadTable(BuildingConfig config, string table) =>
        Fill(config, [.. Lines(table).Select(line => line.Select(cell => float.Parse(cell, CultureInfo.InvariantCulture)).ToArray())]);

    public IEnumerable<string> Validate(int maxLevel)
    {
        if (LevelDefinitions.Count == 0)
            yield return "has no table";
        foreach (string name in LevelDefinitions)
        {
            var lines = Lines(Content.Text(name) ?? "").ToList();
            if (lines.Count < maxLevel)
                yield return $"{name} ends before level {maxLevel}";
            // Finds only the first bad line of each table; its index counts from 0, the message
            // from 1.
            int bad = lines.FindIndex(line => line.Length != Cells || !line.All(cell => float.TryParse(cell, CultureInfo.InvariantCulture, out _)));
            if (bad >= 0)
                yield return $"{name}, line {bad + 1}: {Cells} numbers are needed";
        }
    }

    /// <summary>
    /// The slice starts again at 0, so ReadJob counts its cells without regard to the upgrade.
    /// </summary>
    protected virtual void Fill(BuildingConfig config, List<float[]> rows) =>
        config.Init(rows.ConvertAll(row => ReadJob(row[UpgradeCells..])), rows.ConvertAll(ReadUpgrade));

    /// <summary>
    /// Reached only through the base Fill: a loader that keeps that Fill has to override this.
    /// </summary>
    protected virtual JobConfig ReadJob(float[] cells) => throw new NotSupportedException();

    protected static JobConfig ReadUpgrade(float[] c) =>
        new(
            [new(Cost.Xp, Num.Round(c[0])), new(Cost.Coins, Num.Round(c[1])), new(Cost.TownHallLevel, Num.Round(c[2]))],
            Seconds(c[3]),
            Seconds(c[4]),
            [Reward("rewards/stars", c[5]), new(Gain.TownHallXp, Num.Round(c[6]))],
            JobConfig.JobTrackingTypeUpgrade
        );

    /// <summary>After its costs every production has the same cells: time, acceleration, stars, experience, product.</summary>
    protected static JobConfig Production(JobCostDefinition[] costs, float[] c, string product) =>
        new(
            costs,
            Seconds(c[0]),
            Seconds(c[1]),
            [Reward("rewards/stars", c[2]), new(Gain.Xp, Num.Round(c[3])), Reward(product, c[4])],
            JobConfig.JobTrackingTypeJob
        );

    private static JobRewardDefinition Reward(string type, float amount) =>
        new(Gain.Reward, Num.Round(amount), new(Content.Get<RewardTypeDefinition>(type), Num.Round(amount)));

    /// <summary>
    /// The table gives minutes, and the fraction of a second is cut off: 1.5 becomes 90, 0.01
    /// becomes 0.
    /// </summary>
    private static int Seconds(float minutes) => (int)(minutes * 60);

    /// <summary>
    /// TrimEnd keeps a line break at the end from counting as one more level. An empty line in the
    /// middle stays and fails to parse.
    /// </summary>
    private static IEnumerable<string[]> Lines(string table) => table.TrimEnd().Split('\n').Select(line => line.Split(','));
}

public sealed class TownHallLoader : BuildingsLevelConfigLoader
{
    protected override int Cells => 8;

    /// <summary>
    /// The first cell is what the pile holds and the upgrade follows, so 1 + 7 cells. There is no
    /// job, and the config must be a ResourcesBuildingConfig or the cast throws.
    /// </summary>
    protected override void Fill(BuildingConfig config, List<float[]> rows) =>
        ((ResourcesBuildingConfig)config).Init(rows.ConvertAll(row => Num.Round(row[0])), rows.ConvertAll(row => ReadUpgrade(row[1..])));
}

public sealed class BarracksLoader : BuildingsLevelConfigLoader
{
    protected override int Cells => 14;

    /// <summary>
    /// Two costs come before the five common production cells: 7 + 2 + 5 makes 14. With a single
    /// cost it would be 13.
    /// </summary>
    protected override JobConfig ReadJob(float[] c) =>
        Production([new(Cost.Resources, Num.Round(c[0])), new(Cost.Cards, Num.Round(c[1]))], c[2..], "rewards/coins");
}

public sealed class DefenseLoader : BuildingsLevelConfigLoader
{
    protected override int Cells => 13;

    protected override JobConfig ReadJob(float[] c) => Production([new(Cost.Resources, Num.Round(c[0]))], c[1..], "rewards/shields");
}

public sealed class ExpeditionsLoader : BuildingsLevelConfigLoader
{
    protected override int Cells => 13;

    protected override JobConfig ReadJob(float[] c) => Production([new(Cost.Resources, Num.Round(c[0]))], c[1..], "rewards/coins");
}
