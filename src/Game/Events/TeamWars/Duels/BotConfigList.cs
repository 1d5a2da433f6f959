namespace Tumbrix.Events;

/// <summary>Whom the player meets: first an easy rival, then one by weight.</summary>
public sealed class BotConfigList
{
    public int EasyDuels = 3,
        EasyBotIndex;
    public List<WeightedBotConfig> BotConfigs = [];

    /// <param name="round">From 1.</param>
    public int GetBotConfigId(int round)
    {
        if (round <= EasyDuels)
            return EasyBotIndex;
        int draw = Rng.Int(0, BotConfigs.Sum(bot => bot.Weight));
        for (int i = 0; i < BotConfigs.Count; i++)
        {
            draw -= BotConfigs[i].Weight;
            if (draw < 0)
                return i;
        }
        return 0;
    }

    /// <summary>A saved duel may name a bot that this version no longer has.</summary>
    public MobWardBotConfig GetBotConfigById(int id) => BotConfigs[Math.Clamp(id, 0, BotConfigs.Count - 1)].Config;
}

public sealed class WeightedBotConfig
{
    public MobWardBotConfig Config = new();
    public int Weight;
}

public sealed class MobWardBotConfig
{
    /// <summary>In minutes.</summary>
    public float MinTimePerMatch,
        MaxTimePerMatch;

    /// <summary>The first is the chance to win a match; each further one that of another move after it.</summary>
    public List<float> WinChances = [];
    public float WinChanceIncrementOnLose;
}
