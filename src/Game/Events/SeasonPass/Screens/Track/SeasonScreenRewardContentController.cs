/*
 * Replays the player's progress on the reward track from the tier and points he last saw to those
 * he has now. Each time the tab is enabled, OnTabSelected builds the track in its old state and
 * starts Replay, which fills the bars one by one through Walk and marks each tier through Reach.
 * The last shown tier and points move along with the replay, so one that is cut short goes on from
 * the last tier it reached. Past the final tier it ends at the stars machine.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The rewards tab. It opens as the player last saw it, then walks down the tiers that he has reached since.</summary>
public sealed class SeasonScreenRewardContentController : Component
{
    private const float SecondsBeforeReplay = 0.5f,
        BarFillAnimationTime = 0.5f,
        UnlockSeconds = 0.5f,
        MaxUnlockAnimationDuration = 5,
        SecondsToMachine = 1,
        FootHeight = 220;

    [Inject]
    private ISeasonsManager m_SeasonManager = null!;

    [Inject]
    private UIFrame m_UISystem = null!;

    private SeasonRewardProgress m_Progress = null!;
    private Node m_PassOffer = null!;
    private Button m_BuyPassButton = null!;
    private Particles m_Celebration = null!;
    private Tween? m_Fill;

    /// <summary>One beyond the track once the stars machine has been shown.</summary>
    private int m_LastShownTier;
    /// <summary>
    /// Points into the way that leads on from the last shown tier, not the season's total.
    /// </summary>
    private int m_LastShownPoints;
    /// <summary>
    /// Once the pointer is held this stays false until the next replay sets it, so later steps
    /// leave the window where the player put it.
    /// </summary>
    private bool m_FollowsReplay;

    /// <summary>
    /// The current tier may pass the end of the track, but Steps is only indexed up to the last
    /// tier.
    /// </summary>
    private int TrackTier => Math.Min(m_SeasonManager.CurrentRewardTier, m_SeasonManager.MaxRewardTier);

    protected override void Build(Builder b) =>
        b.Fill()
            .Flex(1, 1)
            .Use(out m_Progress, x => x.FootRoom = FootHeight)
            .Child(out m_PassOffer, c => c.Strip(Align.Bottom, FootHeight, -FeatureFrame.Margin, -FeatureFrame.Margin)
                    .At(0, -FeatureFrame.Gap)
                    .Panel("bare", p => p.CatchesHits = false)
                    .With<SeasonColorSelector>(x =>
                    {
                        x.IsDarker = true;
                        x.FadesIn = true;
                    })
                    .Button(
                        out m_BuyPassButton,
                        "season-pass",
                        Localization.GetTranslation("Season_GetPass"),
                        "icons/season-pass",
                        at: new(0, 50),
                        pin: Align.Bottom
                    ))
            .Child("Celebration", c => c.At(0, 200).Particles(out m_Celebration, "fx/canvas-confetti", p => p.Stop()));

    /// <summary>When the page is made: the first replay begins here.</summary>
    public void RememberProgress()
    {
        // With a last tier of 30 this stores 31, so a player who is already at the end sees
        // neither the celebration nor the walk to the machine again.
        m_LastShownTier = TrackTier == m_SeasonManager.MaxRewardTier ? TrackTier + 1 : TrackTier;
        m_LastShownPoints = m_SeasonManager.PlayerSeasonPoints;
    }

    public void ResetLastShownTier() => m_LastShownTier = m_LastShownPoints = 0;

    protected override void OnCreate() => m_BuyPassButton.OnClick(OpenSeasonPassProductPopUp);

    protected override void OnEnable() => OnTabSelected();

    protected override void OnDisable() => m_Fill?.Kill();

    protected override void OnUpdate() => m_FollowsReplay &= !Input.Pointer.Held;

    private void OnTabSelected()
    {
        // The old replay and its tween have to end before the track is rebuilt, or they would go
        // on moving the shown tier and the bars beside the new replay.
        StopAll();
        m_Fill?.Kill();
        m_PassOffer.Active = !m_SeasonManager.HasPremium;
        m_Progress.CreateRewardProgress(OpenSeasonPassProductPopUp, m_LastShownTier, m_LastShownPoints, withStarMachine: true);
        Run(Replay());
    }

    /// <summary>
    /// The popup gets OnTabSelected as its callback. That builds the tab anew, without the offer if
    /// the player has the pass by then.
    /// </summary>
    private void OpenSeasonPassProductPopUp() =>
        m_UISystem.Open<SeasonPassProductPopup>(new SeasonPassProductPopupProperties(showNoAds: true, isEarlyAccess: false, OnTabSelected));

    private IEnumerator<Wait> Replay()
    {
        var first = m_Progress.Steps[Math.Min(m_LastShownTier, TrackTier)];
        m_Progress.Scroll.FocusTo(first);
        m_Progress.SetProgressIndicator(first);
        yield return Wait.Seconds(SecondsBeforeReplay);
        m_FollowsReplay = true;

        // From tier 3 to tier 5 this walks steps 3 and 4 and reaches 4 and 5, at 0.5 seconds for
        // each whole way. With 20 tiers each gets 5 / 20 = 0.25, so the loop's fills stay within 5
        // seconds. Beyond the track the count is negative and nothing is walked.
        for (int steps = TrackTier - m_LastShownTier, i = 0; i < steps; i++)
        {
            yield return Walk(m_Progress.Steps[m_LastShownTier], MathF.Min(UnlockSeconds, MaxUnlockAnimationDuration / steps));
            m_LastShownPoints = 0;
            // The tier is raised only after its way is full, and the points were set to zero
            // because the next way starts empty.
            Reach(m_Progress.Steps[++m_LastShownTier]);
        }

        var current = m_Progress.CurrentStep;
        m_LastShownPoints = m_SeasonManager.PlayerSeasonPoints;
        if (m_LastShownTier < m_SeasonManager.MaxRewardTier)
        {
            float proportion = current.ProportionOf(m_LastShownPoints);
            // The time follows the distance: from 0.2 to 0.6 takes 0.4 * 0.5 = 0.2 seconds.
            m_Fill = current.AnimateFillBar(proportion, Math.Abs(proportion - current.FillProportion) * BarFillAnimationTime);
            yield break;
        }
        if (m_LastShownTier == m_SeasonManager.MaxRewardTier)
        {
            m_Celebration.Play();
            Sound.Post("tierUp", this);
            yield return Walk(current, SecondsToMachine);
            // Now one beyond the track, so the next replay goes straight to updating the machine.
            m_LastShownTier++;
        }
        m_Progress.StarsMachine.UpdateStarsMachine();
    }

    /// <summary>Fills the rest of the way to the next step. The window goes along, until the player takes hold of it.</summary>
    private Tween Walk(SeasonRewardStep step, float secondsForWholeWay)
    {
        // A way that is partly full takes only its share of the time: from 0.4, a 0.5 second way
        // takes 0.3. The scroll below gets the same time, so both arrive together.
        m_Fill = step.AnimateFillBar(1, secondsForWholeWay * (1 - step.FillProportion));
        Thing next = step.Tier < m_SeasonManager.MaxRewardTier ? m_Progress.Steps[step.Tier + 1] : m_Progress.StarsMachine;
        if (m_FollowsReplay)
            Run(m_Progress.Scroll.FocusToWithAnimation(next, secondsForWholeWay * (1 - step.FillProportion)));
        return m_Fill;
    }

    private void Reach(SeasonRewardStep step)
    {
        // The step gets its own tier as the target, so it shows as reached whatever tier the
        // player has now.
        step.RefreshIndicator(step.Tier);
        step.Middle.PopUp();
        m_Progress.SetProgressIndicator(step);
        Sound.Post("notch", this);
    }
}
