using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Bench.Play;

/// <summary>One player's way through a run of levels, in a game of its own. With a chunk named, he plays that one in place of each.</summary>
/// <param name="Run">Levels that he is taken to have won in a row before each. He then has power-ups only if they are lent to him.</param>
/// <param name="Upgrades">Levels by which his cards are ahead of what he can afford.</param>
public sealed record Campaign(
    PlayStyle Style,
    int Seed,
    int From,
    int To,
    string? Chunk = null,
    float Waves = 1,
    int? Run = null,
    int Upgrades = 0,
    bool IsLentPowerUps = false
)
{
    private const float Frame = 1 / 60f;
    private const int HostScene = -1;

    /// <summary>A bonus level follows each base that is complete.</summary>
    private static readonly int[] s_BonusAfter = [5, 9, 13, 17, 21, 25, 34, 44];

    public List<LevelResult> PlayWithoutWindow()
    {
        using var run = Headless.Start(Seed);
        var results = new List<LevelResult>();
        bool isOver = false;
        Start(results.Add, looked: null, () => isOver = true);
        while (!isOver)
            run.Frames(1, Frame);
        return results;
    }

    /// <summary>Starts the game, and takes it over when its first level stands.</summary>
    public void Start(Action<LevelResult> played, Action<LevelResult, FightResult>? looked, Action over)
    {
        Log.Handler = line =>
        {
            if (line.Kind >= LogKind.Error)
                Console.Error.WriteLine($"{this}: {line.Text}{(line.Kind == LogKind.Exception ? $"\n{line.Stack}" : "")}");
        };
        Device.ForceOffline = true;
        GameStart.Run();
        Scenes.Define(HostScene, "Campaign", build: b => b.Use<Host>(host => host.Script = Script));
        Scenes.Load(HostScene);

        IEnumerator<Wait> Script()
        {
            yield return Wait.For(Play(played, looked));
            over();
        }
    }

    private IEnumerator<Wait> Play(Action<LevelResult> played, Action<LevelResult, FightResult>? looked)
    {
        yield return Wait.Until(() => Scenes.Find(SceneNumbers.Gameplay) is { IsLoaded: true });
        var game = Scenes.Find(SceneNumbers.Core)!.Instantiator;
        yield return Wait.Until(() => game.Resolve<GameEventsDispatcher>().CurrentPhase == GamePhase.GAME);
        var levels = game.New<LevelPlayer>();
        levels.Looked += looked;
        yield return Wait.For(levels.Leave());

        var player = game.Resolve<PlayerData>();
        int frequency = Content.Get<LevelManagerConfig>("levels/levels")!.DefaultLevelDatas!.ExoticLevelFrequency;
        (player.Level, player.ExoticLevel) = (From - 1, (From - 1) / frequency);
        player.IsFTUE = From == 1;
        var audience = game.Resolve<Audience>();
        var regular = game.New<RegularPlayer>();
        for (int level = From; level <= To; level++)
        {
            audience.Meet(player.Level);
            int packs = regular.OpenedPacks;
            string cards = regular.Prepare(player.Level, deck: Seed, Upgrades);
            var difficulty = game.Resolve<FlowDifficulty>();
            if (Run is { } wins)
            {
                difficulty.ConsecutiveWins = wins;
                if (IsLentPowerUps)
                    regular.LendPowerUp(Seed + level);
            }
            yield return Wait.For(levels.Play(Style, Seed, Chunk is null ? null : [Chunk], Waves, usesPowerUps: Run is null || IsLentPowerUps));
            played(levels.Last with { Cards = cards, Packs = regular.OpenedPacks - packs });
            // Who doesn't steer would never get past the first level that asks for it.
            if (Style != PlayStyle.Steering)
                (player.Level, player.ExoticLevel) = (level, level / frequency);
            if (Style != PlayStyle.Steering || Chunk is not null || !s_BonusAfter.Contains(level))
                continue;

            game.Resolve<BonusLevelManager>().BonusLevelFlag = true;
            yield return Wait.For(levels.Play(Style, Seed));
            played(levels.Last with { Cards = cards });
        }
    }

    private sealed class Host : Component
    {
        public Func<IEnumerator<Wait>> Script = null!;

        protected override void OnStart() => Run(Script());
    }
}
