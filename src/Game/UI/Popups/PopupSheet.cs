namespace Tumbrix.UI;

/// <summary>The paper on which popups are written.</summary>
public static class PopupSheet
{
    private const float TitleHeight = 150;

    /// <summary>Makes the node in hand a sheet that pops in, with a title and, on its corner, a button that closes it.</summary>
    public static Builder Sheet(this Builder b, UIScreenBase popup, float width, float height, string title = "", bool canClose = true) =>
        b.Sheet(popup, width, height, out _, out _, title, canClose);

    public static Builder Sheet(
        this Builder b,
        UIScreenBase popup,
        float width,
        float height,
        out Text titleText,
        out Button closeButton,
        string title = "",
        bool canClose = true
    )
    {
        b.Size(width, height)
            .Panel("popup")
            .Group(out _)
            .With<PopupTransition>(t => popup.Transition = t)
            .Text(out titleText, "paper-title", t => t.Value = title, size: new(width - 200, TitleHeight - 60), at: new(0, -34), pin: Align.Top)
            .Button(out closeButton, "close", icon: "icons/close", at: new(30, 30), pin: Align.TopRight, values: x => x.Active = canClose);
        closeButton.Name = "Close";
        closeButton.OnClick(popup.UI_Close);
        return b;
    }
}
