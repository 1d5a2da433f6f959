using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>Plays a level of the game to its end, without a window, with the scripted player, or with one who holds at one place.</summary>
internal sealed class LevelTrial
{
    private const int GameplayScene = 4;
    private const float Frame = 1 / 60f;

    private readonly Headless m_Run;
    private readonly RoundManager m_Rounds;
    private readonly LevelManager m_Levels;
    private readonly GameplayRewardsManager m_Rewards;
    private readonly MatchMaker m_Matches;
    private readonly ITruePvp m_Pvp;
    private readonly Instantiator m_Core;

    /// <summary>More services replace those of the level's scene.</summary>
    public LevelTrial(Headless run, params Installer[] more)
    {
        m_Run = run;
        var core = m_Core = run.Use(new Trial());
        Scenes.Define(GameplayScene, "Gameplay", SceneNumbers.Core, [new GameplayInstaller(), .. more], b => b.Use<BattleScene>());
        m_Matches = core.Resolve<MatchMaker>();
        m_Pvp = core.Resolve<ITruePvp>();
        m_Rounds = core.Resolve<RoundManager>();
        m_Levels = core.Resolve<LevelManager>();
        m_Rewards = core.Resolve<GameplayRewardsManager>();
        Events = core.Resolve<GameEventsDispatcher>();
        PlayerData = core.Resolve<PlayerData>();
    }

    /// <summary>Is called in each frame of a fight, with its seconds so far.</summary>
    public Action<float>? Watch { get; init; }

    /// <summary>None: that of the rival's base.</summary>
    public EnvironmentSettings? Environment { get; init; }

    public GameEventsDispatcher Events { get; }

    public PlayerData PlayerData { get; }

    public int EarnedCoins => m_Rewards.EarnedCoins;

    /// <summary>From the first sight of the arena to the result.</summary>
    public float Seconds { get; private set; }

    /// <summary>Answers how it ended, and the game seconds of each fight.</summary>
    public (GamePhase End, List<float> Seconds) Play(string[] chunks, int level, float? standsAt = null, float patience = 240)
    {
        PlayerData.Level = level;
        PlayerData.IsFTUE = level == 0;
        // As in the game: after the first level a rival brings his own mobs and champion.
        if (level > 0)
            m_Matches.SetupMatchMaker(m_Pvp, GameMode.Normal);
        var config = new GameplayLevelConfig(
            [.. chunks.Select(name => new Link<Template<LevelDesignChunk>>(name))],
            null,
            Environment,
            canRevive: false,
            canShowPowerUps: true,
            enhanceGates: true,
            resourcesCollection: true,
            supportWinStreak: true,
            null
        );
        m_Rounds.CreateRound(config, level > 0 ? m_Matches.CurrentMatch : null);
        Scenes.Load(GameplayScene);
        var fights = new List<float>();
        float fought = 0;
        bool isFighting = false;
        void Sub(GameSubPhase phase) => isFighting = phase == GameSubPhase.ROUND_PLAY;
        void Won(LevelChunk chunk)
        {
            fights.Add(fought);
            fought = 0;
        }
        bool isNew = false;
        void Begun(LevelChunk chunk) => isNew = true;
        var scripted = standsAt is null ? m_Core.Create<ScriptedPlayer>(m_Core.Root) : null;
        using var play = new Lifetime();
        Events.onStartChunk.Listen(play, Begun);
        Events.onGameSubPhaseChanged.Listen(play, Sub);
        Events.onCompletedChunk.Listen(play, Won);
        for (Seconds = 0; Seconds < patience && Events.CurrentPhase is not (GamePhase.SUCCESS or GamePhase.FAILURE); Seconds += Frame)
        {
            m_Run.Frames(1, Frame);
            if (!isFighting)
                continue;
            fought += Frame;
            Watch?.Invoke(fought);
            if (standsAt is not { } place)
                continue;
            if (isNew)
            {
                m_Run.Release();
                m_Run.Frames(1, Frame);
                m_Run.Press(new(540, 600));
            }
            isNew = false;
            Steer(place);
        }
        scripted?.Destroy();
        var end = Events.CurrentPhase;
        Events.SetPhase(GamePhase.NONE);
        m_Run.Release();
        Scenes.Unload(GameplayScene);
        m_Run.Frames(2, Frame);
        return (end, fights);
    }

    private void Steer(float goal)
    {
        var wheels = m_Levels.CurrentLevel!.PlayerController.Cannon.MovingElement;
        wheels.SetMovement(new(goal - wheels.LocalPosition.X, 0, 0));
    }
}
