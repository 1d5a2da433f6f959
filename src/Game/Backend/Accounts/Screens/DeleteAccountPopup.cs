/*
 * Asks for the final yes and passes it on only after the popup has closed. The confirm button sets
 * m_IsConfirmed and closes; OnClosed reads the flag. Cancel just closes, so the flag stays false
 * and the callback is not run.
 */
using Tumbrix.UI;

namespace Tumbrix.Backend;

public sealed class DeleteAccountPopupProperties(Action? onConfirmationCallback) : ScreenPropertiesBase
{
    public void TriggerConfirmationCallback() => onConfirmationCallback?.Invoke();
}

/// <summary>The last question before an account is gone for good.</summary>
public sealed class DeleteAccountPopup : UIScreen<DeleteAccountPopupProperties>
{
    private Button m_Cancel = null!,
        m_Confirm = null!;
    private bool m_IsConfirmed;

    protected override void Build(Builder b) =>
        b.Notice(out _, this, "coral", "Settings_DeleteAccount", "pictures/fallen", c =>
            c.Label("notice", "Account_DeleteText")
                .Line(KitLayout.AnswerHeight, r =>
                    r.Answer(out m_Cancel, "neutral", "Common_Cancel").Answer(out m_Confirm, "cancel", "Account_Delete")
                )
        );

    protected override void OnCreated()
    {
        m_Cancel.OnClick(UI_Close);
        m_Confirm.OnClick(() =>
        {
            m_IsConfirmed = true;
            UI_Close();
        });
    }

    /// <summary>
    /// Without this reset, a yes from an earlier opening of the same screen would turn a later
    /// cancel into a deletion.
    /// </summary>
    protected override void OnOpening() => m_IsConfirmed = false;

    protected override void OnClosed()
    {
        if (m_IsConfirmed)
            Properties!.TriggerConfirmationCallback();
    }
}
