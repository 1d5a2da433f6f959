/*
 * Steers one running piece of music through the sound engine's states and one parameter.
 * Initialize starts it, phase events choose the music state, and Dispose stops it. Two intensities
 * run side by side: a menu value from 0 to 100, which rewards raise and Tick lowers step by step,
 * and a level value from 0 to 3, which picks one of three layers. In a bonus level the first touch
 * starts a clock, and Tick raises the level value by the share of time gone.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Sounds = Tumbrix.Engine.Sound;

namespace Tumbrix.Shell;

/// <summary>One piece of music whose layers follow the game: menu, level, boss and victory, with an intensity that rises and calms down.</summary>
public sealed class MusicManager : IMusicManager, IInitialize, ITick, IDisposable
{
    /// <summary>
    /// A level value of 0 lies below Calm: it plays the same layer, but the next raise from it
    /// leads to Calm and not higher.
    /// </summary>
    private const int Calm = 1,
        Lively = 2,
        Wild = 3;
    private const float WildChance = 0.2f;

    /// <summary>The shares of a bonus level's time after which its music gets livelier.</summary>
    private const float LivelyAfter = 0.33f,
        WildAfter = 0.58f;

    private readonly ConfigurationProvider<IMusicConfiguration, MusicConfiguration, MusicCheatConfiguration> m_Provider;
    private readonly DynamicMusicConfiguration m_Dynamic;
    private readonly RoundManager m_Rounds;
    private readonly ProgressionManager m_Progression;
    private readonly BonusLevelManager m_BonusLevels;
    private float m_MainMenuIntensityProgress,
        m_UntilDecrease;
    private int m_InGameIntensity;
    private Lifetime? m_UntilBonus;

    /// <summary>When the player began to play a bonus level.</summary>
    private double? m_BonusBegan;

    public MusicManager(
        ConfigurationProvider<IMusicConfiguration, MusicConfiguration, MusicCheatConfiguration> provider,
        DynamicMusicConfiguration dynamic,
        GameEventsDispatcher events,
        RoundManager rounds,
        ProgressionManager progression,
        BonusLevelManager bonusLevels,
        PlayerDiorama diorama,
        ArmoryManager armory,
        ChampionsLeagueManager league,
        ISeasonsManager seasons,
        Lifetime lifetime
    )
    {
        m_Provider = provider;
        m_Dynamic = dynamic;
        m_Rounds = rounds;
        m_Progression = progression;
        m_BonusLevels = bonusLevels;
        m_UntilDecrease = dynamic.IntensityDecreaseOverTimeInSeconds;
        events.onGamePhaseChanged.Listen(lifetime, OnPhase);
        events.onGameSubPhaseChanged.Listen(lifetime, OnSubPhase);
        diorama.OnSegmentCompleted.Listen(lifetime, OnSegmentCompleted);
        diorama.OnDioramaCompleted.Listen(lifetime, OnDioramaCompleted);
        armory.OnCardLevelUp.Listen(lifetime, OnCardLevelUp);
        armory.OnCardsCollected.Listen(lifetime, OnCardsCollected);
        armory.OnBlueprintsCollected.Listen(lifetime, OnCardsCollected);
        league.OnRankUp.Listen(lifetime, OnRankUp);
        league.OnPromoted.Listen(lifetime, OnPromoted);
        seasons.OnMissionClaimed.Listen(lifetime, OnMissionClaimed);
    }

    public bool IsFeatureEnabled => m_Provider.Config.IsFeatureEnabled;

    public float MusicMaxVolume => m_Provider.Config.MaxVolume;

    public void Initialize()
    {
        SetState("main_menu");
        Sounds.Post(m_Dynamic.MusicStart);
        if (!m_Progression.IsFTUE)
            return;
        // A new player never sees the menu first.
        SetState("ingame");
        RaiseInGameIntensity();
    }

    /// <summary>Something good happened between the levels.</summary>
    public void AddMenuIntensity(float amount)
    {
        // Clamped at both ends: a gain of 10 at 95 gives 100, and a loss of 5 at 3 gives 0.
        m_MainMenuIntensityProgress = Math.Clamp(m_MainMenuIntensityProgress + amount, 0, 100);
        Sounds.Set("progress_menu", m_MainMenuIntensityProgress);
    }

    public void Tick()
    {
        // Time since the first touch as a share of the level's length: 30 of 60 seconds give 0.5,
        // which is Lively.
        if (m_BonusBegan is { } began)
            BuildUp((float)(Engine.Time.Now - began) / m_BonusLevels.BonusLevelDuration);
        m_UntilDecrease -= Engine.Time.Delta;
        if (m_UntilDecrease > 0)
            return;
        // Starts a full interval anew, so one long frame takes off one step and not several.
        m_UntilDecrease = m_Dynamic.IntensityDecreaseOverTimeInSeconds;
        if (m_MainMenuIntensityProgress > 0)
            AddMenuIntensity(-m_Dynamic.IntensityDecreaseValue);
    }

    // The next start of the game brings its own music.
    public void Dispose()
    {
        // The touch listener has a lifetime of its own, not the constructor's, so it must be ended
        // by hand.
        EndBonus();
        Sounds.Post(m_Dynamic.MusicStop);
    }

    private void OnSegmentCompleted(DioramaBase diorama) => AddMenuIntensity(m_Dynamic.FinishDioramaSegment);

    private void OnDioramaCompleted(DioramaBase diorama) => AddMenuIntensity(m_Dynamic.CompleteDiorama);

    private void OnCardLevelUp(CardData card) => AddMenuIntensity(m_Dynamic.UpgradeCard);

    /// <summary>
    /// Grows with the amount: 5 cards give five times OpenCardPack. Blueprints come through here as
    /// well.
    /// </summary>
    private void OnCardsCollected(int card, int amount) => AddMenuIntensity(m_Dynamic.OpenCardPack * amount);

    private void OnRankUp() => AddMenuIntensity(m_Dynamic.LeaderboardPositionRankUp);

    private void OnPromoted() => AddMenuIntensity(m_Dynamic.LeaderboardLeagueRankUp);

    private void OnMissionClaimed() => AddMenuIntensity(m_Dynamic.CollectMissions);

    private void OnPhase(GamePhase phase)
    {
        // The listener set under MATCHMAKING has to outlast the change to GAME; other phases drop
        // it and the clock. This runs before the switch, so MATCHMAKING clears an old listener
        // before it makes a new one.
        if (phase != GamePhase.GAME)
            EndBonus();
        switch (phase)
        {
            case GamePhase.MAIN_MENU:
                SetState("main_menu");
                // Back to 0, so that the next raise starts from Calm again.
                SetInGameIntensity(0);
                break;
            case GamePhase.SUCCESS:
                SetState("victory");
                break;
            case GamePhase.MATCHMAKING:
                // MatchmakingState sets up the round before it sets this phase, so the mode is
                // that of the level to come. Without a round the mode is null and the music is
                // "ingame".
                var mode = m_Rounds.CurrentRound?.LevelConfig.LevelGameMode;
                SetState(mode is GameMode.CastleRaid or GameMode.Boss ? "boss" : "ingame");
                if (mode == GameMode.Bonus)
                    GameInput.OnInputDown.Listen(m_UntilBonus = new(), BeginBonus);
                break;
        }
    }

    private void OnSubPhase(GameSubPhase phase)
    {
        if (phase == GameSubPhase.ROUND_CELEBRATION)
            SetState("victory");
        else if (phase == GameSubPhase.ROUND_TRANSITION)
            RaiseInGameIntensity();
    }

    private void BeginBonus(Vector3 place)
    {
        // Ends the listening, so later touches do not start the clock again.
        m_UntilBonus?.Dispose();
        m_BonusBegan = Engine.Time.Now;
    }

    private void EndBonus()
    {
        m_UntilBonus?.Dispose();
        m_BonusBegan = null;
    }

    /// <summary>The less time is left of a bonus level, the wilder the music.</summary>
    private void BuildUp(float part)
    {
        int intensity =
            part >= WildAfter ? Wild
            : part >= LivelyAfter ? Lively
            : Calm;
        // Goes up only: a round transition may have set a higher value already, and an equal one
        // need not be sent again each tick.
        if (intensity > m_InGameIntensity)
            SetInGameIntensity(intensity);
    }

    private void RaiseInGameIntensity()
    {
        int next = m_InGameIntensity + 1;
        // From 0 the next value is 1, Calm. From 1 or more it is Wild about one time in five and
        // Lively otherwise, so Wild may also fall back to Lively.
        SetInGameIntensity(
            next <= Calm ? next
            : Rng.Float() <= WildChance ? Wild
            : Lively
        );
    }

    private void SetInGameIntensity(int value)
    {
        m_InGameIntensity = value;
        Sounds.State(
            "progress_ingame",
            value switch
            {
                Wild => "ingame_03",
                Lively => "ingame_02",
                _ => "ingame_01",
            }
        );
    }

    private static void SetState(string state) => Sounds.State("music", state);
}
