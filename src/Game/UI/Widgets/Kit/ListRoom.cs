namespace Tumbrix.UI;

/// <summary>
/// The room that a list takes in a column. Its window reaches into the margins, so that it cuts off no stroke, shadow or badge;
/// it reaches up and down to the column's edge only where no neighbour stands.
/// </summary>
internal sealed class ListRoom : Component
{
    private const float BesideNeighbour = 6,
        WellMargin = 24;

    public Scroll Window = null!;

    /// <summary>With a height of its own the list lies in a well, which shows where it ends.</summary>
    public float? Height;

    private Edges m_Reach;

    protected override void Build(Builder b)
    {
        if (Height is not { } height)
        {
            b.Fill().Flex(1, 1);
            Fit();
            return;
        }
        var margins = new Edges(-WellMargin, 0);
        b.Strip(Align.Top, height).Child(out var well, c => c.Fill(margins).Panel("well", p => p.Radius = 20));
        well.ToBack();
        Window.Rect.Fill(margins);
    }

    protected override void OnLateUpdate()
    {
        if (Height is null)
            Fit();
    }

    private void Fit()
    {
        var reach = new Edges(-FeatureFrame.Margin, -ReachTowards(1), -FeatureFrame.Margin, -ReachTowards(-1));
        if (reach == m_Reach)
            return;
        m_Reach = reach;
        Window.Rect.Fill(reach);
    }

    private float ReachTowards(int way)
    {
        var siblings = Parent!.Children;
        for (int i = Index + way; i >= 0 && i < siblings.Count; i += way)
            if (siblings[i].Active)
                return BesideNeighbour;
        return FeatureFrame.Gap;
    }
}
