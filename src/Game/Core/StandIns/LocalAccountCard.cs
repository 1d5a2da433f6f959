/*
 * Asks for an account name and closes with true or false. BuildSheet makes the controls and
 * OnCreate wires them. Each change of the text goes through OnTyped, which keeps AccountName and
 * the OK button in step, and Confirm relies on that button's state.
 */
namespace Tumbrix.Core;

/// <summary>In place of a provider's sign-in: the same name is the same account.</summary>
public sealed class LocalAccountCard : StandInCard
{
    private const int LongestName = 24;

    private TextInput m_Account = null!;
    private Button m_Ok = null!,
        m_Cancel = null!;

    /// <summary>
    /// Follows the typing, so it may hold a name after a cancel too; only the result of closing
    /// tells the two apart.
    /// </summary>
    public string AccountName { get; private set; } = "";

    protected override void BuildSheet(Builder b) =>
        b.Size(900, 760)
            .Image("icons/key", size: new(210, 210), at: new(0, 96), pin: Align.Top)
            .Text("paper-title", Localization.GetTranslation("StandIn_Account"), size: new(780, 80), at: new(0, -130), pin: Align.Top)
            .Text("body", Localization.GetTranslation("StandIn_AccountText"), size: new(760, 130), at: new(0, -215), pin: Align.Top)
            .TextInput(out m_Account, Localization.GetTranslation("StandIn_AccountName"), size: new(740, 116), at: new(0, -380), pin: Align.Top)
            .Row(
                r =>
                    r.Button(out m_Cancel, "cancel", Localization.GetTranslation("Common_Cancel"))
                        .Button(out m_Ok, "confirm", Localization.GetTranslation("Common_Ok")),
                gap: 36,
                size: new(800, 130),
                at: new(0, 70),
                pin: Align.Bottom
            );

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Account.Changed += OnTyped;
        m_Account.Submitted += _ => Confirm();
        m_Ok.OnClick(Confirm);
        m_Cancel.OnClick(() => Close(false));
        // Nothing has been typed yet, so this disables the OK button from the start.
        OnTyped("");
    }

    protected override void OnStart() => m_Account.Focus();

    private void OnTyped(string text)
    {
        // Cuts both the shown value and the local text, so that AccountName is taken from what the
        // field shows.
        if (text.Length > LongestName)
            m_Account.Value = text = text[..LongestName];
        AccountName = text.Trim();
        m_Ok.Interactable = AccountName.Length > 0;
    }

    private void Confirm()
    {
        // Submitting from the text field bypasses the button, so a blank name has to be stopped
        // here.
        if (m_Ok.Interactable)
            Close(true);
    }
}
