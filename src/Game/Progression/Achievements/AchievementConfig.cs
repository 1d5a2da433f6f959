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

    /// <summary>The time of year, and which of its three months it is; winter begins in December.</summary>
    private static string GetSeasonName(int month)
    {
        string[] keys = ["Achievement_Winter", "Achievement_Spring", "Achievement_Summer", "Achievement_Autumn"];
        int sinceDecember = month is >= 1 and <= 12 ? month % 12 : 6;
        return Localization.Compose(() => $"{Localization.GetTranslation(keys[sinceDecember / 3])}\u00A0{sinceDecember % 3 + 1}");
    }
}
