/*
 * Leads through two questions to the deletion of the account. Ask shows the confirmation of the
 * surrounding screen, whose yes opens DeleteAccountPopup, and only that popup's confirmation calls
 * Delete. Refusals by the server and other exceptions both end in Fail.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>For a player who has linked an account. It asks twice.</summary>
public sealed class DeleteAccountButton : Component
{
    [Inject]
    private IAccountManager m_Accounts = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_Delete = null!;

    protected override void Build(Builder b) =>
        b.Size(800, 76).Row(r => r.Button(out m_Delete, "low-tin", Localization.GetTranslation("Settings_DeleteAccount")));

    protected override void OnCreate() => m_Delete.OnClick(Ask);

    private void Ask()
    {
        var question = Above<UIScreenBase>()!.Below<ConfirmationPopupOver>(inactive: true)!;
        question.Show(Localization.GetTranslation("Settings_DeleteAccount_Yes"), () =>
        {
            // The first question is hidden before the second opens, so that they do not overlap.
            question.HideConfirmationPopup();
            m_Frame.Open<DeleteAccountPopup>(new DeleteAccountPopupProperties(Delete));
        });
    }

    private void Delete() =>
        Busy.While(m_Frame, () =>
            m_Accounts.DeleteAccountAndRestart(
                (status, message) => Fail($"Failed account deletion with code \"{status}\" (\"{message}\")"),
                error => Fail($"Failed account deletion {error.Message}")
            )
        );

    /// <summary>
    /// The reason goes to the log in any case, while the player sees a general popup, chosen by
    /// whether the device is online. No popup opens once the button is gone.
    /// </summary>
    private void Fail(string reason)
    {
        BackendLog.LogError(reason);
        if (Alive)
            m_Frame.Open(Device.Online ? typeof(ErrorPopup) : typeof(InternetRequiredPopup));
    }
}
