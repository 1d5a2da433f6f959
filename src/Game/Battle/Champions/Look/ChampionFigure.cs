/*
 * Builds a model with its animator and turns five acts into timelines, each joining a clip, a
 * movement of the whole figure and timed cues. A cue runs through Raise, which plays its effect
 * and sound, may shake the camera, and passes a signal to those who listen to Signalled. Reset
 * undoes what the movements did to the figure, so that it can be shown again.
 */
namespace Tumbrix.Battle;

/// <summary>One shape of a champion: a model, and a timeline for each thing that he does in it.</summary>
public sealed class ChampionFigure : Component
{
    public string File = "";
    public float Size = 1;
    public UnitAnimationSet Animations = null!;
    /// <summary>
    /// Must be set before Build, which reads all five acts from it.
    /// </summary>
    public ChampionTimelines Timelines = null!;

    /// <summary>A shake of one metre, which each cue scales down to its own strength.</summary>
    private static readonly ShakeShape s_Shake = new() { Strength = 1, Decay = 0.35f };

    [Inject]
    private EffectPools m_Effects = null!;

    private Model m_Body = null!;
    private MeshRendererAnimator m_Animator = null!;

    public event Action<ChampionSignal>? Signalled;

    public MeshRendererAnimator Animator => m_Animator;

    public PlayableDirectorController Idle { get; private set; } = null!;
    public PlayableDirectorController Walk { get; private set; } = null!;
    public PlayableDirectorController Attack { get; private set; } = null!;
    public PlayableDirectorController Death { get; private set; } = null!;
    public PlayableDirectorController Disappear { get; private set; } = null!;

    protected override void Build(Builder b)
    {
        b.Model(out m_Body, File, m =>
            {
                m.Shadow = 0.8f;
                m.Scale = new(Size);
            })
            .With(out m_Animator, a =>
            {
                a.Renderer = m_Body;
                a.Animations = Animations;
                // The animator gets the same size as the model, so the two must be changed
                // together.
                a.ModelScale = Size;
            });
        Idle = Direct(b, Timelines.Idle, loops: true);
        Walk = Direct(b, Timelines.Walk, loops: true);
        Attack = Direct(b, Timelines.Attack);
        Death = Direct(b, Timelines.Death);
        Disappear = Direct(b, Timelines.Disappear);
    }

    /// <summary>Upright and whole, whatever its last life did to it.</summary>
    public void Reset()
    {
        // Comes first, or a running tween could turn or shrink the figure again after the reset.
        StopTweens();
        LocalRotation = Quaternion.Identity;
        // This is the figure's own scale, which the movements change; Size sits on the model below
        // it and isn't lost.
        Scale = Vector3.One;
        m_Animator.Reset();
    }

    public void Preload()
    {
        foreach (var timeline in new[] { Idle, Walk, Attack, Death, Disappear })
            timeline.Preload();
    }

    private PlayableDirectorController Direct(Builder b, ChampionAct act, bool loops = false)
    {
        // The act's own length wins, then that of the model's clip of the same name, then one
        // second. The model must therefore be built before the timelines.
        float seconds = act.Seconds > 0 ? act.Seconds : m_Body.Clips.FirstOrDefault(clip => clip.Name == act.Clip)?.Length ?? 1;
        b.Timeline(out var timeline, seconds, k =>
        {
            if (act.Clip.Length > 0)
                k.Animate("Body", act.Clip);
            Move(k, act.Move, seconds);
            // A cue's time is a share of the act: 0.5 in an act of 1.2 seconds comes at 0.6
            // seconds.
            foreach (var cue in act.Events)
                k.At(cue.At * seconds, () => Raise(cue));
            if (loops)
                k.Loop();
        });
        return new(timeline);
    }

    private static void Move(ClipBuilder k, ChampionMove move, float seconds)
    {
        // In 1.5 seconds, Topple turns him until 0.75 and shrinks him from 1.0 on. Burst swells
        // him for the first half and shrinks him in the second. A move not named here adds
        // nothing.
        if (move == ChampionMove.Topple)
            k.LocalTurnTo(-80, Axis.X, Ease.InCubic, from: 0, seconds: seconds / 2).ScaleTo(0, Ease.InBack, at: seconds * 2 / 3);
        else if (move == ChampionMove.Shrink)
            k.ScaleTo(0, Ease.InBack);
        else if (move == ChampionMove.Burst)
            k.ScaleTo(2.2f, Ease.OutCubic, seconds: seconds / 2).ScaleTo(0, Ease.OutCubic, from: 2.2f, at: seconds / 2);
    }

    private void Raise(ChampionEvent cue)
    {
        m_Effects.Play(cue.Effect, Position);
        Sound.Post(cue.Sound, this);
        if (cue.Shake > 0)
            Camera.Shake(s_Shake, Position, -Vector3.UnitY * cue.Shake);
        // Cues without a signal are for show alone and reach no listener.
        if (cue.Signal != ChampionSignal.None)
            Signalled?.Invoke(cue.Signal);
    }
}
