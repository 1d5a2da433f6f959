/*
 * The two popups of the move, one before the islands are left and one on arrival in the city. Both
 * must be opened with MetaTransitionPopupProperties, whose callback they run in OnClosed and not
 * at the button, so that the waiting routine goes on only after closing.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class MetaTransitionPopupProperties(Action closeCallback) : ScreenPropertiesBase
{
    public Action CloseCallback => closeCallback;
}

/// <summary>Tells the player that he has outgrown the islands.</summary>
public sealed class LeaveDioramaMetaTransitionPopup : CityAnnouncement<MetaTransitionPopupProperties>
{
    protected override void OnOpening()
    {
        Announce(Localization.GetTranslation("City_LeaveTitle"), Localization.GetTranslation("City_LeaveText"));
        OkButton.Caption = Localization.GetTranslation("City_LeaveButton");
    }

    protected override void OnConfirmed() => UI_Close();

    /// <summary>
    /// LeaveDioramaSequence waits for this call before it lifts the trophy away and closes the
    /// clouds.
    /// </summary>
    protected override void OnClosed() => Properties!.CloseCallback();
}

/// <summary>Welcomes him to his land, with a picture of what it can become.</summary>
public sealed class MetaTransitionPopup : UIScreen<MetaTransitionPopupProperties>
{
    private EventPopup m_Popup = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "city", "City_WelcomeTitle", headHeight: 640, body: c =>
            c.Label("note", "City_WelcomeText").ActionButton(out m_Ok, "City_WelcomeButton", "icons/brick")
        );

    protected override void OnCreated()
    {
        ((SpriteRef)"pictures/city/townhall-3").ShowIn(m_Popup.Hero);
        m_Ok.OnClick(UI_Close);
    }

    /// <summary>
    /// Ends the wait in TriggerEnterCityRoutine, after which the main menu sequences follow.
    /// </summary>
    protected override void OnClosed() => Properties!.CloseCallback();
}
