/*
 * Shows or hides the whole interface through the frame's alpha, and the charge bar and cheats
 * button one by one through switches.
 */
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Hides the interface, for pictures and films of the game.</summary>
public sealed class UIPanel : CheatsPanel
{
    [Inject]
    private LevelManager m_Levels = null!;

    protected override void BuildLines(Builder b) =>
        b.Entry("Interface", r => r.Command("Show all", () => Frame.CanvasGroup.Alpha = 1).Command("Hide all", () => Frame.CanvasGroup.Alpha = 0))
            .Switch(out _, "Charge bar", true, ShowChargeBar)
            .Switch(out _, "Cheats button", true, on => Above<CheatsMenu>()!.ShowButton(on));

    /// <summary>
    /// The search includes inactive displays, as a hidden bar could not be found again otherwise.
    /// </summary>
    private void ShowChargeBar(bool isShown) =>
        m_Levels.CurrentLevel?.PlayerController.Cannon.Below<ShootFeverDisplay>(inactive: true)?.Active = isShown;
}
