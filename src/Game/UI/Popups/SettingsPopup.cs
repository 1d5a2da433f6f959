/*
 * Shows the player's sound, music and vibration settings along with account, invitation and link
 * buttons. The controls are filled from the settings manager once, on creation, and from then on
 * each change goes straight back to it. What can differ between two openings, such as the account
 * number and the delete button, is read again each time the popup opens. A question can lie over
 * the contents; while it is active the popup can't be dismissed.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.UI;

/// <summary>How loud the game is, and who plays it.</summary>
public sealed class SettingsPopup : UIScreen
{
    [Inject]
    private PlayerSettingsManager m_SettingsManager = null!;

    [Inject]
    private IServerManager m_ServerManager = null!;

    [Inject]
    private IAccountManager m_Accounts = null!;

    private DeleteAccountButton m_DeleteAccount = null!;
    /// <summary>
    /// Its Active flag is the only record of whether a question is being asked, and MayBeDismissed
    /// reads it.
    /// </summary>
    private ConfirmationPopupOver m_Question = null!;
    private Slider m_SoundSlider = null!,
        m_MusicSlider = null!;
    private Toggle m_VibrationsToggle = null!;
    private Node m_SoundRow = null!,
        m_MusicRow = null!,
        m_VibrationRow = null!;
    private Button m_AccountButton = null!;
    private Text m_AccountNumber = null!,
        m_VersionCode = null!;

    /// <summary>While it asks something, the back key only takes that back.</summary>
    public override bool MayBeDismissed => !m_Question.Active;

    /// <summary>
    /// The question is added after the body, to lie over it, and starts inactive, or the popup
    /// could not be dismissed from the start.
    /// </summary>
    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "blue", "Settings_Title", BuildBody, headHeight: EventPopup.LowBanner).Use(out m_Question, x => x.Active = false);

    /// <summary>
    /// The line of tiles is 216 + 24 = 240 high, so a change of the tile size carries over to it.
    /// </summary>
    private void BuildBody(Builder b) =>
        b.Child(out m_SoundRow, r =>
                Row(r, "sound", "Settings_Sound").Slider(out m_SoundSlider, size: new(460, 76), at: new(-30, 0), pin: Align.Right)
            )
            .Child(out m_MusicRow, r =>
                Row(r, "music", "Settings_Music").Slider(out m_MusicSlider, size: new(460, 76), at: new(-30, 0), pin: Align.Right)
            )
            .Child(out m_VibrationRow, r =>
                Row(r, "vibration", "Settings_Vibration").Toggle(out m_VibrationsToggle, at: new(-30, 0), pin: Align.Right)
            )
            .Line(SettingsTiles.Size.Y + 24, r => r.Use<SettingsInviteFriendsButton>().Use<ShopSettingsButtons>(), SettingsTiles.Gap)
            .Plate("well", BuildAccount)
            .Use<SettingsLinksRow>()
            .Label(out m_VersionCode, "quiet", "");

    private void BuildAccount(Builder b) =>
        b.Use<GoogleLoginButton>()
            .Use<AppleLoginButton>()
            .Use<EmailLoginButton>()
            .Line(96, BuildAccountNumber)
            .Use(out m_DeleteAccount, name: nameof(DeleteAccountButton));

    private void BuildAccountNumber(Builder b) =>
        b.Column(
                c => c.Flex().Label("quiet", "Settings_Account", Align.Left).Label(out m_AccountNumber, "small", "", Align.Left),
                gap: 2,
                align: Align.Left
            )
            .Button(out m_AccountButton, "low", Localization.GetTranslation("Settings_Copy"));

    /// <summary>
    /// Gives back the row's own builder, so that the caller can hang a slider or toggle on its
    /// right. The picture takes 24 to 112 from the left, and the name runs from 136 to 366.
    /// </summary>
    private static Builder Row(Builder r, string icon, string nameKey) =>
        r.Strip(Align.Top, 120)
            .Panel("row")
            .Image($"icons/{icon}", size: new(88, 88), at: new(24, 0), pin: Align.Left)
            .Text(
                out _,
                "paper-heading",
                t => (t.Align, t.Value) = (Align.Left, Localization.GetTranslation(nameKey)),
                size: new(230, 60),
                at: new(136, 0),
                pin: Align.Left
            );

    protected override void OnOpening()
    {
        // Who started offline has no number until he has signed in.
        m_AccountNumber.Value = m_ServerManager.UserId;
        m_VersionCode.Value = Device.Version + m_ServerManager.Env.ToStringSuffix();
        // A copy made during an earlier visit has left "copied" as the caption, so it is set back.
        m_AccountButton.Caption = Localization.GetTranslation("Settings_Copy");
        // With an empty number there is nothing to copy, and the button can't be pressed.
        m_AccountButton.Interactable = m_AccountNumber.Value.Length > 0;
        ShowDeletion();
    }

    /// <summary>
    /// Otherwise a question left open would still be there at the next opening.
    /// </summary>
    protected override void OnClosing() => m_Question.HideConfirmationPopup();

    protected internal override void OnBackKey() => m_Question.HideConfirmationPopup();

    /// <summary>
    /// Only a player who is logged in gets the delete button. It is checked on opening and again on
    /// a login, which can happen while the popup is open.
    /// </summary>
    private void ShowDeletion() => m_DeleteAccount.Active = m_Accounts.IsLoggedIn();

    protected override void OnCreated()
    {
        m_Accounts.OnLogIn.Listen(this, ShowDeletion);
        m_AccountButton.OnClick(() =>
        {
            App.CopyText(m_AccountNumber.Value);
            m_AccountButton.Caption = Localization.GetTranslation("Settings_Copied");
        });

        // The upper end stays above zero even when the highest music volume is 0: the slider then
        // ends at 0.01. It is set before the volume is put in, so that the value meets its final
        // range.
        m_MusicSlider.High = Math.Max(m_SettingsManager.MusicMaxVolume, 0.01f);
        m_SoundSlider.SetQuietly(m_SettingsManager.SoundVolume);
        m_MusicSlider.SetQuietly(m_SettingsManager.MusicVolume);
        m_VibrationsToggle.SetQuietly(m_SettingsManager.IsHapticEnabled);
        // Listening starts only after the stored values are in, so that filling the controls
        // doesn't write to the settings.
        m_SoundSlider.Changed += m_SettingsManager.ChangeSoundVolume;
        m_MusicSlider.Changed += m_SettingsManager.ChangeMusicVolume;
        m_VibrationsToggle.Changed += on => m_SettingsManager.IsHapticEnabled = on;
        // Decided once, on creation: a later change of these flags doesn't show or hide a row.
        m_SoundRow.Active = m_SettingsManager.IsAudioEnabled;
        m_MusicRow.Active = m_SettingsManager.IsMusicEnabled;
        m_VibrationRow.Active = m_SettingsManager.IsVibrationAllowed;
    }
}
