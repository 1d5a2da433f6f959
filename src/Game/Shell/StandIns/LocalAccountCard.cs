/*
 * Asks for an account name, typed or picked from the known ones, and closes with true only when
 * there is one. OnTyped keeps AccountName trimmed and the OK button in step with it, and Confirm
 * goes by that button's state. AccountName is there for the Closed callback to read.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>In place of a provider's sign-in: the same name is the same account.</summary>
public sealed class LocalAccountCard : StandInCard
{
    private const int LongestName = 24;

    /// <summary>Names that are one tap away.</summary>
    public IReadOnlyList<string> Known = [];

    private TextInput m_Account = null!;
    private Button m_Ok = null!,
        m_Cancel = null!;

    public string AccountName { get; private set; } = "";

    protected override void BuildSheet(Builder b) => b.Notice(out _, null, "blue", "StandIn_Account", "icons/key", c =>
        {
            c.Label("notice", "StandIn_AccountText")
                .TextInput(out m_Account, Localization.GetTranslation("StandIn_AccountName"), x => x.Most = LongestName, size: new(860, 116));
            foreach (var (i, name) in Known.Index())
                AddKnown(c, name, $"Known{i + 1}");
            c.Line(KitLayout.AnswerHeight, r => r.Answer(out m_Cancel, "cancel", "Common_Cancel").Answer(out m_Ok, "confirm", "Common_Ok"));
        });

    private void AddKnown(Builder b, string account, string name)
    {
        b.Button(out var known, "small", account, "icons/key", size: new(860, 100), name: name);
        // The name is shown as it stands, not read as markup.
        known.Label!.Rich = false;
        known.OnClick(() =>
        {
            // Confirm looks at the OK button, so it relies on this assignment to raise Changed and
            // run OnTyped first.
            m_Account.Value = account;
            Confirm();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Account.Changed += OnTyped;
        m_Account.Submitted += _ => Confirm();
        m_Ok.OnClick(Confirm);
        m_Cancel.OnClick(() => Close(false));
        // Nothing is typed yet, so this starts the OK button off as disabled.
        OnTyped("");
    }

    protected override void OnStart() => m_Account.Focus();

    private void OnTyped(string text)
    {
        AccountName = text.Trim();
        m_Ok.Interactable = AccountName.Length > 0;
    }

    private void Confirm()
    {
        // Submitting the field leads here with an empty name too; then the card stays open.
        if (m_Ok.Interactable)
            Close(true);
        else
            m_Account.Focus();
    }
}
