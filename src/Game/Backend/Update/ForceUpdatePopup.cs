/*
 * Shows a sheet over a veil that sends the player to the update and, for a recommendation, lets
 * him go on without it. Build creates the controls, then Show fills them for one answer and opens
 * the sheet. The callback that ForceUpdateManager hands to Show ends its wait, and only the Later
 * button leads there.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>Over the loading picture: there is a newer game. Only a recommendation can be put off.</summary>
public sealed class ForceUpdatePopup : Component
{
    [Inject]
    private TrackingManager m_Tracking = null!;

    private PopupTransition m_Transition = null!;
    private EventPopup m_Popup = null!;
    private Text m_Reason = null!;
    private Button m_Update = null!,
        m_Later = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Veil", v => v.Fill(-300).Panel("veil"))
            .Child("Sheet", s =>
                s.Group(out _)
                    .With(out m_Transition)
                    .EventPopup(out m_Popup, null, "update", "Update_Title", c =>
                        c.Label(out m_Reason, "note", "")
                            .ActionButton(out m_Update, "Update_Button", "icons/up")
                            .Button(out m_Later, "small", Localization.GetTranslation("Update_Later"))
                    )
            );

    public void Show(string updateUrl, UpdateCheckAction action, Action onClose)
    {
        // Whatever isn't FORCE is treated as a recommendation; the manager opens the popup for no
        // other actions than these two.
        bool isForced = action == UpdateCheckAction.FORCE;
        m_Reason.Value = isForced ? Localization.GetTranslation("Update_Forced") : Localization.GetTranslation("Update_Recommended");
        // Hidden in both cases, since closing that way would bypass onClose.
        m_Popup.CloseButton.Active = false;
        m_Update.LinkTo(updateUrl);
        m_Later.Active = !isForced;
        m_Later.OnClick(() =>
        {
            // Disabled at once, so that a second tap during the closing animation can't run
            // onClose again.
            m_Later.Enabled = false;
            m_Transition.AnimateClose(m_Popup, () =>
            {
                onClose();
                Destroy();
            });
        });
        m_Transition.AnimateOpen(m_Popup, () => { });
        m_Tracking.TrackCustomEvent(
            "in_game_popup",
            new Dictionary<string, object?> { ["type"] = "unsupported_version_warning ", ["action"] = action.ToString() }
        );
    }
}
