using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>A button at the window's edge, which shows and hides the cheats. They are built when they are first asked for.</summary>
public sealed class CheatsMenu : Component
{
    /// <summary>Over the frame of screens, under the stand-ins.</summary>
    private const int Order = 20_000;

    [Inject]
    private CheatsManager m_Cheats = null!;

    private Canvas m_Canvas = null!;
    private Group m_MenuButton = null!;
    private CheatsWindow? m_Window;

    /// <summary>Unseen, for a clean picture, it can still be pressed.</summary>
    public void ShowButton(bool isSeen) => m_MenuButton.Alpha = isSeen ? 1 : 0;

    protected override void Build(Builder b) =>
        b.With(out m_Canvas, x => x.Order = Order)
            .Child("MenuButton", c => c.Size(190, 76).Pin(Align.Top).At(0, -2).Scale(0.8f).Group(out m_MenuButton).Command("Cheats", Toggle));

    protected override void OnUpdate() => m_MenuButton.Active = m_Cheats.ShowsButtons;

    private void Toggle()
    {
        if (m_Window is null)
            m_Window = Create<CheatsWindow>(m_Canvas);
        else
            m_Window.Active = !m_Window.Active;
    }
}
