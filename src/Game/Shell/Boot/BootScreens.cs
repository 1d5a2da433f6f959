using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Readies the frame for what the start itself shows, long before the other screens come.</summary>
public sealed class BootScreens
{
    public BootScreens(UIFrame frame, Instantiator instantiator)
    {
        foreach (var group in Content.AllIn<ScreenInfoGroup>("screens").Where(g => g.AtBoot))
            frame.AddScreens(group);
        frame.Init(instantiator);
    }
}
