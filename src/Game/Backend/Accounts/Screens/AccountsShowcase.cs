/*
 * Shows the account and update popups in an endless round, with made-up data. OnUpdate does
 * nothing while a popup is open; once the frame is clear, it opens the one that m_Next points at.
 * The callbacks are empty or null, so no answer given here reaches an account.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>The popups of accounts and updates; closing one brings the next.</summary>
[Showcase("accounts", Services = typeof(Trial))]
public sealed class AccountsShowcase : Component
{
    private const string SomeUser = "0b7c51de-3a86-4c1f-9d20-6e5f7a41c9b3";

    [Inject]
    private UIFrame m_Frame = null!;

    private int m_Next;

    protected override void OnUpdate()
    {
        if (!m_Frame.IsClear)
            return;
        var veteran = new PlayerData
        {
            Level = 130,
            Coins = 16_000,
            Stars = 3000,
        };
        // The count goes up after its old value is used: 0 to 5 pick the numbered cases, 6 the
        // last one, and 7 % 7 = 0 starts over. Cases 0 and 1 differ in whether the other account
        // has data.
        _ = (m_Next++ % 7) switch
        {
            0 => m_Frame.Open(typeof(MergeAccountsPopup), new MergeAccountsPopupProperties(SomeUser, veteran, _ => { })),
            1 => m_Frame.Open(typeof(MergeAccountsPopup), new MergeAccountsPopupProperties(SomeUser, null, _ => { })),
            2 => m_Frame.Open(typeof(EmailLoginPopup), new EmailLoginPopupProperties(null)),
            3 => m_Frame.Open(typeof(DeleteAccountPopup), new DeleteAccountPopupProperties(null)),
            4 => m_Frame.Open(typeof(ConfirmationPopup), Question("Account_LostText")),
            5 => m_Frame.Open(typeof(ConfirmationPopup), Question("Account_LostNewGame")),
            _ => m_Frame.Open(typeof(ForceUpdateToJoinEventPopup)),
        };
    }

    private static ConfirmationPopupProperties Question(string key) =>
        new(Localization.GetTranslation("Account_LostTitle"), Localization.GetTranslation(key), null);
}
