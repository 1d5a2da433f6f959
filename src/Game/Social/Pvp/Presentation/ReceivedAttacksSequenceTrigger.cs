/*
 * Waits briefly for the server's news, then plays the waiting attacks on the base. Present opens
 * the banner and lets the stage animate the flags; OnAttack is its callback for each attack, and
 * Hurry is the banner's callback for a touch. Both share mayHurry and withoutFlag with Present.
 * Afterwards the results are synced, and the camera returns home once the player has closed the
 * banner.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>Shows on the base, one by one, who attacked it while the player was away, and applies each attack as its flag lands.</summary>
public sealed class ReceivedAttacksSequenceTrigger(
    PvpSync sync,
    ReceivedAttacks received,
    TruePvpConfig config,
    PlayerShields shields,
    MetaManager meta,
    IPlayerStanding standing,
    TimeScaleManager time,
    UIFrame frame
) : ISequenceTrigger
{
    private const float HurriedScale = 10,
        AtOnce = 0.05f,
        CalmDown = 1,
        PatienceForNews = 1.5f;

    public SequenceOrder Order => SequenceOrder.ReceivedAttacks;

    /// <summary>
    /// Also true with nothing to show yet, while the first answer is under way; TriggerSequence
    /// then ends quietly if no attack arrives.
    /// </summary>
    public bool ShouldTriggerSequence => sync.IsFeatureEnabled && (received.NonProcessedAttacksCount > 0 || sync.IsAwaitingNews);

    public IEnumerator<Wait> TriggerSequence()
    {
        // In game time the first frames, which load the page, count as short ones.
        double end = Time.Now + PatienceForNews;
        // Ends at the first answer, at a failure that leaves no sync under way, or after 1.5
        // seconds, so a slow server cannot hold up the sequence.
        yield return Wait.Until(() => !sync.IsAwaitingNews || Time.Now >= end);
        if (sync.IsFeatureEnabled && received.GetNonProcessedAttacksToPresent() is { Count: > 0 } attacks)
            yield return Wait.For(Present(attacks));
    }

    private IEnumerator<Wait> Present(List<TbxPvpReceivedAttack> attacks)
    {
        var stage = meta.PvpController!;
        var domes = meta.ShieldDomesController!;
        bool mayHurry = standing.LeagueId >= config.ReceivedAttacksSkipMinLeague;
        int withoutFlag = 0;
        var banner = frame.Open<ReceivedAttacksBannerScreen>(new ReceivedAttacksBannerScreenProperties(attacks.Count, Hurry))!;
        meta.HideMetaUi();
        stage.SetAttackedCameraMode();
        domes.FadeIn();
        try
        {
            yield return Wait.For(stage.Flags.AnimateReceivedAttacks(attacks, OnAttack));
        }
        finally
        {
            // In a finally block, so that the hurried pace does not outlive the animation if it
            // fails or is cut short.
            time.AnimateToTimeScale(this, 1, AtOnce);
        }
        sync.Sync();
        banner.ShowContinue(withoutFlag);
        yield return frame.UntilClosed<ReceivedAttacksBannerScreen>();
        stage.ContinueAfterPvpAnimation();
        stage.SetHomeScreenCameraMode();

        void Hurry()
        {
            if (mayHurry)
                time.AnimateToTimeScale(this, HurriedScale, AtOnce);
        }

        void OnAttack(TbxPvpReceivedAttack attack, DioramaPvpFlag? flag, bool isLast)
        {
            // First, for only the base knows what it loses.
            received.ProcessAttack(attack, flag?.Slot, out bool tookShield);
            // Counted for the line on further attacks in ShowContinue, since without a flag there
            // is nothing to hang a bubble on.
            if (flag is null)
                withoutFlag++;
            else
                banner.ShowTooltip(attack, flag);
            if (tookShield)
                domes.Show(shields.ShownCount, animate: true);
            // A damaged base brings its signs out again.
            meta.HideMetaUi();
            if (!isLast)
                return;
            // Closed before the slowing begins, or a touch during that second would speed the game
            // up again.
            mayHurry = false;
            time.AnimateToTimeScale(this, 1, CalmDown);
        }
    }
}
