/*
 * Gives one kind of account a login and a logout button, of which Refresh shows the one that fits.
 * LogIn hands the account manager OnMergeConflict, which answers at once or lets
 * MergeAccountsPopup ask the player. LogOut runs first with evenUnsaved false, and with true only
 * after a further question. Both paths start with a network check and look at Alive after the
 * await, before they touch the buttons. The email button collects address and password first, then
 * joins the same path.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>Links one kind of account, or logs out of it. It shows only where the build offers that kind.</summary>
public abstract class AuthButtonBase(ELoginType loginType, string captionKey, string icon) : Component
{
    private static readonly Vector2 s_Size = new(848, 120);

    [Inject]
    private IAccountManager m_Accounts = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private StarsManager m_StarsManager = null!;

    private Button m_LogIn = null!,
        m_LogOut = null!;

    protected IAccountManager Accounts => m_Accounts;

    protected UIFrame Frame => m_Frame;

    /// <summary>
    /// Searched for in the screen around this button, inactive nodes included, since the question
    /// may be hidden until Show is called.
    /// </summary>
    private ConfirmationPopupOver ConfirmationPopup => Above<UIScreenBase>()!.Below<ConfirmationPopupOver>(inactive: true)!;

    protected override void Build(Builder b) =>
        b.Size(s_Size.X, s_Size.Y)
            .Button(out m_LogIn, "confirm", Localization.GetTranslation(captionKey), icon, size: s_Size)
            .Button(out m_LogOut, "neutral", Localization.GetTranslation("Account_LogOut"), icon, size: s_Size);

    protected override void OnCreate()
    {
        // Asked once, at creation; a kind that the build lacks hides both buttons together.
        Active = m_Accounts.IsValid(loginType);
        m_LogIn.OnClick(OnLogInClick);
        m_LogOut.OnClick(() =>
        {
            if (MessagePopup.RequireNetwork(m_Frame))
                ConfirmationPopup.Show(Localization.GetTranslation("Account_LogOutQuestion"), () => LogOut(evenUnsaved: false));
        });
    }

    /// <summary>
    /// The link may have changed while the button was hidden, so the state is read anew each time
    /// it appears.
    /// </summary>
    protected override void OnEnable() => Refresh();

    protected virtual void OnLogInClick() => LogIn();

    protected void LogIn()
    {
        if (!MessagePopup.RequireNetwork(m_Frame))
            return;
        Busy.While(m_Frame, Localization.GetTranslation("MSG_Logging_In"), async () =>
        {
            bool isLinked = await m_Accounts.LogIn(loginType, OnMergeConflict);
            // Keeping the other account starts the game over, and this button may be gone by the
            // time the answer comes.
            if (!Alive)
                return;
            Refresh();
            // After a cancelled merge the player gets no message. One who was not asked has
            // KeepCurrent here, so a plain login still reports success or failure.
            if (m_Accounts.MergedOption != AccountMergeOption.Cancel)
                Tell(isLinked ? Localization.GetTranslation("MSG_LogInSuccess") : Localization.GetTranslation("MSG_logInFailed"));
        });
    }

    /// <summary>
    /// Each path must lead to one call of choose, which carries the decision back to the login.
    /// With 0 stars and data for the other account, that account is taken unasked; with 1 star, or
    /// with null data, the popup opens.
    /// </summary>
    private void OnMergeConflict(string otherUserId, PlayerData? otherData, Action<AccountMergeOption> choose)
    {
        // Who has not earned a star yet has nothing to weigh against his old account.
        if (otherData is not null && m_StarsManager.Stars == 0)
        {
            choose(AccountMergeOption.KeepOther);
            return;
        }
        // The login message makes way for the question. Chosen puts it back, with input blocked,
        // while the login goes on, but not after Cancel, when there is nothing left to wait for.
        m_Frame.TryClose<MessagePopup>();
        m_Frame.Open<MergeAccountsPopup>(new MergeAccountsPopupProperties(otherUserId, otherData, Chosen));

        void Chosen(AccountMergeOption option)
        {
            if (option != AccountMergeOption.Cancel)
                MessagePopup.On(m_Frame).ShowMessage(Localization.GetTranslation("MSG_Logging_In"), inputBlocked: true);
            choose(option);
        }
    }

    /// <summary>
    /// A false answer means that nothing has changed because progress could not be saved. The
    /// player may then agree to lose it, which calls this method again with true.
    /// </summary>
    private void LogOut(bool evenUnsaved)
    {
        ConfirmationPopup.HideConfirmationPopup();
        Busy.While(m_Frame, Localization.GetTranslation("MSG_loggingOut"), async () =>
        {
            bool isOut = await m_Accounts.LogOut(evenUnsaved);
            if (!Alive)
                return;
            Refresh();
            if (isOut)
                Tell(Localization.GetTranslation("MSG_LogOutSuccess"));
            else
                m_Frame.Open<ConfirmationPopup>(
                    new ConfirmationPopupProperties(
                        Localization.GetTranslation("Account_LogOut"),
                        Localization.GetTranslation("Account_Unsaved"),
                        () => LogOut(evenUnsaved: true)
                    )
                );
        });
    }

    private void Refresh()
    {
        bool isLinked = m_Accounts.IsLoggedIn(loginType);
        m_LogIn.Active = !isLinked;
        m_LogOut.Active = isLinked;
    }

    private void Tell(string message) => MessagePopup.On(m_Frame).ShowBriefly(message);
}

public sealed class AppleLoginButton() : AuthButtonBase(ELoginType.Apple, "StandIn_Account", "icons/key");

public sealed class GoogleLoginButton() : AuthButtonBase(ELoginType.Google, "StandIn_Account", "icons/key");

public sealed class EmailLoginButton() : AuthButtonBase(ELoginType.Email, "Account_EmailLogIn", "icons/mail")
{
    /// <summary>
    /// The credentials are set before LogIn because the email provider refuses to link without
    /// them.
    /// </summary>
    protected override void OnLogInClick() =>
        Frame.Open<EmailLoginPopup>(
            new EmailLoginPopupProperties(
                (email, password) =>
                {
                    Accounts.SetEmailCredentials(email, password);
                    LogIn();
                }
            )
        );
}
