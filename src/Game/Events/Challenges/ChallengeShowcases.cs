/*
 * Shows a challenge widget on a stand with two buttons, whatever the configured weekdays are. The
 * base class owns the widget and the order of a change: destroy the old one, let the subclass
 * restart its challenge, create the new one. The subclasses supply Restart and Advance, the
 * collect one by adding resources and playing the count, the loadout one by forcing completion.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A challenge's widget on any day of the week. One button brings it forward, the other draws a new challenge.</summary>
internal abstract class ChallengeShowcase<TWidget> : Component
    where TWidget : Component, new()
{
    [Inject]
    private IDateTimeProvider m_Clock = null!;

    private Node m_Stand = null!;
    private Button m_Advance = null!,
        m_Another = null!;
    private TWidget? m_Widget;

    protected override void Build(Builder b) =>
        b.Canvas(c =>
            c.Child("Ground", g => g.Fill().Panel("well"))
                .Column(
                    w =>
                        w.Child(out m_Stand, s => s.Size(HomeBanner.FooterSize.X, 220))
                            .Button(out m_Advance, caption: "Advance")
                            .Button(out m_Another, caption: "Another"),
                    gap: 70
                )
        );

    protected override void OnStart()
    {
        // The field is read at the click, not here, so the button serves whichever widget stands
        // there after a change.
        m_Advance.OnClick(() => Advance(m_Widget!));
        m_Another.OnClick(ShowAnother);
        ShowAnother();
    }

    protected abstract void Restart();

    protected abstract void Advance(TWidget widget);

    /// <summary>
    /// Changes the given configuration in place: from hour 0 of the clock's present weekday, for 24
    /// hours. Subclasses call it before they start their event anew.
    /// </summary>
    protected void RunAllOfToday(DailyChallengeConfiguration config)
    {
        config.EventStartDaysOfWeek = [m_Clock.Now.DayOfWeek.ToString()];
        config.EventStartHour = 0;
        config.DurationInHours = 24;
    }

    private void ShowAnother()
    {
        // The old widget goes before the challenge under it is reset, and the new one comes after,
        // because a widget may read the challenge as soon as it is enabled, as
        // CollectChallengeWidget does.
        m_Widget?.Destroy();
        Restart();
        m_Widget = Create<TWidget>(m_Stand);
    }
}

[PlayerShowcase("collect-challenge", "day-14")]
internal sealed class CollectChallengeShowcase : ChallengeShowcase<CollectChallengeWidget>
{
    private const int HaulOfALevel = 80;

    [Inject]
    private CollectionChallengesEvent m_Event = null!;

    [Inject]
    private EventConfiguration m_Config = null!;

    [Inject]
    private CollectChallengeData m_Data = null!;

    private Routine? m_Counting;

    protected override void Restart()
    {
        // Schedule and ids must be set before the event initialises. Ids a, b, c become b, c, a,
        // and as the first showing passes through here too, it begins with b.
        RunAllOfToday(m_Config);
        // Today has the first id, so the kinds take turns.
        m_Config.EventIds = [.. m_Config.EventIds[1..], m_Config.EventIds[0]];
        // Challenge.StartChallenge goes on with a ChallengeData that it finds in the record, so
        // the record is emptied before the event is initialised.
        m_Data.InitFromDefaults();
        m_Event.Initialize();
    }

    protected override void Advance(CollectChallengeWidget widget)
    {
        // A second count during the first would have both drive the same bar and texts.
        if (m_Counting is { IsRunning: true })
            return;
        // Stands for a haul brought home from a level. It has to be added before the routine
        // starts, which shows and counts what it finds there.
        m_Data.CollectedResources += HaulOfALevel;
        m_Counting = widget.Run(widget.ShowChallengesCollection(() => { }));
    }
}

[PlayerShowcase("loadout-challenge", "day-14")]
internal sealed class LoadoutChallengeShowcase : ChallengeShowcase<LoadoutChallengeWidget>
{
    [Inject]
    private LoadoutChallengeManager m_Manager = null!;

    [Inject]
    private ConfigurationProvider<LoadoutChallengeConfiguration> m_Config = null!;

    /// <summary>In the game the decks tell it, once they have shown their new cards.</summary>
    protected override void OnCreate() => m_Manager.OnEquipButtonClicked.Listen(this, m_Manager.CheckEquippedCards);

    protected override void Restart()
    {
        RunAllOfToday(m_Config.Config);
        m_Manager.CHEAT_ClearChallenge();
    }

    protected override void Advance(LoadoutChallengeWidget widget) => Instantiator.New<LoadoutChallengeCheats>().ForceComplete();
}
