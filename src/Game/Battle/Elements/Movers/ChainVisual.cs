/*
 * Draws a line between two anchors and moves its ends in every update, so whatever moves an anchor
 * need not tell the chain.
 */
namespace Tumbrix.Battle;

/// <summary>A chain that hangs between two things, wherever they go.</summary>
public sealed class ChainVisual : Component, ICheckedContent
{
    public Node BaseAnchor = null!,
        DestinationAnchor = null!;

    private Line m_Renderer = null!;

    /// <summary>
    /// Reads both anchors without a null check: they must be set before the first update, as
    /// Validate demands.
    /// </summary>
    public void RefreshVisual() => m_Renderer.SetPoints(BaseAnchor.Position, DestinationAnchor.Position);

    protected override void Build(Builder b) => b.Line(out m_Renderer, l =>
        {
            l.Width = 0.12f;
            l.Color = new(0.1f, 0.12f, 0.3f);
        });

    protected override void OnUpdate() => RefreshVisual();

    public IEnumerable<string> Validate()
    {
        if (BaseAnchor is null || DestinationAnchor is null)
            yield return "needs a BaseAnchor and a DestinationAnchor";
    }
}
