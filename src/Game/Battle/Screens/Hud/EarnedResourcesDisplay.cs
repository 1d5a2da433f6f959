/*
 * Holds the number of landed bricks and, after a change, writes it to the counter and bounces it
 * once in the next update.
 */
namespace Tumbrix.Battle;

/// <summary>The bricks of this level, as many as have landed.</summary>
public sealed class EarnedResourcesDisplay : Component
{
    private HudCounter m_Text = null!;
    private int m_Resources;
    /// <summary>
    /// Starts true, so that the first update writes the 0, at which HudCounter scales itself to
    /// nothing.
    /// </summary>
    private bool m_Dirty = true;

    public int Resources
    {
        get => m_Resources;
        set
        {
            m_Resources = value;
            m_Dirty = true;
        }
    }

    /// <summary>Where bricks land.</summary>
    public Node Target => m_Text.Picture;

    protected override void Build(Builder b) =>
        b.Size(290, 76)
            .Use(out m_Text, x =>
            {
                x.Icon = "icons/brick";
                x.Rect.Pin(Align.Right);
            });

    protected override void OnUpdate()
    {
        // Several bricks that land in one frame share one write and one bounce.
        if (!m_Dirty)
            return;
        m_Dirty = false;
        m_Text.Show(m_Resources);
        m_Text.Bounce();
    }
}
