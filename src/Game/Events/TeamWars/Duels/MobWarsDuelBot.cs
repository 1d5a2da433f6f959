using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The rival plays match after match as time passes, also while the game is closed.</summary>
public sealed class MobWarsDuelBot(MobWardBotConfig config, MobWarsDataManager data, IDateTimeProvider clock)
{
    // Kept until it is played: drawn in each frame, the shortest length would always be the first to fit.
    private int m_MatchSeconds = DrawSeconds(config);

    public void UpdateBotMatches()
    {
        var until = clock.Now < data.DuelData.DuelEndTime ? clock.Now : data.DuelData.DuelEndTime;
        while ((until - data.BotData.LasUpdateTime).TotalSeconds > m_MatchSeconds)
        {
            PlayMatch();
            m_MatchSeconds = DrawSeconds(config);
        }
    }

    private static int DrawSeconds(MobWardBotConfig config) =>
        Math.Max(1, (int)MathF.Ceiling(Rng.Float(config.MinTimePerMatch, config.MaxTimePerMatch) * 60));

    private void PlayMatch()
    {
        var chances = data.BotData.WinChances;
        int moves = chances.TakeWhile(chance => Rng.Float() < chance).Count();
        data.UpdateBotData(moves, m_MatchSeconds, moves > 0 ? chances : chances.ConvertAll(chance => chance + config.WinChanceIncrementOnLose));
    }
}
