using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Finds the rivals of the next level: a player whom this one attacks, one whom the server proposes, or one made up.</summary>
public sealed class MatchMaker(RivalsGenerator rivalsGenerator, FlowDifficulty difficulty)
{
    public Signal<Match> OnMatchMakerSetup { get; } = new();

    /// <summary>None before the first set-up.</summary>
    public Match? CurrentMatch { get; private set; }

    /// <summary>Null for a mode that isn't played.</summary>
    public static int? RivalsIn(GameMode gameMode) =>
        gameMode switch
        {
            GameMode.Normal or GameMode.Boss or GameMode.AI or GameMode.CastleRaid => 1,
            GameMode.MultiFaction => 2,
            GameMode.Bonus => 0,
            _ => null,
        };

    public void SetupMatchMaker(ITruePvp pvp, GameMode gameMode)
    {
        if (RivalsIn(gameMode) is not { } count)
        {
            Log.Error($"The GameMode {gameMode} isn't being handled");
            return;
        }
        SetMatch(new(gameMode, count == 0 ? null : CreateRivals(pvp, gameMode, count)));
    }

    public void SetMatch(Match match)
    {
        CurrentMatch = match;
        OnMatchMakerSetup.Invoke(match);
    }

    private StarRankDioramaProgressPlayerProfile[] CreateRivals(ITruePvp pvp, GameMode gameMode, int count)
    {
        if (gameMode != GameMode.Normal || !pvp.IsFeatureEnabled)
            return [.. Enumerable.Range(0, count).Select(_ => rivalsGenerator.GetRandomDioramaProgressRival(gameMode))];
        if (pvp.CurrentAttackType is not (TruePvpAttackType.None or TruePvpAttackType.RandomBattle) && pvp.CurrentRival is { } chosen)
            return [chosen];
        return [WithCardsForDifficulty(pvp.PopNextOpponent(() => rivalsGenerator.GetRandomDioramaProgressRival(gameMode)))];
    }

    /// <summary>The server's own players fight with cards as strong as the player's run of luck asks for; real ones keep theirs.</summary>
    private StarRankDioramaProgressPlayerProfile WithCardsForDifficulty(StarRankDioramaProgressPlayerProfile rival)
    {
        if (!difficulty.IsLevelLabelingEnabled || rival.UserProfile.IsPlayer)
            return rival;
        foreach (var card in new[] { rival.GameplayArmoryData.MobCardData, rival.GameplayArmoryData.ChampionCardData })
            if (card is { IsUsable: true })
                card.OverrideLevel(rivalsGenerator.GetServerOpponentCardLevelByOpponentDifficulty(card));
        return rival;
    }
}
