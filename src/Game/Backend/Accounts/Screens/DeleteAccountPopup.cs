using Tumbrix.Core;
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
        b.Sheet(this, 900, 820, Localization.GetTranslation("Settings_DeleteAccount"), canClose: false)
            .Image("pictures/fallen", x => x.KeepsShape = true, size: new(400, 250), at: new(0, 140))
            .Label("note", "Account_DeleteText", size: new(760, 170), at: new(0, -90))
            .Row(
                r =>
                    r.Button(out m_Cancel, "neutral", Localization.GetTranslation("Common_Cancel"), size: new(370, 120))
                        .Button(out m_Confirm, "cancel", Localization.GetTranslation("Account_Delete"), size: new(370, 120)),
                gap: 36,
                size: new(800, 130),
                at: new(0, 62),
                pin: Align.Bottom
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

    protected override void OnOpening() => m_IsConfirmed = false;

    protected override void OnClosed()
    {
        if (m_IsConfirmed)
            Properties!.TriggerConfirmationCallback();
    }
}
