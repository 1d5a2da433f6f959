using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One story: ordinary levels bring its resource, and the resource pays for its own levels. It has no schedule.</summary>
public sealed class StoryModeEvent(
    StoryModeConfig config,
    StorySettings settings,
    StoryModeEventDataManager data,
    StoryModeEventBackend backend,
    ChampionsLeagueManager league,
    IDateTimeProvider clock,
    GameEventsDispatcher gameEvents,
    RoundManager rounds,
    ResourcesCollectors collectors,
    UIFrame frame,
    Instantiator instantiator,
    Lifetime lifetime
)
{
    private readonly StoryModeChapter[] m_Chapters =
    [
        .. settings.Chapters.Select((chapter, index) => new StoryModeChapter(chapter, data, backend, settings.StoryId, index)),
    ];
    private StoryLevel? m_PlayingLevel;
    private int m_PromisedCost;

    public StorySettings Settings => settings;
    public string StoryId => settings.StoryId;
    public int Resources => data.StoryResources - m_PromisedCost;
    public bool IsActive => league.PlayerLeagueTier >= config.MinLeagueTier;
    public StoryModeChapter DefaultChapter => m_Chapters[0];
    public bool HasDoubleResources => clock.ServerNow <= data.DoubleBoostEndTime;
    public SpawnableResourcesCollector ResourceCollector { get; } = new() { Receiver = settings.StoryId };

    /// <summary>The tier of the last story level that was played since the game started.</summary>
    public int PlayingTierIndex { get; private set; }

    public void Initialize()
    {
        frame.AddEventForScreen<MainMenuScreen>(OnScreenEvent.Created, CreateButton);
        // Until the first round it stands by for what a game that was killed on its result screen still owes.
        ResourceCollector.Init(null, null, () => 0, AddResources);
        collectors.AddResourceCollector(ResourceCollector);
        gameEvents.OnLevelSettled.Listen(lifetime, UpdateLevelState);
        rounds.OnRoundCreated.Listen(lifetime, StopCollecting);
        App.FocusChanged.Listen(lifetime, TrySync);
        Sync();
    }

    public TimeSpan DoubleResourcesRemainingTime() => data.DoubleBoostEndTime - clock.ServerNow;

    public bool HasCompletedLevel() => DefaultChapter.HasCompletedLevel();

    public void Sync() => backend.Sync(StoryId);

    public void AddResources(int amount) => data.AddResources(amount);

    /// <summary>The boost begins anew; what was left of it is not added.</summary>
    public void SetDoubleResources() => data.SetDoubleResources(clock.ServerNow.AddDays(settings.BoosterDurationInDays));

    /// <summary>The price of a level that is about to begin, else 0. Until it does, nothing is spent: the game may be closed before.</summary>
    public void PromiseCost(int cost) => m_PromisedCost = cost;

    /// <summary>The level begins. The caller has seen to it that the player can pay.</summary>
    public void PlayLevel(StoryLevel level, int tier, int cost)
    {
        data.AddResources(-cost);
        level.SetState(ELevelState.Played);
        m_PlayingLevel = level;
        PlayingTierIndex = tier;
    }

    /// <summary>The first carrier of a level decides whether the boost counts in it.</summary>
    public void StartCollecting()
    {
        if (collectors.IsRegistered(ResourceCollector))
            return;
        ResourceCollector.UpdateMultiplier(multiplicative: false, HasDoubleResources ? 2 : 1);
        collectors.AddResourceCollector(ResourceCollector);
    }

    /// <summary>Not before the next round: a chunk may be gone before its level has handed over what was gathered.</summary>
    private void StopCollecting(GameplayRoundConfig nextRound) => collectors.RemoveResourceCollector(ResourceCollector);

    /// <summary>At once: a later start would not know which level it was.</summary>
    private void UpdateLevelState(EndGameReason end)
    {
        if (end == EndGameReason.Success)
            m_PlayingLevel?.SetState(ELevelState.Completed);
        m_PlayingLevel = null;
    }

    private void TrySync(bool focus)
    {
        if (focus)
            Sync();
    }

    private void CreateButton(UIScreenBase screen)
    {
        var home = ((MainMenuScreen)screen).HomeScreen;
        var button = instantiator.Create(settings.Button, home, x => x.Active = false);
        button.Init(this);
        home.AddWidget(button, HomePlace.Story);
    }
}
