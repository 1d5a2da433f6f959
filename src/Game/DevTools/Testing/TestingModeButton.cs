/*
 * Opens the testing screen and hands it the play button's own handler, so that Play over there
 * goes the same way as the ordinary button.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Beside the play button of a development build.</summary>
public sealed class TestingModeButton : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private CheatsManager m_Cheats = null!;

    private Button m_Open = null!;

    protected override void Build(Builder b) =>
        b.Size(130, 76)
            .Pin(Align.TopRight)
            .At(40, 40)
            .Scale(0.8f)
            .Command(out m_Open, "Test", () =>
                m_Frame.Open<TestingModeScreen>(new TestingModeScreenProperties(Above<PlayButtonSelector>()!.OnPlayButtonPressed))
            );

    /// <summary>
    /// Only the inner button is switched off, so this component stays active and can show it again.
    /// </summary>
    protected override void OnUpdate() => m_Open.Active = m_Cheats.ShowsButtons;
}
