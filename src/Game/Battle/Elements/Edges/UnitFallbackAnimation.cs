namespace Tumbrix.Battle;

/// <summary>A flip-book of two pictures, which an event of a chunk or of a template turns over.</summary>
public sealed class UnitFallbackAnimation : Component
{
    /// <summary>Seconds for which a side shows at least.</summary>
    public float SideChangeTime = 0.125f;
    public Visual LeftRenderer = null!,
        RightRenderer = null!;

    private double m_LastAnimChange;
    private bool m_CurrentlyRight;

    public void Display()
    {
        Active = true;
        if (Time.Now <= m_LastAnimChange + SideChangeTime)
            return;
        m_CurrentlyRight = !m_CurrentlyRight;
        RightRenderer.Enabled = m_CurrentlyRight;
        LeftRenderer.Enabled = !m_CurrentlyRight;
        m_LastAnimChange = Time.Now;
    }
}
