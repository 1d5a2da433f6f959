using System.Globalization;
using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>One line of the streak's table.</summary>
/// <param name="TotalStepsInTier">The index of the tier's last step.</param>
/// <param name="StreaksToRemove">What a loss takes away here.</param>
public sealed record WinStreakConfig(
    int WinStreak,
    int Tier,
    int TotalStepsInTier,
    int Step,
    int StreaksToRemove,
    GameMode LevelType,
    GameMode LevelTypeFallback
)
{
    public GameMode NextLevel(bool useFallback) => useFallback && LevelType == GameMode.CastleRaid ? LevelTypeFallback : LevelType;
}

/// <summary>Where a streak stands in the table.</summary>
/// <param name="IsMaxTier">It has outgrown the table, and goes round the last tier's rows while <paramref name="Tier"/> rises on.</param>
public sealed record WinStreakPlace(WinStreakConfig Row, IReadOnlyList<WinStreakConfig> RowsOfTier, int Tier, bool IsMaxTier);

/// <summary>Says for each length of a streak which level comes next, and what a loss costs.</summary>
public sealed class WinStreakSettings : Asset
{
    public string ConfigCsv = "";

    private List<WinStreakConfig> Rows => field ??= Parse(Content.Text(ConfigCsv) ?? "");

    public static List<WinStreakConfig> Parse(string table) => [.. table.TrimEnd().Split('\n').Select(ParseRow)];

    public WinStreakPlace GetSettingsForCurrentTier(int streak) => Find(Rows, streak);

    public static WinStreakPlace Find(List<WinStreakConfig> rows, int streak)
    {
        bool isMaxTier = streak >= rows.Count;
        var last = rows[^1];
        int beyond = streak - last.WinStreak - 1,
            length = last.TotalStepsInTier + 1;
        var row = rows[isMaxTier ? rows.Count - length + beyond % length : Math.Max(streak, 0)];
        int tier = isMaxTier ? last.Tier + Math.Max(1, beyond / length) : row.Tier;
        return new(row, [.. rows.Skip(row.WinStreak - row.Step).Take(row.TotalStepsInTier + 1)], tier, isMaxTier);
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var (line, row) in Rows.Index())
        {
            int first = line - row.Step,
                last = first + row.TotalStepsInTier;
            if (row.WinStreak != line)
                yield return $"line {line} must be that of the streak {line}";
            if (row.StreaksToRemove > line)
                yield return $"line {line} takes away more than the player has";
            if (first < 0 || last >= Rows.Count || Rows[first].Tier != row.Tier || Rows[last].Tier != row.Tier)
                yield return $"the steps of line {line} reach beyond its tier";
        }
    }

    private static WinStreakConfig ParseRow(string line)
    {
        int[] cells = Array.ConvertAll(line.Split(','), cell => int.Parse(cell, CultureInfo.InvariantCulture));
        return new(cells[0], cells[1], cells[2], cells[3], cells[4], IntToGameMode(cells[5]), IntToGameMode(cells[6]));
    }

    private static GameMode IntToGameMode(int number)
    {
        GameMode[] modes = [GameMode.Normal, GameMode.MultiFaction, GameMode.Bonus, GameMode.Boss, GameMode.AI, GameMode.CastleRaid];
        if (number >= 0 && number < modes.Length)
            return modes[number];
        Log.Error($"Unknown GameMode: {number} returning Normal");
        return GameMode.Normal;
    }
}
