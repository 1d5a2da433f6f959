/*
 * Shows a message whose text and closability live in the screen's properties, which are read again
 * on opening and after each update.
 */
namespace Tumbrix.UI;

public sealed class GenericMessagePopupProperties(string message, bool canBeClosedByUser) : IScreenProperties
{
    public string Message { get; set; } = message;
    public bool CanBeClosedByUser { get; set; } = canBeClosedByUser;
    public bool HideBackgroundUI => false;
}

/// <summary>Tells something that may change while it is open.</summary>
public sealed class GenericMessagePopup : UIScreen<GenericMessagePopupProperties>
{
    private Text m_MessageText = null!;
    private EventPopup m_Popup = null!;

    public override bool MayBeDismissed => Properties!.CanBeClosedByUser;

    /// <summary>
    /// Input is held exactly as long as the player may not close the message, so one flag settles
    /// both.
    /// </summary>
    public override bool HoldsInput => !MayBeDismissed;

    protected override void Build(Builder b) => b.Notice(out m_Popup, this, "blue", "", "icons/mail", c => c.Label(out m_MessageText, "notice", ""));

    protected override void OnOpening() => Refresh();

    /// <summary>
    /// The properties must be there already. They are written before the refresh, because the text
    /// and the close button are drawn from them alone.
    /// </summary>
    public void UpdateMessage(string message, bool canBeClosed)
    {
        Properties!.Message = message;
        Properties.CanBeClosedByUser = canBeClosed;
        Refresh();
    }

    /// <summary>While it still opens, it goes as soon as it is there.</summary>
    public void Close() => UI_Close();

    private void Refresh()
    {
        m_MessageText.Value = Properties!.Message;
        m_Popup.CloseButton.Active = Properties.CanBeClosedByUser;
    }
}
