namespace Tumbrix.UI;

/// <summary>Says once, on the quiet home page, that the disk takes no more progress. The game itself goes on trying.</summary>
public sealed class DiskFullNotice(UIFrame frame, HomeScreenSequenceRunner home) : ITick
{
    private bool m_WasShown;

    void ITick.Tick()
    {
        if (m_WasShown || !Saves.AreAtRisk || !home.IsQuiet)
            return;
        m_WasShown = true;
        frame.Open<DiskFullPopup>();
    }
}
