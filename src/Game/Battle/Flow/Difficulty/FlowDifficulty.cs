namespace Tumbrix.Battle;

/// <summary>The game hardens while the player wins, with a spike every few levels, and falls back when he loses.</summary>
public sealed class FlowDifficulty(IRemoteConfig remote)
{
    private const string ConsecutiveWinsKey = "FlowDifficultyConsecutiveWins";

    private DifficultyLabel m_LastPlayedLevelDifficultyLabel;

    public int ConsecutiveWins
    {
        get => Prefs.Int(ConsecutiveWinsKey);
        set => Prefs.Set(ConsecutiveWinsKey, value);
    }

    public bool IsLevelLabelingEnabled => Config.IsLevelLabelingEnabled;

    private FlowDifficultyConfig Config => remote.Get<FlowDifficultyConfig>();

    public static int CalculateFlowStep(int consecutiveWins, int winsPerStep) => winsPerStep <= 0 ? 0 : (consecutiveWins + 1) / winsPerStep;

    /// <summary>After any level, before its result decides about the next one.</summary>
    public void KeepLabel() => m_LastPlayedLevelDifficultyLabel = GetDifficultyLabel(isGetLastPlayedLevel: false);

    /// <summary>Not for levels that were left with the home button.</summary>
    public void OnLevelEnded(int levelIndex, bool isSuccess, bool isBonusLevel)
    {
        if (isBonusLevel)
            return;
        var config = Config;
        if (levelIndex + 1 < config.MinimumLevel)
            ConsecutiveWins = 0;
        else if (isSuccess)
            ConsecutiveWins++;
        else if (config.StepsLostAfterDefeat <= 0)
            ConsecutiveWins = 0;
        else
            ConsecutiveWins = Math.Max(
                0,
                config.WinsPerStep * (CalculateFlowStep(ConsecutiveWins, config.WinsPerStep) - config.StepsLostAfterDefeat)
            );
    }

    /// <summary>How much stronger the enemy's waves are.</summary>
    public float GetMultiplier()
    {
        var config = Config;
        float perStep =
            config.IsLevelLabelingEnabled
                ? GetDifficultyLabel(false) switch
                {
                    DifficultyLabel.SuperHard => config.SuperHardMultiplier,
                    DifficultyLabel.Hard => config.HardMultiplier,
                    _ => config.NormalMultiplier,
                }
            : IsEvery(config.WinsPerStep) ? config.HardMultiplier
            : config.NormalMultiplier;
        return perStep * CalculateFlowStep(ConsecutiveWins, config.WinsPerStep) + 1;
    }

    /// <summary>How hard the coming level is, or the one that was played last.</summary>
    public DifficultyLabel GetDifficultyLabel(bool isGetLastPlayedLevel)
    {
        var config = Config;
        if (!config.IsLevelLabelingEnabled)
            return DifficultyLabel.None;
        if (isGetLastPlayedLevel)
            return m_LastPlayedLevelDifficultyLabel;
        return IsEvery(config.SuperHardWinsPerStep) ? DifficultyLabel.SuperHard
            : IsEvery(config.HardWinsPerStep) ? DifficultyLabel.Hard
            : DifficultyLabel.Normal;
    }

    /// <summary>Added to the level of the player's card when a rival's is made.</summary>
    public (int Min, int Max) GetOpponentCardLevelOffsets()
    {
        var c = Config;
        var label = GetDifficultyLabel(false);
        var (min, max, minCap, maxCap) = label switch
        {
            DifficultyLabel.SuperHard => (
                c.OpponentCardLevelSuperHardMin,
                c.OpponentCardLevelSuperHardMax,
                c.CapForOpponentCardLevelSuperHardMin,
                c.CapForOpponentCardLevelSuperHardMax
            ),
            DifficultyLabel.Hard => (
                c.OpponentCardLevelHardMin,
                c.OpponentCardLevelHardMax,
                c.CapForOpponentCardLevelHardMin,
                c.CapForOpponentCardLevelHardMax
            ),
            DifficultyLabel.Normal => (
                c.OpponentCardLevelNormalMin,
                c.OpponentCardLevelNormalMax,
                c.CapForOpponentCardLevelNormalMin,
                c.CapForOpponentCardLevelNormalMax
            ),
            _ => (c.OpponentCardLevelNormalMin, c.OpponentCardLevelNormalMax, int.MaxValue, int.MaxValue),
        };
        int run = Num.RoundAway(c.OpponentCardLevelMultiplier * CalculateFlowStep(ConsecutiveWins, c.WinsPerStep) + c.OpponentCardLevelOffset);
        return (Math.Min(min + run, minCap), Math.Min(max + run, maxCap));
    }

    /// <summary>The coming level is one of every so many.</summary>
    private bool IsEvery(int wins) => wins != 0 && (ConsecutiveWins + 1) % wins == 0;
}
