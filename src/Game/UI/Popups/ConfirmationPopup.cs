namespace Tumbrix.UI;

public sealed class ConfirmationPopupProperties(string title, string content, Action? okCallback, Action? cancelCallback = null)
    : ScreenPropertiesBase
{
    public string Title => title;
    public string Content => content;
    public Action? OkCallback => okCallback;
    public Action? CancelCallback => cancelCallback;
}

/// <summary>Asks once more. Whoever asked hears exactly one answer, after the popup has gone; closed in any other way, it is "no".</summary>
public sealed class ConfirmationPopup : UIScreen<ConfirmationPopupProperties>
{
    private EventPopup m_Popup = null!;
    private Text m_Content = null!;
    private Button m_OkButton = null!,
        m_CancelButton = null!;
    private bool m_IsConfirmed;
    private Action? m_Answer;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "blue", "", headHeight: EventPopup.LowBanner, body: c =>
            c.Label(out m_Content, "notice", "")
                .Line(KitLayout.AnswerHeight, r =>
                    r.Answer(out m_CancelButton, "cancel", "Common_Cancel").Answer(out m_OkButton, "confirm", "Common_Ok")
                )
        );

    protected override void OnCreated()
    {
        m_Popup.CloseButton.Active = false;
        m_OkButton.OnClick(() =>
        {
            m_IsConfirmed = true;
            UI_Close();
        });
        m_CancelButton.OnClick(UI_Close);
    }

    protected override void OnOpening()
    {
        m_Popup.Title.Value = Properties!.Title;
        m_Content.Value = Properties.Content;
        m_IsConfirmed = false;
    }

    // Kept from here on: the next question may be on the screen before this one is answered.
    protected override void OnClosing() => m_Answer = m_IsConfirmed ? Properties!.OkCallback : Properties!.CancelCallback;

    protected override void OnClosed() => m_Answer?.Invoke();
}
