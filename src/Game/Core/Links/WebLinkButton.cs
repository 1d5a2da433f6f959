namespace Tumbrix.Core;

public static class WebLinkButton
{
    /// <summary>The button opens a web page. Without an address it is hidden.</summary>
    public static void LinkTo(this Button button, string address)
    {
        button.Active = address.Length > 0;
        button.OnClick(() => App.OpenUrl(address));
    }
}
