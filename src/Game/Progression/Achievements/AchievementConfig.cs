using System.Globalization;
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

    /// <summary>A season fills a month, and its look changes from year to year.</summary>
    public static string GetSeasonName(int month) =>
        Localization.Compose(() => CultureInfo.GetCultureInfo(Localization.LanguageCode).DateTimeFormat.GetMonthName(Math.Clamp(month, 1, 12)));
}
