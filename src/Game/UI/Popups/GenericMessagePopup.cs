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
    private Button m_CloseButton = null!;

    public override bool MayBeDismissed => Properties!.CanBeClosedByUser;

    protected override void Build(Builder b) =>
        b.Sheet(this, 860, 440, out _, out m_CloseButton).Text(out m_MessageText, "paper-heading", size: new(740, 300));

    protected override void OnOpening() => Refresh();

    public void UpdateMessage(string message, bool canBeClosed)
    {
        (Properties!.Message, Properties.CanBeClosedByUser) = (message, canBeClosed);
        Refresh();
    }

    /// <summary>While it still opens, it goes as soon as it is there.</summary>
    public void Close() => UI_Close();

    private void Refresh() => (m_MessageText.Value, m_CloseButton.Active) = (Properties!.Message, Properties.CanBeClosedByUser);
}
