/*
 * Runs the timed end of a level: Open resets the screen and starts Play, which shows the banner,
 * counts down and then calls OnSequenceEnds. Meanwhile brick events only add to
 * m_ResourcesToUpdate, and OnUpdate hands the sum to the collector once a frame and redraws the
 * bar. Hide is a separate step for the caller: it turns the screen off after half a second.
 * OnDisable ends the subscription that Open made.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Over the storm on the enemy's base: the victory, the seconds left, and the bar that the bricks fill.</summary>
public sealed class EndLevelSequenceScreen : Component
{
    private const int Seconds = 5;

    [Inject] private EndLevelSequenceRewardsCollector m_Collector = null!;
    [Inject] private GameplayCollectedBricks m_Bricks = null!;
    [Inject] private Progression.ProgressionManager m_Progression = null!;

    private readonly List<Node> m_Marks = [];
    private EndLevelSequenceProperties m_Properties = null!;
    private Text m_Banner = null!, m_Countdown = null!;
    private Node m_Bar = null!;
    private Panel m_Fill = null!;
    private int m_ResourcesToUpdate;

    protected override void Build(Builder b) => b.Fill()
        .Text(out m_Banner, "hero", t => t.Value = Localization.GetTranslation("Battle_Victory"), size: new(1000, 170), at: new(0, -330), pin: Align.Top)
        .Text(out m_Countdown, "hero", size: new(400, 170), at: new(0, -480), pin: Align.Top)
        .Child(out m_Bar, c => c.Size(760, 56).Pin(Align.Top).At(0, -250).Panel("bar", p => p.Radius = 28).Child("In", y => y.Fill(8).Panel(out m_Fill, "bar-fill")));

    public void Open(EndLevelSequenceProperties properties)
    {
        m_Properties = properties;
        // Bricks left waiting from an earlier showing must not count in this one.
        m_ResourcesToUpdate = 0;
        m_Countdown.Value = "";
        m_Banner.Scale = default;
        Active = true;
        // A new player has enough to look at.
        m_Bar.Active = !m_Progression.IsFTUE && m_Collector.Rewards.Count > 0;
        ShowRewards();
        m_Bricks.OnResourceCollected += OnResourceCollected;
        Run(Play());
    }

    public void Hide(Action done) => Run(Leave(done));

    protected override void OnDisable() => m_Bricks.OnResourceCollected -= OnResourceCollected;

    protected override void OnUpdate()
    {
        // While IsFTUE holds, the amount just waits and the collector is not moved on.
        if (m_ResourcesToUpdate == 0 || m_Progression.IsFTUE) return;
        bool isFull = m_Collector.UpdateProgress(m_ResourcesToUpdate);
        m_ResourcesToUpdate = 0;
        m_Fill.Fill = m_Collector.Progress;
        if (!isFull) return;
        m_Bar.PunchScale(new(0.1f), 0.3f, 1);
        ShowRewards();
        var strengths = m_Properties.BarStrengthMultiplierPerBar;
        // Past the end of the array the last strength goes on being used. The rate is the inverse
        // of the strength: 2 gives 0.5. The floor of 0.01 prevents a division by zero and keeps
        // the rate at 100 or less.
        if (strengths.Length > 0) m_Bricks.SetGameplayRateCollectionMultiplier(1 / MathF.Max(strengths[Math.Min(m_Collector.FilledBars, strengths.Length - 1)], 0.01f));
    }

    private void OnResourceCollected(ResourceCollectionData data)
    {
        if (m_Collector.Rewards.Count > 0) m_ResourcesToUpdate += data.Amount;
    }

    private void ShowRewards()
    {
        // This runs again after each full bar, so the marks of the former rewards have to go
        // before new ones are made.
        foreach (var mark in m_Marks) mark.Destroy();
        m_Marks.Clear();
        foreach (var reward in m_Collector.Rewards)
            if (reward is not null) m_Marks.Add(Create<RewardMark>(m_Bar, mark => (mark.Reward, mark.BarWidth) = (reward, m_Bar.Rect.Width)).Node);
    }

    private IEnumerator<Wait> Play()
    {
        yield return m_Banner.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
        yield return Wait.Seconds(1.2f);
        yield return m_Banner.ScaleTo(0, 0.15f);
        for (int left = Seconds; left > 0; left--)
        {
            m_Countdown.Number = left;
            m_Countdown.PunchScale(new(0.25f), 0.3f, 1);
            yield return Wait.Seconds(1);
        }
        m_Countdown.Value = "";
        // The screen stays active after this; only Leave turns it off.
        m_Properties.OnSequenceEnds();
    }

    private IEnumerator<Wait> Leave(Action done)
    {
        yield return Wait.Seconds(0.5f);
        Active = false;
        done();
    }
}
