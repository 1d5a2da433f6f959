/*
 * Asks before a fight is left, and holds the game's time at 0 while the question is open. Either
 * answer closes the popup, and only the home button goes on to call OnLeft.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class LeavePopupProperties(Action onLeft) : ScreenPropertiesBase
{
    public Action OnLeft => onLeft;
}

/// <summary>Who leaves a fight loses what he won in it, so he is asked first. The fight waits for his answer.</summary>
public sealed class LeavePopup : UIScreen<LeavePopupProperties>
{
    [Inject]
    private TimeScaleManager m_Time = null!;

    private Button m_Home = null!,
        m_Stay = null!;

    protected override void Build(Builder b) =>
        b.With<SimpleScaleTransition>(t => Transition = t)
            .Notice(out _, null, "coral", "Leave_Title", "icons/home", c =>
                c.Label("notice", "Leave_Text")
                    .Line(KitLayout.AnswerHeight, r => r.Answer(out m_Home, "cancel", "Leave_Home").Answer(out m_Stay, "confirm", "Leave_Stay"))
            );

    protected override void OnCreated()
    {
        m_Stay.OnClick(UI_Close);
        m_Home.OnClick(() =>
        {
            // Closes first, so that the popup is already told to go when the callback leads
            // elsewhere.
            UI_Close();
            Properties!.OnLeft();
        });
    }

    /// <summary>
    /// OnDisable sets the scale back to 1, so time returns whichever way the popup goes off.
    /// </summary>
    protected override void OnEnable() => m_Time.AnimateToTimeScale(this, 0, 0);

    protected override void OnDisable() => m_Time.AnimateToTimeScale(this, 1, 0);
}
