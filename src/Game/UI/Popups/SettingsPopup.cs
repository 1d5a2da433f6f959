using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.UI;

/// <summary>How loud the game is, and who plays it.</summary>
public sealed class SettingsPopup : UIScreen
{
    /// <summary>The title above the rows and the account's number below them.</summary>
    private const float AroundRows = 380;

    [Inject]
    private PlayerSettingsManager m_SettingsManager = null!;

    [Inject]
    private IServerManager m_ServerManager = null!;

    [Inject]
    private IAccountManager m_Accounts = null!;

    private Column m_Rows = null!;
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

    protected override void Build(Builder b) =>
        b.Sheet(this, 900, 1000, Localization.GetTranslation("Settings_Title"))
            .Column(
                out m_Rows,
                c =>
                    c.Child(out m_SoundRow, r =>
                            Row(r, "sound", "Settings_Sound").Slider(out m_SoundSlider, size: new(400, 76), at: new(-30, 0), pin: Align.Right)
                        )
                        .Child(out m_MusicRow, r =>
                            Row(r, "music", "Settings_Music").Slider(out m_MusicSlider, size: new(400, 76), at: new(-30, 0), pin: Align.Right)
                        )
                        .Child(out m_VibrationRow, r =>
                            Row(r, "vibration", "Settings_Vibration").Toggle(out m_VibrationsToggle, at: new(-30, 0), pin: Align.Right)
                        )
                        .Use<SettingsInviteFriendsButton>()
                        .Use<ShopSettingsButtons>()
                        .Use<GoogleLoginButton>()
                        .Use<AppleLoginButton>()
                        .Use<EmailLoginButton>()
                        .Use<DeleteAccountButton>()
                        .Use<SettingsLinksRow>(),
                gap: 24,
                align: Align.Top,
                size: new(800, 620),
                at: new(0, -150),
                pin: Align.Top
            )
            .Child("Account", c =>
                c.Size(800, 150)
                    .Pin(Align.Bottom)
                    .At(0, 64)
                    .Text(
                        out _,
                        "quiet",
                        t => (t.Align, t.Value) = (Align.Left, Localization.GetTranslation("Settings_Account")),
                        size: new(620, 36),
                        at: new(10, -8),
                        pin: Align.TopLeft
                    )
                    .Text(
                        out m_AccountNumber,
                        "small",
                        t => (t.Align, t.Wrap) = (Align.Left, false),
                        size: new(620, 40),
                        at: new(10, -48),
                        pin: Align.TopLeft
                    )
                    .Text(out m_VersionCode, "quiet", t => t.Align = Align.Left, size: new(620, 36), at: new(10, 14), pin: Align.BottomLeft)
                    .Button(
                        out m_AccountButton,
                        "neutral",
                        Localization.GetTranslation("Settings_Copy"),
                        size: new(190, 96),
                        pin: Align.Right,
                        values: x => x.TextStyle = "tag"
                    )
            )
            .Use(out m_Question, x => x.Active = false);

    private static Builder Row(Builder r, string icon, string nameKey) =>
        r.Size(800, 130)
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
        m_AccountButton.Caption = Localization.GetTranslation("Settings_Copy");
        m_AccountButton.Interactable = m_AccountNumber.Value.Length > 0;
        ArrangeRows();
    }

    protected override void OnClosing() => m_Question.HideConfirmationPopup();

    protected override void OnDestroyed() => m_Accounts.OnLogIn -= ArrangeRows;

    /// <summary>A feature's row decides what it shows when it is enabled. One that shows nothing takes no room.</summary>
    private void ArrangeRows()
    {
        if (!ActiveInTree)
            return;
        foreach (var row in m_Rows.Children.Skip(m_VibrationRow.Index + 1))
        {
            row.Active = false;
            row.Active = true;
            row.Active &= row.Children.Any(part => part.Active);
        }
        Rect.Height = AroundRows + m_Rows.Children.Where(row => row.Active).Sum(row => row.Rect.Height + m_Rows.Gap);
        m_Rows.Rect.Height = Rect.Height - AroundRows;
    }

    protected override void OnCreated()
    {
        Find("Close")!.ToFront();
        m_Accounts.OnLogIn += ArrangeRows;
        m_AccountButton.OnClick(() =>
        {
            App.CopyText(m_AccountNumber.Value);
            m_AccountButton.Caption = Localization.GetTranslation("Settings_Copied");
        });

        m_MusicSlider.High = Math.Max(m_SettingsManager.MusicMaxVolume, 0.01f);
        m_SoundSlider.SetQuietly(m_SettingsManager.SoundVolume);
        m_MusicSlider.SetQuietly(m_SettingsManager.MusicVolume);
        m_VibrationsToggle.SetQuietly(m_SettingsManager.IsHapticEnabled);
        m_SoundSlider.Changed += m_SettingsManager.ChangeSoundVolume;
        m_MusicSlider.Changed += m_SettingsManager.ChangeMusicVolume;
        m_VibrationsToggle.Changed += on => m_SettingsManager.IsHapticEnabled = on;
        (m_SoundRow.Active, m_MusicRow.Active, m_VibrationRow.Active) = (
            m_SettingsManager.IsAudioEnabled,
            m_SettingsManager.IsMusicEnabled,
            m_SettingsManager.IsVibrationAllowed
        );
    }
}
