/*
 * Shows the collect challenge as a banner with prize, timer and bar, and plays the count of what
 * levels have brought. ShowChallengesCollection has the event count everything first and gets back
 * a list of steps, each with the amount it began from and the stand it reached. It then replays
 * them: a fill for each completed challenge, one popup for the rewards together, and the challenge
 * that is left. As the real challenge is already further on, the drawing methods work from those
 * recorded stands.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class CollectChallengeRewardsSummaryPopup : RewardsSummaryPopup;

/// <summary>The collect challenge above the play button.</summary>
public sealed class CollectChallengeWidget : Component
{
    private const float FillSeconds = 0.75f,
        RewardEffectSeconds = 0.5f;

    [Inject]
    private CollectionChallengesEvent m_ChallengesEvent = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private HomeBanner m_Banner = null!;
    private Text m_RewardAmount = null!,
        m_CollectedAmount = null!;

    public bool ShouldTriggerSequence => Challenge.IsRunning && Challenge.CollectedResources > 0;
    public bool ExistPendingRewards => Challenge.ExistPendingRewards;

    /// <summary>
    /// Fetched from the event each time, so the widget keeps no copy that could fall behind.
    /// </summary>
    private Challenge Challenge => m_ChallengesEvent.Challenge;

    protected override void Build(Builder b) =>
        b.With(out m_Banner, x => x.Icon = "icons/collect-ingots")
            .Text(out m_RewardAmount, "challenge-prize", size: new(124, 40), at: new(-4, 6), pin: Align.BottomRight)
            .Text(out m_CollectedAmount, "heading", t => t.Alpha = 0, size: new(260, 70), at: new(-60, 50), pin: Align.Left)
            .Clip("Present", 0.45f, k => k.ScaleTo(1, Ease.OutBack, from: 0.5f))
            .Clip("StartProgress", 0.8f, k =>
                k.AnchorTo("CollectedAmount", new(-60, 110), Ease.OutCubic, from: new(-60, 30))
                    .FadeTo("CollectedAmount", 1, from: 0, seconds: 0.1f)
                    .FadeTo("CollectedAmount", 0, from: 1, at: 0.6f, seconds: 0.2f)
            );

    protected override void OnCreate() =>
        m_Banner.Clicked += () => m_Frame.Open<CollectChallengeInfoScreen>(new CollectChallengeInfoScreenProperties(m_ChallengesEvent));

    protected override void OnEnable()
    {
        m_Banner.Timer.CountDown(() => m_ChallengesEvent.RemainingTime);
        // Without a running challenge the settings may be null and the target 0, which
        // ShowChallenge could not draw.
        if (Challenge.IsRunning)
            ShowChallenge(Challenge.Stand);
        if (m_ChallengesEvent.NeedsToPresent)
            Anim.Play("Present");
        // The wish to present is kept on the event, not the widget, so clearing it here stops the
        // clip from playing again at the next enabling.
        m_ChallengesEvent.NeedsToPresent = false;
    }

    /// <summary>A clip that is cut short would stay as it stands.</summary>
    protected override void OnDisable() => Anim.JumpToEnd();

    /// <summary>Everything is counted at once; this only shows it.</summary>
    public IEnumerator<Wait> ShowChallengesCollection(Action onCounted)
    {
        // Must be read before the next line, since counting takes the amount out of
        // CollectedResources.
        m_CollectedAmount.Value = $"+{Challenge.CollectedResources}";
        var counted = m_ChallengesEvent.CollectEverything();
        // With no steps there is nothing to replay, and onCounted is not called; the caller has to
        // release its block itself.
        if (counted.Count == 0)
            yield break;
        Sound.Post("notch", this);
        // Brings a clip that is still running to its final state before another starts.
        Anim.JumpToEnd();
        yield return Anim.Play("StartProgress");
        var summary = new List<RewardDefinition>();
        // Take the steps 50 to 60 of 60 and 0 to 70 of 100. The first is full: it fills here and
        // its reward joins the summary. The second is the last: it is presented at 0 of 100 and
        // then filled to 70.
        foreach (var (from, full) in counted.Where(step => step.To.IsFull))
        {
            yield return Fill(from, full);
            Sound.Post("star", this);
            AddTo(summary, full.Reward);
        }
        if (summary.Count > 0)
            yield return Wait.For(ShowRewards(summary, onCounted));
        var (before, last) = counted[^1];
        // After rewards the banner has to change over to another challenge. If the last step is
        // full too, the running one is shown as it stands now, and no fill follows.
        if (summary.Count > 0)
        {
            // Past midnight there may be no next one: the last stays in view until the event ends.
            ShowChallenge(last.IsFull && Challenge.IsRunning ? Challenge.Stand : last with { Amount = before });
            yield return Anim.Play("Present");
        }
        // Without a completed challenge this is the one fill that plays, on from the amount before
        // the count.
        if (!last.IsFull)
            yield return Fill(before, last);
    }

    private static void AddTo(List<RewardDefinition> summary, RewardDefinition reward)
    {
        // Merges rewards of one type: 20 and then 30 become a single entry of 50, at the end of
        // the list. For a new type Find gives null, Remove finds nothing to take out and the
        // earlier amount counts as 0.
        var earlier = summary.Find(entry => entry.RewardTypeDef == reward.RewardTypeDef);
        summary.Remove(earlier!);
        summary.Add(new(reward.RewardTypeDef, reward.Amount + (earlier?.Amount ?? 0)));
    }

    private IEnumerator<Wait> ShowRewards(List<RewardDefinition> summary, Action onCounted)
    {
        m_Banner.Ready = true;
        yield return Wait.Seconds(RewardEffectSeconds);
        m_Banner.Ready = false;
        // Has to come before the popup opens: the caller may be blocking touch, and the wait below
        // lasts until the player has closed the popup.
        onCounted();
        bool isClosed = false;
        string title = Localization.GetTranslation("Collect_Challenge_Completed");
        m_Frame.Open<CollectChallengeRewardsSummaryPopup>(new RewardsSummaryProperties(title, summary, () => isClosed = true));
        yield return Wait.Until(() => isClosed);
    }

    private Tween Fill(int from, ChallengeStand to)
    {
        // Puts the banner back to this step's challenge at its starting amount, because the step
        // before may have had another number, target or reward.
        ShowChallenge(to with { Amount = from });
        m_Banner.Picture.PunchScale(new(0.25f), FillSeconds, 3);
        return Tween.Value(from, to.Amount, FillSeconds, have => ShowProgress(have, to.Target), owner: this).Ease(Ease.OutSine);
    }

    private void ShowChallenge(ChallengeStand challenge)
    {
        m_Banner.Button.Panel!.Face = challenge.Settings.Gradient1;
        m_Banner.Button.Panel.Lower = challenge.Settings.Gradient2;
        m_Banner.Picture.Sprite = challenge.Settings.Icon;
        // Uses the number in the recorded stand, so the title stays right even if the challenge
        // has moved on by the time the function runs.
        m_Banner.Title.Value = Localization.Compose(() => $"{Localization.GetTranslation(challenge.Settings.ChallengeNameKey)} #{challenge.Number}");
        m_Banner.SetPrize(challenge.Reward.RewardTypeDef!.Icon);
        m_RewardAmount.Value = IconAmount.Format(challenge.Reward.Amount);
        ShowProgress(challenge.Amount, challenge.Target);
    }

    /// <summary>
    /// Takes a float so the bar glides between whole amounts, while the text cuts the fraction off:
    /// 30.7 of 60 fills about 0.51 and reads 30/60. The target must not be 0.
    /// </summary>
    private void ShowProgress(float have, int target) => m_Banner.Bar.Show(have / target, $"{(int)have}/{target}");
}
