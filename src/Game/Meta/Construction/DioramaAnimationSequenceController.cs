using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>
/// Building: bricks fly from the counter into the base, each pays for itself when it arrives, and building follows building until the bricks run out
/// or the base is complete. A tap in the middle of it builds in all the rest at once.
/// </summary>
public sealed class DioramaAnimationSequenceController : Component
{
    public SpendingPace Pace = new();

    /// <summary>How the buildings gather speed as they rise.</summary>
    public float FillAcceleration = 3,
        MaxFillSpeed = 1.5f;
    public float HideHudDelay = 0.08f,
        NextSegmentDelay = 0.35f;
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
    private int m_ResourcesPerParticle = 2,
        m_Resources;
    private bool m_SpendDone,
        m_IsHurried;

    protected override void OnCreate() => m_DioramaController = Get<DioramaController>()!;

    /// <summary>When the scene goes in the middle of it, what has not arrived yet stays with the player.</summary>
    protected override void OnDisable() => FinishAndClose();

    public IEnumerator<Wait> AllSegmentsSequence(int resources)
    {
        m_SpendDone = m_IsHurried = false;
        m_Resources = resources;
        m_DioramaConstructionSequence = m_UiFrame
            .Open<DioramaConstructionScreen>(new DioramaConstructionScreenProperties { Diorama = true })!
            .DioramaConstructionSequence;
        m_DioramaConstructionSequence.UpdateSegmentsCount(m_PlayerDiorama.DioramaSegmentIndex, m_PlayerDiorama.SegmentsCount);
        m_DioramaController.SetHudSettings(HideHudDelay, FillAcceleration, MaxFillSpeed);
        m_DioramaConstructionSequence.Skipped = Hurry;
        yield return Wait.For(m_DioramaConstructionSequence.IntroSequence(resources, SpendResources));
        yield return Wait.Until(() => m_SpendDone);
    }

    /// <summary>The player has tapped.</summary>
    public void SpendResources() => Run(SpendRoutine(m_Resources));

    public void FinishAndClose()
    {
        if (m_DioramaConstructionSequence is null)
            return;
        m_DioramaConstructionSequence.OutroSequence();
        m_DioramaConstructionSequence = null;
        m_UiFrame.TryClose<DioramaConstructionScreen>();
    }

    private void Hurry()
    {
        m_IsHurried = true;
        m_DioramaConstructionSequence?.LandAll();
    }

    private IEnumerator<Wait> SpendRoutine(int resources)
    {
        int segment = m_PlayerDiorama.DioramaSegmentIndex,
            count = m_PlayerDiorama.SegmentsCount;
        int remaining = m_PlayerDiorama.RemainingResourcesToCompleteCurrentSegment,
            cost = m_PlayerDiorama.GetSegmentResources(segment);
        var costs = Enumerable.Range(0, count).Select(m_PlayerDiorama.GetSegmentResources).ToArray();
        m_ResourcesPerParticle = Pace.BricksPerParticle(Math.Min(resources, m_PlayerDiorama.RemainingResourcesToBeFinished));
        m_DioramaManager.RepairDioramaBySpendingResources();
        while (resources >= 1 && segment < count)
        {
            Haptics.Play(Haptic.Medium);
            int left = Math.Max(remaining - resources, 0),
                spend = Math.Min(remaining, resources);
            var view = m_DioramaController.GetSegmentController(segment);
            view.StartRefresh();
            m_DioramaController.CountInhabitants(segment);
            yield return Wait.For(SingleSegmentSequence(segment, spend, resources, 1 - left / (float)cost));
            view.StopProgress();
            resources -= spend;
            if (left > 0)
                break;
            if (m_IsHurried)
                view.Run(view.CompleteSegmentWithDelay());
            else
            {
                yield return Wait.For(view.CompleteSegmentWithDelay());
                yield return Wait.Seconds(m_IsHurried ? 0 : NextSegmentDelay);
            }
            if (++segment < count)
                remaining = cost = costs[segment];
        }
        m_DioramaController.CountInhabitants();
        m_SpendDone = true;
    }

    private IEnumerator<Wait> SingleSegmentSequence(
        int targetSegmentIndex,
        int resourcesToSpend,
        int totalResources,
        float segmentProgressAtEndOfAnimation
    )
    {
        var sequence = m_DioramaConstructionSequence!;
        var view = m_DioramaController.GetSegmentController(targetSegmentIndex);
        sequence.UpdateSegmentsCount(targetSegmentIndex, m_PlayerDiorama.SegmentsCount);
        int extra = resourcesToSpend % m_ResourcesPerParticle,
            sent = 0;
        float elapsed = 0;
        resourcesToSpend -= extra;
        totalResources -= extra;
        while (sent < resourcesToSpend && !m_IsHurried)
        {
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
        // In a hurry all that was still to be sent goes in with what was left over anyway.
        extra += resourcesToSpend - sent;
        sequence.SetResourceCounterText(totalResources - resourcesToSpend);
        if (extra > 0)
        {
            m_DioramaManager.SpendResources(extra);
            sequence.EmitParticleFromResourceDisplayToTarget(ScreenPointOf(view), 1, null);
        }
        while (view.CurrentProgress < segmentProgressAtEndOfAnimation - 1e-5f)
        {
            if (m_IsHurried)
                view.Finish();
            yield return Wait.Frame;
        }
    }

    private void OnResourceArrivedToTarget()
    {
        m_DioramaManager.SpendResources(m_ResourcesPerParticle);
        Sound.Post(ParticleHitSound, this);
    }

    private static Vector3 ScreenPointOf(DioramaVisualSegment view) =>
        Camera.Main is { } camera ? camera.ToScreen(view.ParticleTargetPosition) with { Z = 0 } : default;
}
