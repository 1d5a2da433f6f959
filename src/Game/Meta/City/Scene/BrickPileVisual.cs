namespace Tumbrix.Meta;

/// <summary>A heap of bricks, as high as the pile is full.</summary>
public sealed class BrickPileVisual : Component
{
    /// <summary>A pile that holds anything shows its first brick.</summary>
    private const float FirstBrick = 0.02f;

    private static readonly ShaderValue s_Fill = new("_Fill");

    private Model m_Bricks = null!;

    protected override void Build(Builder b) => b.Model(out m_Bricks, "city-pile");

    /// <summary>The heap narrows upwards, so its lower courses take the greater part of the bricks.</summary>
    public void SetBricksRatio(float ratio)
    {
        m_Bricks.Active = ratio > 0;
        m_Bricks.Set(s_Fill, Num.Lerp(FirstBrick, 1, ratio * (0.6f + 0.4f * ratio)));
    }

    public void Bump()
    {
        if (!m_Bricks.IsTweening)
            m_Bricks.PunchScale(new(0.05f, -0.08f, 0.05f), 0.2f, 1, 0);
    }
}
