/*
 * Lets the player choose which of two accounts remains. OnOpening sets the choice to Cancel, fills
 * the card of this device from the injected player, and shows the other account's card or, without
 * data, an error plate. Choose records an option and closes the popup. OnClosing then reports what
 * is recorded, so a choice and a plain close take the same way back to the login.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Backend;

public sealed class MergeAccountsPopupProperties(string otherUserId, PlayerData? otherPlayerData, Action<AccountMergeOption> selectionCallback)
    : ScreenPropertiesBase
{
    public string OtherUserId => otherUserId;
    public PlayerData? OtherPlayerData => otherPlayerData;
    public Action<AccountMergeOption> SelectionCallback => selectionCallback;
}

/// <summary>Two accounts side by side, of which one remains. Closed in any other way than by a choice, it cancels the login.</summary>
public sealed class MergeAccountsPopup : UIScreen<MergeAccountsPopupProperties>
{
    [Inject]
    private PlayerData m_Player = null!;

    private AccountSummary m_Current = null!,
        m_Other = null!;
    private Node m_OtherError = null!;
    private Text m_OtherUserId = null!;
    private Button m_Support = null!,
        m_Copy = null!;
    private AccountMergeOption m_Option;

    /// <summary>
    /// The templates give each card its title and picture before its own Build reads them. The
    /// other card and the error plate share one place in the row, and OnOpening decides between
    /// them.
    /// </summary>
    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "profile", "Account_MergeTitle", headHeight: EventPopup.LowBanner, body: c =>
            c.Label("note", "Account_MergeText")
                .Line(AccountSummary.Height, r =>
                    r.Use(out m_Current, new Template<AccountSummary>(x => (x.TitleKey, x.Picture) = ("Account_ThisDevice", "icons/home")))
                        .Use(out m_Other, new Template<AccountSummary>(x => (x.TitleKey, x.Picture) = ("Account_Saved", "icons/key")))
                        .Child(out m_OtherError, BuildError)
                )
                .Line(76, r => r.Label(out m_OtherUserId, "quiet", "").Button(out m_Copy, "low", Localization.GetTranslation("Settings_Copy")))
        );

    private void BuildError(Builder b) =>
        b.Size(AccountSummary.Width, AccountSummary.Height)
            .Panel("plate-off")
            .Image("icons/offline", size: new(170), at: new(0, -90), pin: Align.Top)
            .Label("note", "Account_NothingSaved", size: new(360, 200), at: new(0, -50))
            .Button(out m_Support, "small", Localization.GetTranslation("Settings_Support"), at: new(0, 40), pin: Align.Bottom);

    protected override void OnCreated()
    {
        m_Current.KeepButton.OnClick(() => Choose(AccountMergeOption.KeepCurrent));
        m_Other.KeepButton.OnClick(() => Choose(AccountMergeOption.KeepOther));
        m_Support.LinkTo(SettingsLinks.Shipped.ErrorAccountUrl);
        // The text is read at the click, so the id is that of the current opening.
        m_Copy.OnClick(() => App.Share(m_OtherUserId.Value));
    }

    protected override void OnOpening()
    {
        // Without this, closing the popup unanswered would report the choice from an earlier
        // opening.
        m_Option = AccountMergeOption.Cancel;
        var other = Properties!.OtherPlayerData;
        m_Current.Show(m_Player);
        // Just one of the two is visible. With null data the other account's keep button is hidden
        // too, which leaves KeepCurrent and Cancel as possible answers.
        m_Other.Active = other is not null;
        m_OtherError.Active = other is null;
        if (other is not null)
            m_Other.Show(other);
        m_OtherUserId.Value = Properties.OtherUserId;
    }

    /// <summary>
    /// The only place that answers the login. If Choose called back as well, the login would be
    /// answered twice.
    /// </summary>
    protected override void OnClosing() => Properties!.SelectionCallback(m_Option);

    private void Choose(AccountMergeOption option)
    {
        m_Option = option;
        UI_Close();
    }
}
