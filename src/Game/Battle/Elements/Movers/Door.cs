/*
 * Set is the one place that applies a degree of closing, to the model's pose and to the two shapes
 * on the ground together. MoveTo reaches it through a tween, and OnCreate calls it once so that
 * both agree from the start.
 */
namespace Tumbrix.Battle;

/// <summary>Two leaves that slide from the posts to the middle, and bar the way.</summary>
public sealed class Door : Component, ICheckedContent
{
    private const string Clip = "close";
    private const float ModelWidth = 4,
        ClipSeconds = 0.4f;

    /// <summary>Metres between the posts.</summary>
    public float Width = ModelWidth;

    private readonly GroundShape[] m_Leaves = new GroundShape[2];
    private Model m_Model = null!;
    private Tween? m_Move;

    /// <summary>0 open, 1 closed.</summary>
    public float Closed { get; private set; }

    public void MoveTo(float closed, float seconds, Ease ease)
    {
        // Two tweens would both write through Set. The new one starts from the present Closed, so
        // a door turned back halfway does not jump.
        m_Move?.Kill();
        Sound.Post("door", this);
        m_Move = Tween.Value(Closed, closed, seconds, Set, owner: this).Ease(ease).On(Clock.Step);
    }

    public void Set(float closed)
    {
        Closed = closed;
        // Closed keeps the raw value; pose and leaves use the clamped one, so an overshooting ease
        // cannot overstretch them.
        m_Model.Pose(Clip, Num.Clamp01(closed) * ClipSeconds);
        for (int i = 0; i < 2; i++)
        {
            var leaf = m_Leaves[i];
            // A leaf is 1 wide, so its scale is its width in metres. With Width 4 and closed 0.5
            // each is 1 wide, centred at -1.5 and 1.5: it touches its post and leaves 2 free.
            float width = Num.Clamp01(closed) * Width / 2;
            leaf.Enabled = width > 0.05f;
            leaf.Scale = new(width, 1, 1);
            leaf.LocalPosition = new((i == 0 ? -1 : 1) * (Width - width) / 2, 0, 0);
        }
    }

    protected override void Build(Builder b)
    {
        b.Model(out m_Model, "door", m => m.Scale = new(Width / ModelWidth, 1, 1));
        for (int i = 0; i < 2; i++)
            b.Use(out m_Leaves[i], leaf =>
            {
                leaf.Size = new(1, 0.4f);
                leaf.Height = 1.8f;
            });
    }

    protected override void OnCreate() => Set(Closed);

    public IEnumerable<string> Validate()
    {
        if (Width <= 0)
            yield return "a door needs a width";
        foreach (string problem in Arena.CheckReach(this, Width / 2))
            yield return problem;
    }
}
