namespace Tumbrix.Battle;

/// <summary>What stands and acts during one phase of a chunk.</summary>
public class PhaseController : Component, ICheckedContent
{
    /// <summary>Seconds of the phase, and of its announcement before.</summary>
    public float PhaseTime = 6,
        PreActiveTime = ChunkTimedEvent.Sign;

    /// <summary>The height of the phase's things while it rests and while it is active.</summary>
    public Vector2 MinMaxYPos = new(-2.8f, 0);
    public float AnimTime = 0.4f;
    public Ease Ease = Ease.OutBack;
    public string LaunchSound = "rise";
    public List<Effector> Effectors = [];

    /// <summary>What rises and sinks.</summary>
    public List<Node> Transforms = [];

    /// <summary>What the opponents fire when it starts, one after the other.</summary>
    public List<UnitWaveData> UnitWaveData = [];
    public VisualFeedbackGroup? ActiveFeedbackGroup,
        PreActiveFeedbackGroup;

    private readonly List<MoveOnSpline> m_MoveOnSplines = [];
    private Tween?[] m_Tweens = [];
    private int m_CurrentUnitWave;

    public event Action? Launched;

    public bool IsActivePhase { get; private set; }

    public bool HasUnitWaves => UnitWaveData.Count > 0;

    /// <summary>For a phase that is one thing in the road: a rail marks its place, and sparks tell when it will come.</summary>
    protected void BuildAround(Effector effector, Builder b, float railLength)
    {
        b.Model("gate-rail", rail => rail.Scale = new(railLength, 1, 1.4f))
            .Particles(out var sparks, "fx/rising", effect => effect.LocalPosition = new(0, 0.1f, 0))
            .With(out VisualFeedbackGroup announcement, group => group.VFX = [sparks]);
        Effectors = [effector];
        PreActiveFeedbackGroup = announcement;
    }

    public UnitWaveData GetAndIncrementUnitWave()
    {
        var wave = UnitWaveData[m_CurrentUnitWave];
        m_CurrentUnitWave = (m_CurrentUnitWave + 1) % UnitWaveData.Count;
        return wave;
    }

    /// <summary>The state at the beginning, without the change.</summary>
    public void InitPhase(bool active)
    {
        m_Tweens = new Tween?[Transforms.Count];
        this.AllBelow(m_MoveOnSplines);
        IsActivePhase = active;
        foreach (var thing in Transforms)
            thing.LocalPosition = thing.LocalPosition with { Y = HeightWhen(active) };
        foreach (var effector in Effectors)
            effector.IsActive = active;
    }

    public void SetActivePhase(bool active, float animTime)
    {
        if (active == IsActivePhase)
            return;
        IsActivePhase = active;
        foreach (var effector in Effectors)
            effector.IsActive = active;
        for (int i = 0; i < Transforms.Count; i++)
        {
            m_Tweens[i]?.Kill();
            m_Tweens[i] = Transforms[i].LocalMoveTo(HeightWhen(active), animTime, Axis.Y).Ease(Ease);
        }
        if (active)
            ActiveFeedbackGroup?.Show();
        else
            ActiveFeedbackGroup?.Hide();
        PreActiveFeedbackGroup?.Hide();
        if (!active)
            return;
        Sound.Post(LaunchSound, this);

        foreach (var mover in m_MoveOnSplines)
        {
            if (!mover.Enabled)
                continue;
            mover.Restart(animTime);
            mover.Stop();
        }
        Launched?.Invoke();
    }

    /// <summary>What isn't there yet tells where it will be.</summary>
    public void Announce(bool on)
    {
        foreach (var effector in Effectors)
            effector.IsNext = on && !effector.IsActive;
        if (on)
            PreActiveFeedbackGroup?.Show();
        else
            PreActiveFeedbackGroup?.Hide();
    }

    private float HeightWhen(bool active) => active ? MinMaxYPos.Y : MinMaxYPos.X;

    public IEnumerable<string> Validate()
    {
        if (PhaseTime <= 0)
            yield return "the PhaseTime must be above 0";
        if (PreActiveTime > PhaseTime)
            yield return "the PreActiveTime must fit into the phase";
        if (AnimTime < 0 || AnimTime > PhaseTime)
            yield return "the AnimTime must fit into the phase";
    }
}
