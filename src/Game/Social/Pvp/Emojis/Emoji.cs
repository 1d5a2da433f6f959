namespace Tumbrix.Social;

/// <summary>A face that pops up, and rocks like the toy that it is.</summary>
public sealed class Emoji : Component
{
    /// <summary>The size of the face for which effects are made.</summary>
    private const float EffectSide = 220;

    public float Side = 130;

    private Image m_Face = null!;
    private Particles? m_Burst;

    protected override void Build(Builder b) =>
        b.Size(Side, Side)
            .Image(out m_Face, values: i => i.CatchesHits = false, size: new(Side))
            .Clip("Loop", 1.1f, k => k.PunchRotation("Face", new(0, 0, 18), 4).PunchScale("Face", new(0.16f), 2).On(Clock.Real).Loop());

    public void Show(EmojiConfig config) => m_Face.Sprite = config.Picture;

    public void StartLoop(Effect? effect)
    {
        m_Burst?.Destroy();
        if (effect is not null)
        {
            m_Burst = Create(new Template<Particles>(burst => burst.Effect = effect), this, burst => burst.Scale = new(Side / EffectSide));
            m_Burst.ToBack();
            m_Burst.Play();
        }
        Scale = default;
        this.ScaleTo(1, 0.3f).Ease(Ease.OutBack).On(Clock.Real);
        Anim.Play("Loop");
    }
}
