namespace Tumbrix.UI;

/// <summary>A sentence that answers a tap, and goes again.</summary>
public sealed class WordBubble : Component
{
    private const float SecondsToRead = 1.8f,
        FromEdge = 24;

    private Text m_Text = null!;
    private Tween? m_Leaves;

    protected override void Build(Builder b) =>
        b.Size(420, 84)
            .Panel("chip", p => p.CatchesHits = false)
            .Fit(Axes.Horizontal)
            .With<Row>(row => row.Pad = new Edges(30, 0))
            .Text(out m_Text, "lock-text")
            .Inactive();

    /// <param name="place">From the middle of what it belongs to; it moves aside where it would leave the picture.</param>
    public void Say(string text, Vector2 place)
    {
        m_Text.Value = text;
        Active = true;
        Rect.Anchored = place;
        var canvas = Above<Canvas>()!;
        float room = (canvas.Rect.Width - Rect.Width) / 2 - FromEdge,
            at = this.PlaceIn(canvas).X;
        Rect.Anchored = new(place.X + Math.Clamp(at, -room, room) - at, place.Y);
        this.StopTweens();
        Scale = new(0.6f);
        this.ScaleTo(1, 0.22f).Ease(Ease.OutBack).On(Clock.Real);
        m_Leaves?.Kill();
        m_Leaves = Tween.Later(SecondsToRead, () => Active = false, owner: this).On(Clock.Real);
    }
}
