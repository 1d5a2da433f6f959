using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Progression;
using Tumbrix.Simulation;
using Tumbrix.UI;

namespace Tumbrix.Bench.Play;

/// <summary>Plays levels of the running game with the scripted player, one after the other and without the menus between them.</summary>
public sealed class LevelPlayer(
    Instantiator instantiator,
    GameEventsDispatcher events,
    LevelProgressionProvider levels,
    LevelManager levelManager,
    MatchMaker matchMaker,
    RoundManager rounds,
    ITruePvp pvp,
    PlayerData player,
    ArmoryManager armory,
    FlowDifficulty difficulty,
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    UIFrame frame
)
{
    /// <summary>Seconds after which a level counts as lost.</summary>
    private const float Patience = 240;

    /// <summary>The fight that goes on, after each look at it.</summary>
    public event Action<LevelResult, FightResult>? Looked;

    public LevelResult Last { get; private set; } = null!;

    /// <summary>The level that comes next, or these chunks in its place; there the enemy's waves can be made larger.</summary>
    public IEnumerator<Wait> Play(PlayStyle style, int seed, string[]? chunks = null, float waves = 1, bool usesPowerUps = true)
    {
        var config = chunks is null
            ? levels.GetCurrentLevelConfig()
            : new([.. chunks.Select(name => new Link<Template<LevelDesignChunk>>($"chunks/{name}"))]);
        if (!player.IsFTUE)
            matchMaker.SetupMatchMaker(pvp, config.LevelGameMode);
        rounds.CreateRound(config, player.IsFTUE ? null : matchMaker.CurrentMatch);
        var result = Last = new(style, seed, player.Level + 1, config.LevelGameMode, waves * difficulty.GetMultiplier());

        var scripted = instantiator.Create<ScriptedPlayer>(instantiator.Root, made =>
        {
            made.Style = style;
            made.UsesPowerUps = usesPowerUps;
        });
        scripted.Looked += (view, choice) =>
        {
            result.Fights[^1].Note(view, choice);
            Looked?.Invoke(result, result.Fights[^1]);
        };
        using var play = new Lifetime();
        events.onStartChunk.Listen(play, Begun);
        events.onCompletedChunk.Listen(play, Won);
        events.onGameSubPhaseChanged.Listen(play, CountUltimates);
        Opponent.OnDamagedByChampion.Listen(play, NoteBlow);
        Scenes.Load(SceneNumbers.Gameplay).Completed += load => Scenes.Active = load.Scene;
        yield return Wait.Until(() => events.CurrentPhase == GamePhase.GAME);

        double start = Time.RealNow;
        yield return Wait.Until(() => events.CurrentPhase != GamePhase.GAME || Time.RealNow > start + Patience);
        result.IsWon = events.CurrentPhase == GamePhase.SUCCESS;
        result.Seconds = (float)(Time.RealNow - start);
        result.Broken = result.IsWon ? 1 : (result.Fights.Count - 1 + result.Fights[^1].Broken) / levelManager.CurrentLevel!.ChunkCount;
        result.Bricks = bricks.CollectedResources;
        result.Coins = rewards.EarnedCoins;
        result.Ultimate = armory.GetSelectedCard(CardType.Ultimate)?.Config.Name ?? "";
        result.PowerUps = scripted.SpentPowerUps;
        scripted.Destroy();
        yield return Wait.For(Leave());

        // Each round of a boss begins the same chunk again.
        void Begun(LevelChunk chunk)
        {
            if (result.Fights is [.., { IsWon: false }])
                return;
            result.Fights.Add(new(Path.GetFileName(chunk.Link.Name!)));
            chunk.LDChunk!.OverrideAverageMultiplier *= waves;
        }

        void Won(LevelChunk chunk) => result.Fights[^1].IsWon = true;

        // What is stormed after the last fight has no life to lose.
        void NoteBlow(ChampionUltimateFillsEvent hit)
        {
            if (hit.TeamId == 0 && result.Fights is [.., { IsWon: false } fight])
                fight.TakenByChampions += hit.Increments;
        }

        void CountUltimates(GameSubPhase phase) => result.Ultimates += phase == GameSubPhase.ULTIMATE ? 1 : 0;
    }

    /// <summary>Takes down the level that is there; what it has won is paid.</summary>
    public IEnumerator<Wait> Leave()
    {
        Scenes.Unload(SceneNumbers.Gameplay);
        yield return Wait.Until(() => Scenes.Find(SceneNumbers.Gameplay) is null);
        frame.TryClose<SuccessScreen>();
        frame.TryClose<LoseScreen>();
        events.SetPhase(GamePhase.NONE);
        yield return Wait.Seconds(1, Clock.Real);
    }
}
