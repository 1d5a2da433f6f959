namespace Tumbrix.UI;

/// <summary>A question inside a screen, over its contents. It stays until it is put away.</summary>
public sealed class ConfirmationPopupOver : Component
{
    /// <summary>The veil reaches the edges of any window, so that no button on the popup's corner stays half lit.</summary>
    private const float BeyondTheScreen = 3000;

    private Text m_ConfirmText = null!;
    private Button m_Confirm = null!,
        m_Cancel = null!;
    private Action? m_ConfirmationCallback;

    protected override void Build(Builder b) =>
        b.Fill(-BeyondTheScreen)
            .Ignore()
            .Panel("veil")
            .Child("Card", c =>
                c.Notice(out _, null, "coral", "", "icons/key", p =>
                    p.Label(out m_ConfirmText, "notice", "")
                        .Line(KitLayout.AnswerHeight, r =>
                            r.Answer(out m_Cancel, "cancel", "Common_Cancel").Answer(out m_Confirm, "confirm", "Common_Ok")
                        )
                )
            )
            .Clip("Show", 0.2f, k => k.ScaleTo("Card", 1, Ease.OutBack, from: 0.8f));

    protected override void OnCreate()
    {
        m_Confirm.OnClick(Confirm);
        m_Cancel.OnClick(HideConfirmationPopup);
    }

    public void Show(string confirmText, Action? confirmCallback)
    {
        Active = true;
        Anim.Play("Show");
        m_ConfirmationCallback = confirmCallback;
        m_ConfirmText.Value = confirmText;
    }

    public void Confirm() => m_ConfirmationCallback?.Invoke();

    public void HideConfirmationPopup() => Active = false;
}
