/*
 * Leads through the storm at the end of a level. OnOpening resets the state, points the flying
 * bricks at the bar and runs one of two coroutines, the victory with its countdown or the shield's
 * message; both end in OnSequenceEnds. Collected amounts gather in m_ResourcesToUpdate, and
 * OnUpdate passes them to the collector once a frame; a full bar brings the next colour, new
 * rewards and another brick rate. Each reward given holds a place in m_TakenPlaces while its
 * picture shows, and Hide waits for that set to empty before it closes the screen and calls back.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Over the storm on the enemy's base: the victory, the seconds left, and the bar that the bricks fill.</summary>
public sealed class EndLevelSequenceScreen : UIScreen<EndLevelSequenceProperties>
{
    /// <summary>
    /// Sets the clip's length, the digits that are built and their sounds together, one digit for
    /// each second.
    /// </summary>
    private const int Seconds = 5;

    /// <summary>Rewards that come together stand side by side at these places, below the words.</summary>
    private static readonly float[] s_Places = [0, -320, 320];

    public string VictorySound = "storm",
        BlockedSound = "shielded",
        CountdownSound = "countdown",
        TimeUpSound = "timeUp",
        BarFullSound = "upgrade";

    /// <summary>Seconds in which the storm is only seen.</summary>
    public float DelayBeforeVictory = 1;
    /// <summary>
    /// Only the shielded sequence uses these two. The second is counted from the start of the 1.6 s
    /// "Interrupt" clip, so 4 leaves 2.4 s of waiting after it.
    /// </summary>
    public float DelayBeforeShowingWidget = 1.5f,
        DelayAfterShieldProtectionSequence = 4;

    [Inject]
    private EndLevelSequenceRewardsCollector m_RewardsCollector = null!;

    [Inject]
    private GameplayCollectedBricks m_CollectedResources = null!;

    [Inject]
    private ProgressionManager m_ProgressionManager = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    /// <summary>The places on which a reward is being shown.</summary>
    private readonly HashSet<int> m_TakenPlaces = [];
    private GameScreen m_GameScreen = null!;
    private EndLevelProgressBar m_ProgressBar = null!;
    private EndLevelSequenceFortified m_FortifiedFeedback = null!;
    private Node m_Countdown = null!,
        m_Victory = null!,
        m_Blocked = null!,
        m_Bar = null!;
    /// <summary>
    /// Both are fixed at opening, so Leave goes by what the screen began with, even if the
    /// collector's rewards have changed since.
    /// </summary>
    private bool m_HasRewards,
        m_ShowsBar;
    private int m_ResourcesToUpdate;

    protected override void Build(Builder b)
    {
        b.Fill()
            .Child(out m_Bar, c => c.Size(760, 60).Pin(Align.Top).At(0, -230).Use(out m_ProgressBar))
            .Child("FortifiedPlace", c => c.Size(900, 120).Pin(Align.Top).At(0, -326).Use(out m_FortifiedFeedback))
            .Child(out m_Victory, c =>
                c.Size(1000, 170).Pin(Align.Top).At(0, -400).Text("hero", Localization.GetTranslation("Battle_Victory"), size: new(1000, 170))
            )
            .Child(out m_Blocked, c =>
                c.Size(800, 400)
                    .Pin(Align.Top)
                    .At(0, -400)
                    .Image("icons/shield", size: new(220, 220), at: new(0, 60))
                    .Text("heading", Localization.GetTranslation("Battle_Shielded"), size: new(800, 80), at: new(0, -110))
            )
            .Child(out m_Countdown, c =>
            {
                c.Size(300, 170).Pin(Align.Top).At(0, -400).Child("Clock", x => x.At(-64, 0).Image("icons/clock", size: new(104, 104)));
                // The clip below finds these digits by name, Left5 down to Left1.
                for (int i = Seconds; i > 0; i--)
                    c.Child($"Left{i}", x => x.At(54, 0).Text("hero", $"{i}", size: new(300, 170)));
            })
            .Clip("ShowEndLevelProgress", 0.3f, k => k.ScaleTo("Bar", 1, Ease.OutBack, from: 0, seconds: 0.3f))
            .Clip("HideEndLevelProgress", 0.5f, k => k.ScaleTo("Bar", 0, Ease.InSine, from: 1, seconds: 0.25f))
            .Clip("Victory", 1.5f, k =>
                k.At(0, () => Sound.Post(VictorySound, this))
                    .ScaleTo("Victory", 1, Ease.OutBack, from: 0, seconds: 0.35f)
                    .ScaleTo("Victory", 0, Ease.InSine, from: 1, at: 1.35f, seconds: 0.15f)
            )
            .Clip("Countdown", Seconds, Countdown)
            .Clip("Interrupt", 1.6f, k => k.At(0, () => Sound.Post(BlockedSound, this)).ScaleTo("Blocked", 1, Ease.OutBack, from: 0, seconds: 0.35f));

        void Countdown(ClipBuilder k)
        {
            k.ScaleTo("Countdown/Clock", 1, Ease.OutBack, from: 0, seconds: 0.25f)
                .ScaleTo("Countdown/Clock", 0, Ease.InSine, from: 1, at: Seconds - 0.15f, seconds: 0.14f);
            // The digit 3 comes at 5 - 3 = 2 s and has shrunk away by 2 + 0.85 + 0.14 = 2.99 s,
            // just before the digit 2 comes at 3 s.
            for (int i = Seconds; i > 0; i--)
                k.At(Seconds - i, () => Sound.Post(CountdownSound, this))
                    .ScaleTo($"Countdown/Left{i}", 1, Ease.OutBack, from: 0, at: Seconds - i, seconds: 0.25f)
                    .ScaleTo($"Countdown/Left{i}", 0, Ease.InSine, from: 1, at: Seconds - i + 0.85f, seconds: 0.14f);
        }
    }

    /// <summary>Waits for rewards on their way, then closes.</summary>
    public void Hide(Action onFinishCallback) => Run(Leave(onFinishCallback));

    protected override void OnOpening()
    {
        // The screen can be opened again, so amounts and places from the last time must go.
        m_ResourcesToUpdate = 0;
        m_TakenPlaces.Clear();
        m_HasRewards = m_RewardsCollector.Rewards.Count > 0;
        m_GameScreen = m_Frame.GetScreen<GameScreen>()!;
        m_ProgressBar.Init(m_RewardsCollector.Rewards, m_GameScreen.EarnedCoinsDisplay);
        // A new player has enough to look at.
        m_ShowsBar = !m_ProgressionManager.IsFTUE;
        // Without the bar OnResourceCollected is not handed over, so bricks bring no progress
        // here.
        if (m_ShowsBar)
            m_GameScreen.CollectedResources.ChangeTarget(m_ProgressBar.ResourcesTarget, OnResourceCollected);
        foreach (var part in new[] { m_Bar, m_Victory, m_Blocked })
            part.Scale = default;
        // The clip scales the clock and the digits, not the node around them, so each child is
        // shrunk by itself.
        foreach (var part in m_Countdown.Children)
            part.Scale = default;
        m_RewardsCollector.OnRewardGiven.Listen(WhileOn, OnRewardGiven);
        Run(Properties!.Protected ? PlayShielded() : Play());
    }

    protected override void OnClosed()
    {
        // Called whether or not OnOpening changed the target, so RestoreTarget has to cope with
        // both.
        m_GameScreen.CollectedResources.RestoreTarget();
        m_ProgressBar.DeInitRewards();
    }

    protected override void OnUpdate()
    {
        if (m_ResourcesToUpdate == 0)
            return;
        // True means that a bar has become full. The new bar has to be set up before the
        // SetProgress below, which then draws on the new fill and checks the new rewards.
        if (m_RewardsCollector.UpdateProgress(m_ResourcesToUpdate))
            StartExtraBar();
        m_ProgressBar.SetProgress(m_RewardsCollector.Progress);
        m_ResourcesToUpdate = 0;
    }

    private void StartExtraBar()
    {
        // Lets the old marks that are not yet reached fire, with their coins, before SetExtraBar
        // destroys them.
        m_ProgressBar.SetProgress(1);
        m_ProgressBar.SetExtraBar(m_RewardsCollector.Rewards);
        if (Properties!.ShowFortifiedFeedback)
            m_FortifiedFeedback.Show(m_RewardsCollector.FilledBars + 1);
        Sound.Post(BarFullSound, this);
        UpdateGameplayBricksCollectionRate();
    }

    private void OnRewardGiven(RewardDefinition reward) => Run(Collect(reward));

    private IEnumerator<Wait> Collect(RewardDefinition reward)
    {
        int place = 0;
        // Add returns false for a taken place, so this ends at the lowest free one: with 0 and 2
        // taken it is 1.
        while (!m_TakenPlaces.Add(place))
            place++;
        // Three stand in a row: place 4 gives row 1 and column 1, so x is -320 and y lies 340
        // below the first row.
        var (row, column) = Math.DivRem(place, s_Places.Length);
        var picture = Create<EndLevelSequenceCollect>(this, x => x.Rect.Anchored = new(s_Places[column], Properties!.RewardsHeight - 340 * row));
        yield return Wait.For(picture.TriggerCollectAnimation(reward));
        // Given back only when the picture is gone. Leave waits for this, so a place that is not
        // returned would keep the screen open.
        m_TakenPlaces.Remove(place);
    }

    private void OnResourceCollected(int amount)
    {
        // With no rewards there is nothing to fill, and the amount is dropped.
        if (m_RewardsCollector.Rewards.Count > 0)
            m_ResourcesToUpdate += amount;
    }

    private void UpdateGameplayBricksCollectionRate()
    {
        if (Properties!.BarStrengthMultiplierPerBar is not { Length: > 0 } strengths)
        {
            Log.Error("EndLevelSequenceScreen::UpdateGameplayBricksCollectionRate: BarStrengthMultiplierPerBar is not set", this);
            return;
        }
        // Past the end the last strength holds: with [1, 2] and 3 filled bars, index 1 is read and
        // the rate is 1 / 2 = 0.5. A strength of zero or less gives a rate of 1 and is not divided
        // by.
        float strength = strengths[Math.Min(m_RewardsCollector.FilledBars, strengths.Length - 1)];
        m_CollectedResources.SetGameplayRateCollectionMultiplier(strength > 0 ? 1 / strength : 1);
    }

    private IEnumerator<Wait> Play()
    {
        if (m_ShowsBar)
            Anim.Play("ShowEndLevelProgress");
        yield return Wait.Seconds(DelayBeforeVictory);
        yield return Anim.Play("Victory");
        yield return Anim.Play("Countdown");
        Sound.Post(TimeUpSound, this);
        // The screen stays open after this; closing it is left to Hide.
        Properties!.OnSequenceEnds();
    }

    private IEnumerator<Wait> PlayShielded()
    {
        if (m_ShowsBar)
        {
            yield return Wait.Seconds(DelayBeforeShowingWidget);
            yield return Anim.Play("ShowEndLevelProgress");
        }
        yield return Anim.Play("Interrupt");
        yield return Wait.Seconds(DelayAfterShieldProtectionSequence - 1.6f);
        Properties!.OnSequenceEnds();
    }

    private IEnumerator<Wait> Leave(Action onFinishCallback)
    {
        // A reward that has not reached Collect yet holds no place, so the loop below could not
        // wait for it. This second gives it time to arrive.
        if (m_HasRewards)
            yield return Wait.Seconds(1);
        while (m_TakenPlaces.Count > 0)
            yield return Wait.Frame;
        yield return Wait.Seconds(0.5f);
        if (m_ShowsBar)
            yield return Anim.Play("HideEndLevelProgress");
        // Asked to close before the callback runs, so whatever the callback opens comes after this
        // screen's close.
        UI_Close();
        onFinishCallback();
    }
}
