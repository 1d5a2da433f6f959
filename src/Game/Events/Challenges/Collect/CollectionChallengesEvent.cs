using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>On some days of the week gates hold a resource, and one challenge after the other pays for it.</summary>
public sealed class CollectionChallengesEvent(
    CollectChallengeData data,
    EventConfiguration config,
    EventSettings settings,
    IDateTimeProvider clock,
    IPlayerStanding standing,
    IPreludeSeasonManager prelude,
    RewardsManager rewards,
    Challenge challenge,
    CollectChallengeUi ui
) : EventManagerBase<CollectChallengeData, EventConfiguration>(data, clock)
{
    private readonly DailyEventManagerBase<CollectChallengeData, EventConfiguration> m_Scheduler = new(data, config, clock);

    public Challenge Challenge => challenge;
    public string CalendarDates => Localization.Compose(Config.GetCalendarDates);

    /// <summary>The player has joined just now, and has not seen the widget yet.</summary>
    public bool NeedsToPresent { get; set; }

    protected override EventConfiguration Config { get; } = config;
    protected override IEventManagerScheduler Scheduler => m_Scheduler;
    protected override bool AutoJoinEvent => true;
    protected override bool AutoAnticipationTime => true;
    protected override bool AutoResetOnEnd => true;

    /// <summary>False when nothing is set up for the day on which the event began.</summary>
    public bool StartChallenge()
    {
        if (settings.GetChallengeSettings(Config.GetEventId(m_Data.StartingTime.DayOfWeek)) is not { } today)
            return false;
        challenge.StartChallenge(today, Config.ForcedSmallChallengesAmount);
        return true;
    }

    /// <summary>Counts all that was brought home, at once, and gives what that earns. Answers each challenge that it went to, with the amount before.</summary>
    public List<(int From, ChallengeStand To)> CollectEverything()
    {
        var counted = new List<(int, ChallengeStand)>();
        while (challenge is { IsRunning: true, CollectedResources: > 0 })
        {
            int from = challenge.CurrentAmount;
            challenge.AddResources(challenge.PendingAmount);
            counted.Add((from, challenge.Stand));
            if (challenge.Stand.IsFull)
                CompleteChallenge();
        }
        return counted;
    }

    public void AddPointsAndTriggerSequence(int points)
    {
        if (!challenge.IsRunning)
            return;
        m_Data.CollectedResources += Math.Max(points, 0);
        ui.TriggerProgressSequence();
    }

    protected override void InitializeEventDataInternal()
    {
        if (IsPlayerOnEvent)
        {
            if (AnticipationTime > TimeSpan.Zero || RemainingTime == TimeSpan.Zero)
                ResetEvent();
            else if (StartChallenge())
                ui.CreateWidget();
        }
        m_Scheduler.UpdateTimes();
    }

    protected override void JoinEvent()
    {
        if (standing.BaseProgressIndex < Config.MinimumDioramaIndex || prelude.IsFeatureEnabled)
            return;
        base.JoinEvent();
        NeedsToPresent = true;
        if (StartChallenge())
            ui.CreateWidget();
    }

    protected override void ResetEvent()
    {
        challenge.FinishChallenge();
        ui.DestroyWidget();
        m_Data.InitFromDefaults();
        base.ResetEvent();
    }

    private void CompleteChallenge()
    {
        rewards.GiveReward(challenge.Reward, EGameLocation.collect_challenge);
        challenge.FinishChallenge();
        StartChallenge();
    }
}
