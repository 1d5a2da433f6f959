namespace Tumbrix.Battle;

/// <summary>A few things of one kind, shown one by one, and how many they are.</summary>
public sealed class IconRewardElement : Component
{
    public string UpdateSfxEvent = "star";
    public float AnimationDuration = 0.5f;

    private readonly List<Node> m_Icons = [];
    private Row m_IconsRoot = null!;
    private Text m_Amount = null!;

    protected override void Build(Builder b) =>
        b.Size(220, 236)
            .Panel("tile")
            .Row(out m_IconsRoot, _ => { }, gap: -40, size: new(200, 142), at: new(0, 32))
            .Text(out m_Amount, "paper-heading", t => t.Size = 48, size: new(200, 60), at: new(0, -68));

    public void ResetValue()
    {
        foreach (var icon in m_Icons)
            icon.Destroy();
        m_Icons.Clear();
        // An empty tile would look like a missing picture: it comes with its things.
        StopTweens();
        Scale = default;
    }

    /// <summary>All are there within the animation's time.</summary>
    public void AnimateIcons(IReadOnlyList<Sprite?> icons)
    {
        ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        m_Amount.Number = icons.Count;
        float size = MathF.Min(142, 240f / Math.Max(icons.Count, 1));
        for (int i = 0; i < icons.Count; i++)
        {
            var icon = Create<Image>(m_IconsRoot, image => image.Sprite = icons[i]);
            icon.Rect.Size = new(size, size);
            icon.Scale = default;
            icon.ScaleTo(1, 0.25f).Ease(Ease.OutBack).After(AnimationDuration / icons.Count * i).OnBegin(() => Sound.Post(UpdateSfxEvent, this));
            m_Icons.Add(icon.Node);
        }
    }
}
