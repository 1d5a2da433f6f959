using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

public sealed class AchievementConfig
{
    public int Id;
    public AchievementVisualSettings AchievementVisualSettings = new();
    public List<RewardDefinition> RewardDefinition = [];
    public TaskSetting TaskSetting = new();

    /// <summary>The target must be reached in one go: less counts as nothing.</summary>
    public bool SingleCommit;
}

public sealed class AchievementVisualSettings
{
    /// <summary>A text in which {0} is the target, or the season.</summary>
    public string NameKey = "";
    public Sprite? BadgeSprite;

    /// <summary>The medal that the player can turn.</summary>
    public string Model = "";

    public string GetName(TaskSetting task) =>
        Localization.GetFormattedTranslation(
            NameKey,
            task.CounterType == CounterType.WinSeason
                ? GetSeasonName(task.SeasonData.Month)
                : NumberAbbreviation.Abbreviate(task.CalculateTargetAmount(1), 1, 10)
        );

    /// <summary>Each of the year's four has three months, and December is the first of winter.</summary>
    public static string GetSeasonName(int month)
    {
        var (titleKey, number) = month switch
        {
            1 or 2 => ("Season_Title3_Line1", month + 1),
            3 or 4 or 5 => ("Season_Title4_Line1", month - 2),
            6 or 7 or 8 => ("Season_Title1_Line1", month - 5),
            9 or 10 or 11 => ("Season_Title2_Line1", month - 8),
            12 => ("Season_Title3_Line1", 1),
            _ => ("Season_Title1_Line1", 1),
        };
        return Localization.Compose(() => $"{Localization.GetTranslation(titleKey)}\n{number}");
    }
}
