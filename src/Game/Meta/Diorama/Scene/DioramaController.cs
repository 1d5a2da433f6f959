/*
 * Joins the model of a base with what shows its progress: a visual segment for each building, the
 * inhabitants, the sea and the construction sequence. Build makes the model from Look first,
 * because the segments and the theme are read from it. InitializeDiorama then fills the segments
 * from a DioramaBase, and RefreshSegment updates single ones as bricks arrive. The number of
 * inhabitants follows from the segments' progress, but only when UpdateInhabitants is called.
 */
namespace Tumbrix.Meta;

/// <summary>A diorama in the world: shows how far a base is built, on the home page, in pictures and wherever else one stands.</summary>
public sealed class DioramaController : Component
{
    /// <summary>
    /// With all five buildings finished this makes 3 + 2 * 5 = 13, the number over which
    /// Inhabitants spreads its corners.
    /// </summary>
    private const int FirstInhabitants = 3;
    /// <summary>
    /// One metre further forward than the middle of the digits, which is at z -3.1 by default.
    /// </summary>
    private const float BeforeDigits = -4.1f;

    private readonly List<DioramaVisualSegment> m_SegmentControllers = [];
    private BaseModel m_Model = null!;
    private Inhabitants m_Inhabitants = null!;
    private DioramaBackground m_Background = null!;
    private DioramaAnimationSequenceController m_DioramaAnimationSequenceController = null!;

    public ITemplate<BaseModel> Look = new Template<BaseModel>();
    public string ConstructionFinishedSound = "";

    public BaseModel Model => m_Model;

    public DioramaAnimationSequenceController AnimationSequence => m_DioramaAnimationSequenceController;

    protected override void Build(Builder b)
    {
        b.Use(out m_Model, Look);
        for (int i = 0; i < BaseModel.Buildings; i++)
        {
            // A base may have fewer than five buildings: isle 40 has three digits and a landmark,
            // so building 4 has no holder and four segments are made. Other methods use the
            // position in this list as the segment's index, so gaps may come only at the end.
            if (m_Model.HolderOf(i) is null)
                continue;
            b.Use(out DioramaVisualSegment segment, s => (s.Model, s.SegmentIndex) = (m_Model, i));
            m_SegmentControllers.Add(segment);
        }
        var theme = DioramaTheme.Named(m_Model.Theme);
        b.Use(out m_Inhabitants, x =>
            {
                x.Kinds = theme.Inhabitants;
                x.BackMost = m_Model.Number > 0 ? BeforeDigits : x.BackMost;
            })
            .Use(out m_Background, x => x.Theme = theme)
            .With(out m_DioramaAnimationSequenceController);
    }

    // Showing a model

    public void InitializeDiorama(DioramaBase diorama, bool animate)
    {
        // A model can have more buildings than the diorama has segments. Those are not asked for
        // their remaining bricks and get 0.
        for (int i = 0; i < m_SegmentControllers.Count; i++)
            InitializeSegment(
                i,
                diorama.GetDioramaProgressFactorForSegment(diorama.DioramaIndex, i),
                i < diorama.SegmentsCount ? diorama.GetRemainingResourcesToCompleteSegment(diorama.DioramaIndex, i) : 0,
                diorama.IsSegmentDamaged(i),
                shouldShowHud: true,
                animate
            );
        // Comes after the loop, since it counts the segments that are finished.
        UpdateInhabitants();
    }

    public void InitializeSegment(
        int segmentIndex,
        float segmentProgressFactor,
        int remainingResources,
        bool isDamaged,
        bool shouldShowHud,
        bool shouldAnimate
    ) => m_SegmentControllers[segmentIndex].InitProgress(segmentProgressFactor, remainingResources, isDamaged, shouldShowHud, shouldAnimate);

    /// <summary>
    /// Leaves the inhabitants as they are. After a segment is finished, UpdateInhabitants has to be
    /// called for its two to move in.
    /// </summary>
    public void RefreshSegment(int segmentIndex, float segmentProgressFactor, int remainingResources) =>
        m_SegmentControllers[segmentIndex].ApplyProgress(segmentProgressFactor, remainingResources);

    /// <summary>
    /// Throws for a building the model doesn't have, as no segment was made for it.
    /// </summary>
    public DioramaVisualSegment GetSegmentController(int segmentIndex) => m_SegmentControllers[segmentIndex];

    public Vector3 GetSegmentWorldPosition(int segmentIndex) => m_SegmentControllers[segmentIndex].ParticleTargetPosition;

    public void LeadSigns(Func<Vector3, Camera, Vector3> detour)
    {
        foreach (var segment in m_SegmentControllers)
            segment.SignDetour = detour;
    }

    public void SetHudSettings(float hideDelay, float acceleration, float maxSpeed)
    {
        foreach (var segment in m_SegmentControllers)
            segment.SetHudSettings(hideDelay, acceleration, maxSpeed);
    }

    /// <summary>Those who live on it turn with it.</summary>
    public void SetSegmentsRotation(Quaternion rotation, float duration)
    {
        Turn(m_Model, rotation, duration);
        Turn(m_Inhabitants, rotation, duration);
    }

    /// <summary>The sea, and what swims in it.</summary>
    public void ShowBackground(bool show)
    {
        // Boat and jetty are parts of the base's own model, not of the background, so both have to
        // be switched.
        m_Background.Active = show;
        m_Model.ShowHarbour(show);
    }

    /// <summary>All that would not stand still for a picture: inhabitants, smoke, the sign over the building site.</summary>
    public void ShowEffects(bool show)
    {
        // The buildings stay in sight, because they belong to the model and not to the segments.
        m_Inhabitants.Active = show;
        foreach (var segment in m_SegmentControllers)
            segment.Active = show;
    }

    private static void Turn(Component part, Quaternion rotation, float duration)
    {
        // A turn that is still running would go on writing its own rotation over the new one, also
        // where that is set at once.
        part.StopTweens();
        if (duration > 0)
            part.TurnTo(rotation, duration);
        else
            part.Rotation = rotation;
    }

    // Presentations

    public IEnumerator<Wait> TriggerConstructionSequenceCoroutine(int resources)
    {
        // The sound waits for the whole sequence, and is not heard if the coroutine is stopped
        // before its end.
        yield return Wait.For(m_DioramaAnimationSequenceController.AllSegmentsSequence(resources));
        Sound.Post(ConstructionFinishedSound, this);
    }

    /// <summary>Each finished building is a home for two. While one is built, they all come to look.</summary>
    public void UpdateInhabitants(int? watchedSegment = null)
    {
        // Count goes before LookAt, which shortens the pause of every toy: newcomers then set out
        // with the others, within 0.4 seconds. Two finished buildings give 3 + 2 * 2 = 7 toys.
        m_Inhabitants.Count = FirstInhabitants + 2 * m_SegmentControllers.Count(segment => segment.CurrentProgress >= 1);
        // A fill of 0 gives the foot of the building, however high it stands by now.
        m_Inhabitants.LookAt(watchedSegment is { } i ? m_Model.WorkPlace(i, 0) : null);
    }

    /// <summary>All buildings hop, one after the other.</summary>
    public void Cheer()
    {
        m_Inhabitants.Cheer();
        // Of five buildings the last hops after 4 * 0.12 = 0.48 seconds. Jump is bound to its
        // segment within the loop; a lambda would read i only when it runs, after the loop has
        // ended.
        for (int i = 0; i < m_SegmentControllers.Count; i++)
            Tween.Later(i * 0.12f, m_SegmentControllers[i].Jump, owner: this);
    }
}
