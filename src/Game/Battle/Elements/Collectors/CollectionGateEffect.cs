namespace Tumbrix.Battle;

/// <summary>One gathered piece, which hops out of its gate's sign.</summary>
public sealed class CollectionGateEffect : Component
{
    /// <summary>Where it has faded away.</summary>
    public Vector2 Way;

    private Image m_Icon = null!;

    protected override void Build(Builder b) =>
        b.Image(out m_Icon, values: x => x.Active = false, size: new(90, 90))
            .Clip("Show", 0.5f, k =>
                k.Active("Icon", true)
                    .AnchorTo("Icon", Way, Ease.OutCubic, from: new(-92, 10))
                    .FadeTo("Icon", 0, Ease.InQuart, from: 1)
                    .Active("Icon", false, at: 0.5f)
            );

    public void Init(Sprite? icon) => m_Icon.Sprite = icon;

    public void Display()
    {
        ToFront();
        Anim.Play("Show");
    }
}
