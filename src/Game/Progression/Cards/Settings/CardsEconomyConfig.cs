using System.Globalization;
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>
/// What cards cost, from a table that the remote configuration chooses. Its first line holds the copies that each level takes, for all cards;
/// then each card has a line: id, the part of the base that unlocks it, blueprints, and the price of each level.
/// </summary>
public sealed class CardsEconomyConfig : Asset
{
    public List<ConfigByID> Configs = [];

    private readonly Dictionary<int, Line> m_Lines = [];

    /// <summary>Element 0 leads from level 1 to level 2. All cards share it.</summary>
    public IReadOnlyList<int> UpgradeLevelCards { get; private set; } = [];

    public void LoadConfig(string configId)
    {
        var config = Configs.Find(candidate => candidate.Id == configId);
        if (config is null)
        {
            ZorvicLogger.LogError($"Config Id {configId} not defined in game. taking default config");
            config = Configs[0];
        }
        foreach (string problem in Read(Content.Text(config.Config)))
            ZorvicLogger.LogError($"{config.Config}: {problem}");
    }

    public IReadOnlyList<int> GetUpgradeLevelCosts(int cardId) => LineOf(cardId)?.Prices ?? [];

    public int GetUnlockLevel(int cardId) => LineOf(cardId)?.UnlockLevel ?? 0;

    public int GetBlueprints(int cardId) => LineOf(cardId)?.Blueprints ?? 0;

    public override IEnumerable<string> Validate()
    {
        if (Configs.Count == 0)
            yield return "names no table";
        foreach (var config in Configs)
        foreach (string problem in Read(Content.Text(config.Config)))
            yield return $"{config.Config}: {problem}";
    }

    /// <summary>Gives back what is wrong. A line that can't be read is left out, so that one slip doesn't stop the game.</summary>
    internal List<string> Read(string table)
    {
        m_Lines.Clear();
        UpgradeLevelCards = [];
        var problems = new List<string>();
        string[] lines = table.TrimEnd().Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            int[]? numbers = ReadNumbers(lines[i]);
            if (numbers is null || i > 0 && numbers.Length < 3)
                problems.Add($"line {i + 1} is no line of numbers: '{lines[i]}'");
            else if (i == 0)
                UpgradeLevelCards = numbers;
            else
                m_Lines[numbers[0]] = new(numbers[0], numbers[1], numbers[2], numbers[3..]);
        }
        return problems;
    }

    private static int[]? ReadNumbers(string line)
    {
        string[] fields = line.Split(',');
        int[] numbers = new int[fields.Length];
        for (int i = 0; i < fields.Length; i++)
            if (!int.TryParse(fields[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return numbers;
    }

    public bool Has(int cardId) => m_Lines.ContainsKey(cardId);

    private Line? LineOf(int cardId)
    {
        if (m_Lines.TryGetValue(cardId, out var line))
            return line;
        ZorvicLogger.LogError($"Invalid card Id {cardId} returning empty list");
        return null;
    }

    private sealed record Line(int Id, int UnlockLevel, int Blueprints, int[] Prices);
}

public sealed class ConfigByID
{
    public string Id = "";

    /// <summary>The table's file below content.</summary>
    public string Config = "";
}
