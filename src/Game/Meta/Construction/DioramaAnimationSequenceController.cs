/*
 * Plays the spending of bricks on a diorama, from the opening of the counter to the last arrival.
 * AllSegmentsSequence opens the construction screen and gives its intro SpendResources as the tap
 * callback. The tap starts SpendRoutine, which runs SingleSegmentSequence for one share after
 * another and then sets m_SpendDone, the flag AllSegmentsSequence waits for. The brick count and
 * the screen's sequence live in fields, for the tap comes from outside the first routine. The
 * screen stays open until FinishAndClose is called.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>
/// Building: bricks fly from the counter into the base, each pays for itself when it arrives, and building follows building until the bricks run out
/// or the base is complete.
/// </summary>
public sealed class DioramaAnimationSequenceController : Component
{
    public SpendingPace Pace = new();

    /// <summary>How the buildings gather speed as they rise.</summary>
    public float FillAcceleration = 3,
        MaxFillSpeed = 1.5f;
    public float HideHudDelay = 0.08f,
        NextSegmentDelay = 0.2f;
    public string ParticleHitSound = "brickLand",
        ParticleSentSound = "";

    [Inject]
    private DioramaManager m_DioramaManager = null!;

    [Inject]
    private PlayerDiorama m_PlayerDiorama = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private DioramaController m_DioramaController = null!;
    private DioramaConstructionSequence? m_DioramaConstructionSequence;
    /// <summary>
    /// The worth of one flying particle is set once per spending and read again at each arrival, so
    /// it must not change while particles are in the air.
    /// </summary>
    private int m_ResourcesPerParticle = 2,
        m_Resources;
    private bool m_SpendDone;

    protected override void OnCreate() => m_DioramaController = Get<DioramaController>()!;

    /// <summary>When the scene goes in the middle of it, what has not arrived yet stays with the player.</summary>
    protected override void OnDisable() => FinishAndClose();

    public IEnumerator<Wait> AllSegmentsSequence(int resources)
    {
        // Left true by an earlier run, it would end the last wait straight after the intro.
        m_SpendDone = false;
        // Must be set before the intro, for a tap can call SpendResources while the counter is
        // still flying in.
        m_Resources = resources;
        m_DioramaConstructionSequence = m_UiFrame
            .Open<DioramaConstructionScreen>(new DioramaConstructionScreenProperties { Diorama = true })!
            .DioramaConstructionSequence;
        m_DioramaConstructionSequence.UpdateSegmentsCount(m_PlayerDiorama.DioramaSegmentIndex, m_PlayerDiorama.SegmentsCount);
        m_DioramaController.SetHudSettings(HideHudDelay, FillAcceleration, MaxFillSpeed);
        yield return Wait.For(m_DioramaConstructionSequence.IntroSequence(resources, SpendResources));
        yield return Wait.Until(() => m_SpendDone);
    }

    /// <summary>The player has tapped.</summary>
    public void SpendResources() => Run(SpendRoutine(m_Resources));

    /// <summary>
    /// May be called again, as OnDisable does: the cleared field makes a second call return at
    /// once.
    /// </summary>
    public void FinishAndClose()
    {
        if (m_DioramaConstructionSequence is null)
            return;
        m_DioramaConstructionSequence.OutroSequence();
        m_DioramaConstructionSequence = null;
        m_UiFrame.TryClose<DioramaConstructionScreen>();
    }

    private IEnumerator<Wait> SpendRoutine(int resources)
    {
        // Asked now, for the base moves on with each brick that arrives.
        var shares = m_PlayerDiorama.ShareOut(resources);
        // Reckoned from the sum of the shares, so that all buildings of one spending are paid in
        // particles of the same worth.
        m_ResourcesPerParticle = Pace.BricksPerParticle(shares.Sum(share => share.Bricks));
        m_DioramaManager.RepairDioramaBySpendingResources();
        foreach (var share in shares)
        {
            Haptics.Play(Haptic.Medium);
            var view = m_DioramaController.GetSegmentController(share.Segment);
            view.StartRefresh();
            m_DioramaController.UpdateInhabitants(share.Segment);
            yield return Wait.For(SingleSegmentSequence(share, resources));
            view.StopProgress();
            // The next building counts down from what is left: 50 bricks with a first share of 30
            // leave 20.
            resources -= share.Bricks;
            // A share that leaves its building unfinished is the last one, and the completion
            // below is not played for it.
            if (share.Progress < 1)
                break;
            yield return Wait.For(view.CompleteSegmentWithDelay());
            yield return Wait.Seconds(NextSegmentDelay);
        }
        m_DioramaController.UpdateInhabitants();
        m_SpendDone = true;
    }

    private IEnumerator<Wait> SingleSegmentSequence(SegmentShare share, int totalResources)
    {
        var sequence = m_DioramaConstructionSequence!;
        var view = m_DioramaController.GetSegmentController(share.Segment);
        sequence.UpdateSegmentsCount(share.Segment, m_PlayerDiorama.SegmentsCount);
        // The loop sends whole particles only, and extra is the remainder. With 7 bricks at 2 a
        // particle, three particles carry 6 and extra is 1; from a total of 10 the counter ends at
        // 3, the extra being taken off beforehand.
        int resourcesToSpend = share.Bricks,
            extra = resourcesToSpend % m_ResourcesPerParticle,
            sent = 0;
        float elapsed = 0;
        resourcesToSpend -= extra;
        totalResources -= extra;
        while (sent < resourcesToSpend)
        {
            // Elapsed time is a debt paid off in slots of 1/120 s, and what is overpaid carries
            // over, so the pace does not hang on the frame rate. A frame of 0.02 s sends three
            // particles and leaves 0.005; the next such frame sends two.
            elapsed -= Time.Delta;
            int particles = 0;
            while (sent < resourcesToSpend && elapsed < 0)
            {
                elapsed += SpendingPace.SpendingCooldown;
                particles++;
                sent += m_ResourcesPerParticle;
            }
            if (particles > 0)
            {
                sequence.SetResourceCounterText(totalResources - sent);
                sequence.EmitParticleFromResourceDisplayToTarget(ScreenPointOf(view), particles, OnResourceArrivedToTarget);
                Sound.Post(ParticleSentSound, this);
            }
            yield return Wait.Frame;
        }
        if (extra > 0)
        {
            // The remainder is paid at launch, so its particle gets no callback;
            // OnResourceArrivedToTarget would charge a full particle for it.
            m_DioramaManager.SpendResources(extra);
            sequence.EmitParticleFromResourceDisplayToTarget(ScreenPointOf(view), 1, null);
        }
        // The last particle has left, but the building still has to rise to its share. The small
        // tolerance keeps float rounding from holding up the wait.
        yield return Wait.Until(() => view.CurrentProgress >= share.Progress - 1e-5f);
    }

    private void OnResourceArrivedToTarget()
    {
        m_DioramaManager.SpendResources(m_ResourcesPerParticle);
        Sound.Post(ParticleHitSound, this);
    }

    /// <summary>
    /// Without a main camera the target falls back to the zero point.
    /// </summary>
    private static Vector3 ScreenPointOf(DioramaVisualSegment view) =>
        Camera.Main is { } camera ? camera.ToScreen(view.ParticleTargetPosition) with { Z = 0 } : default;
}
