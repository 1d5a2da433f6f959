/*
 * Plays the arrival of gate points on the home screen. Init registers the widget as its own
 * trigger, and while the collector has points to notify TriggerSequence may run: home screen up,
 * meta UI away, token flown in. The track of the base class holds its pin back by the same
 * PointsToNotify, so MarkAsNotified is what sets it moving.
 */
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>What the player brings home from the gates flies into the widget, and only then does his pin move.</summary>
public sealed class SpaceRaceProgressWidget : PiggyRaceProgressWidget, ISequenceTrigger
{
    private static readonly Vector2 s_TokenStart = new(0, -420);

    [Inject]
    private HomeScreenSequenceRunner m_Sequences = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    private IconAmount m_Token = null!;

    public SequenceOrder Order => SequenceOrder.SpaceRaceWidget;
    public bool ShouldTriggerSequence => this is { Alive: true, Active: true } && m_Manager.IsPlayerOnEvent && Collector is { PointsToNotify: > 0 };

    protected override RaceTheme Theme => RaceTheme.Space;

    private IRacePointCollector? Collector => m_Manager.Race?.RacePlayerPointCollector;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.IconAmount(out m_Token, Theme.PointsIcon, "number", 84);
        m_Token.Active = false;
    }

    public override void Init()
    {
        base.Init();
        m_Sequences.AddTriggerSequence(this, until: this);
    }

    public IEnumerator<Wait> TriggerSequence()
    {
        var collector = Collector!;
        yield return Wait.For(Above<HomeScreen>()!.ShowDioramaHomeScreen());
        // The base's own number would stand under it.
        m_Meta.HideMetaUi();
        // The finally also runs when the iterator throws or is disposed half-way, so the meta UI
        // does not stay hidden.
        try
        {
            yield return Wait.For(BringToken(collector.PointsToNotify));
        }
        finally
        {
            m_Token.Active = false;
            m_Meta.ShowMetaUi();
        }
        m_Track.Bounce(0.08f);
        // Must come before the wait: with points pending the track's target is its own height, so
        // IsAtRest would already be true.
        collector.MarkAsNotified();
        yield return Wait.Until(() => !ActiveInTree || m_Track.IsAtRest);
    }

    private IEnumerator<Wait> BringToken(int points)
    {
        m_Token.Label.Value = "+" + IconAmount.Format(points);
        m_Token.Rect.Anchored = s_TokenStart;
        m_Token.Scale = default;
        m_Token.Active = true;
        Sound.Post("raceToken", this);
        yield return m_Token.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.35f);
        // Not awaited, so it shrinks during the flight of equal length.
        m_Token.ScaleTo(0.4f, 0.35f);
        yield return m_Token.AnchorTo(default, 0.35f).Ease(Ease.InBack);
    }
}
