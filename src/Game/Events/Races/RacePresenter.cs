using BackendHttp;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Brings the race into the main menu: its track over the base while bricks land, its button, and its result, on the way home or there.</summary>
public sealed class RacePresenter(
    PiggyRaceManager manager,
    HomeScreenSequenceRunner sequences,
    UIFrame frame,
    Instantiator instantiator,
    Lifetime lifetime
) : ISequenceTrigger, IInitialize, ITick, IDisposable
{
    private const float ConstructionScale = 1.6f,
        SecondsForTheLastWord = 1;

    private PiggyRaceProgressWidgetAnimation? m_ConstructionWidget;

    public SequenceOrder Order => SequenceOrder.RaceResult;
    public bool ShouldTriggerSequence => true;

    public void Initialize()
    {
        manager.OnStateChanged.Listen(lifetime, RefreshHomeWidget);
        frame.AddEventForAllScreens(OnScreenEvent.Opening, AddConstructionWidgetIfNeeded);
        frame.AddEventForAllScreens(OnScreenEvent.Closed, RemoveConstructionWidget);
    }

    /// <summary>The race has ended before the player's eyes, or while his computer slept.</summary>
    public void Tick()
    {
        if (manager.ExistNonClaimedReward && sequences.IsQuiet)
            frame.Open(RaceTheme.Of(manager).ResultScreen, new PiggyRaceResultScreenProperties());
    }

    public void Dispose()
    {
        frame.RemoveEventForAllScreens(OnScreenEvent.Opening, AddConstructionWidgetIfNeeded);
        frame.RemoveEventForAllScreens(OnScreenEvent.Closed, RemoveConstructionWidget);
    }

    public IEnumerator<Wait> TriggerSequence()
    {
        manager.SyncRace();
        // The time is up, and the server's word on it is on its way. In game time the frames that load the page count as short ones.
        double patience = Time.Now + SecondsForTheLastWord;
        yield return Wait.Until(() => !manager.IsPlayerOnEvent || manager.RemainingTime > TimeSpan.Zero || Time.Now > patience);
        if (!manager.ExistNonClaimedReward)
            yield break;
        bool isClosed = false;
        var properties = new PiggyRaceResultScreenProperties(BackgroundVisibility.Hide, onScreenClosed: () => isClosed = true);
        frame.Open(RaceTheme.Of(manager).ResultScreen, properties);
        yield return Wait.Until(() => isClosed);
    }

    private void RefreshHomeWidget() => frame.GetScreen<MainMenuScreen>()?.HomeScreen.Below<PiggyRaceHomeScreenWidget>(inactive: true)?.Refresh();

    private void AddConstructionWidgetIfNeeded(UIScreenBase screen)
    {
        if (screen is not IConstructionScreen construction)
            return;
        RemoveConstructionWidget(screen);
        if (manager is not { PiggyRaceType: PiggyRaceType.ORIGINAL, IsPlayerOnEvent: true, RemainingTime.Ticks: > 0 })
            return;
        m_ConstructionWidget = instantiator.Create<PiggyRaceProgressWidgetAnimation>(construction.WidgetsContainer);
        m_ConstructionWidget.Scale = new(ConstructionScale);
    }

    private void RemoveConstructionWidget(UIScreenBase screen)
    {
        if (
            screen is IConstructionScreen construction
            && m_ConstructionWidget.IsAlive()
            && m_ConstructionWidget!.Parent == construction.WidgetsContainer
        )
            m_ConstructionWidget.Destroy();
    }
}
