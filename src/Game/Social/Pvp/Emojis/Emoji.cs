namespace Tumbrix.Social;

/// <summary>A face that pops up, and rocks like the toy that it is.</summary>
public sealed class Emoji : Component
{
    public float Side = 130;

    private Image m_Face = null!;

    protected override void Build(Builder b) =>
        b.Size(Side, Side)
            .Image(out m_Face, values: i => i.CatchesHits = false, size: new(Side))
            .Clip("Loop", 1.1f, k => k.PunchRotation("Face", new(0, 0, 18), 4).PunchScale("Face", new(0.16f), 2).On(Clock.Real).Loop());

    public void Show(EmojiConfig config) => m_Face.Sprite = config.Picture;

    public void StartLoop()
    {
        Scale = default;
        this.ScaleTo(1, 0.3f).Ease(Ease.OutBack).On(Clock.Real);
        Anim.Play("Loop");
    }
}
