using Tumbrix.Core;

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
    private Text m_Title = null!,
        m_Content = null!;
    private Button m_OkButton = null!,
        m_CancelButton = null!;
    private bool m_IsConfirmed;
    private Action? m_Answer;

    protected override void Build(Builder b) =>
        b.Sheet(this, 900, 620, out m_Title, out _, canClose: false)
            .Text(out m_Content, "body", size: new(760, 230), at: new(0, 30))
            .Row(
                r =>
                    r.Button(out m_CancelButton, "cancel", Localization.GetTranslation("Common_Cancel"))
                        .Button(out m_OkButton, "confirm", Localization.GetTranslation("Common_Ok")),
                gap: 36,
                size: new(800, 130),
                at: new(0, 62),
                pin: Align.Bottom
            );

    protected override void OnCreated()
    {
        m_OkButton.OnClick(() =>
        {
            m_IsConfirmed = true;
            UI_Close();
        });
        m_CancelButton.OnClick(UI_Close);
    }

    protected override void OnOpening()
    {
        m_Title.Value = Properties!.Title;
        m_Content.Value = Properties.Content;
        m_IsConfirmed = false;
    }

    // Kept from here on: the next question may be on the screen before this one is answered.
    protected override void OnClosing() => m_Answer = m_IsConfirmed ? Properties!.OkCallback : Properties!.CancelCallback;

    protected override void OnClosed() => m_Answer?.Invoke();
}
