/*
 * Collects an address and a password and hands them to the callback in the properties. Each change
 * of either field runs Refresh, which decides whether the button can be pressed. The button and
 * the password field's submit both end in LogIn, which checks again, calls back and closes.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Backend;

public sealed class EmailLoginPopupProperties(Action<string, string>? loginButtonCallback) : ScreenPropertiesBase
{
    /// <summary>Takes address and password.</summary>
    public Action<string, string>? LoginButtonCallback => loginButtonCallback;
}

public sealed class EmailLoginPopup : UIScreen<EmailLoginPopupProperties>
{
    private EventPopup m_Popup = null!;
    private TextInput m_Email = null!,
        m_Password = null!;
    private Button m_LoginButton = null!;

    protected override void Build(Builder b) =>
        b.Notice(out m_Popup, this, "blue", "Account_EmailLogIn", "icons/mail", c =>
            c.TextInput(out m_Email, Localization.GetTranslation("Account_Email"), size: new(860, 116))
                .TextInput(out m_Password, Localization.GetTranslation("Account_Password"), size: new(860, 116))
                .Answer(out m_LoginButton, "confirm", "Account_LogIn")
        );

    protected override void OnCreated()
    {
        m_Popup.CloseButton.Active = true;
        m_Password.Masked = true;
        m_Email.Changed += _ => Refresh();
        m_Password.Changed += _ => Refresh();
        m_Email.Submitted += _ => m_Password.Focus();
        m_Password.Submitted += _ => LogIn();
        m_LoginButton.OnClick(LogIn);
    }

    protected override void OnOpening() => Refresh();

    /// <summary>
    /// The password does not outlast the popup; the address is left in its field.
    /// </summary>
    protected override void OnClosed() => m_Password.Value = "";

    /// <summary>
    /// The address is trimmed and the password is not: a single space counts as no address, but as
    /// a password of one character.
    /// </summary>
    private void Refresh() => m_LoginButton.Interactable = m_Email.Value.Trim().Length > 0 && m_Password.Value.Length > 0;

    private void LogIn()
    {
        // Input that arrives while the popup is still opening or already closing is dropped.
        if (State != ScreenState.Opened)
            return;
        // Submitting the password gets here even when the button is disabled. The focus moves to
        // what is missing: the address if a password is there, otherwise the password.
        if (!m_LoginButton.Interactable)
        {
            (m_Password.Value.Length > 0 ? m_Email : m_Password).Focus();
            return;
        }
        Properties!.LoginButtonCallback?.Invoke(m_Email.Value.Trim(), m_Password.Value);
        UI_Close();
    }
}
