namespace Tumbrix.Events;

/// <summary>On the player's row while it moves: a green arrow that hops upwards, or a grey one that nods downwards.</summary>
public sealed class RankMoveArrow : Component
{
    private const float Side = 76,
        Hop = 18,
        SecondsAfterLanding = 0.8f;

    private Image m_Arrow = null!;

    protected override void Build(Builder b) =>
        b.Size(Side, Side).Pin(Align.Right).At(-240, 4).Ignore().Image(out m_Arrow, "icons/up", i => i.CatchesHits = false, size: new(Side));

    /// <param name="placesGained">Below 0 when he has fallen back.</param>
    public void Show(int placesGained)
    {
        bool fellBack = placesGained < 0;
        m_Arrow.Active = placesGained != 0;
        m_Arrow.Grey = fellBack;
        m_Arrow.LocalEuler = new(0, 0, fellBack ? 180 : 0);
        m_Arrow.AnchorTo(new(0, fellBack ? -Hop : Hop), fellBack ? 0.35f : 0.2f).Ease(Ease.OutQuad).Loops(0, back: true);
        Scale = default;
        this.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
    }

    public void Leave() => this.ScaleTo(0, 0.2f).Ease(Ease.InBack).After(SecondsAfterLanding).Then(() => Destroy());
}
