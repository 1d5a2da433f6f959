using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class ContactPopupProperties(Action? onClosedCallback = null) : ScreenPropertiesBase
{
    public Action? OnClosedCallback => onClosedCallback;
}

/// <summary>Tells the player that he has built all bases, and where he can wish for more.</summary>
public sealed class ContactPopup : UIScreen<ContactPopupProperties>
{
    /// <summary>While it is empty there is no button for it.</summary>
    public string ChannelLink = "";

    private Button m_Contact = null!,
        m_Continue = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "mint", "Construction_LastTitle", c =>
            c.Label("body", "Construction_LastText")
                .Button(out m_Contact, "neutral", Localization.GetTranslation("Journey_Contact"))
                .ActionButton(out m_Continue, "Construction_GoOn")
        );

    protected override void OnCreated()
    {
        m_Contact.LinkTo(ChannelLink);
        m_Contact.Clicked += UI_Close;
        m_Continue.OnClick(UI_Close);
    }

    protected override void OnClosed() => Properties?.OnClosedCallback?.Invoke();
}
