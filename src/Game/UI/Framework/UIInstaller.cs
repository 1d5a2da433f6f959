namespace Tumbrix.UI;

/// <summary>Gives the frame the screens of every feature: each brings one file under content/screens.</summary>
public sealed class UIInstaller : Installer
{
    public override void Install(Bindings b) => b.Bind<ScreenRegistration>().Eager();

    private sealed class ScreenRegistration
    {
        public ScreenRegistration(UIFrame frame)
        {
            foreach (var group in Content.All<ScreenInfoGroup>().Where(g => !g.AtBoot))
                frame.AddScreens(group);
        }
    }
}
