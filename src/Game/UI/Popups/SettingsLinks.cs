namespace Tumbrix.UI;

/// <summary>The web pages that the settings lead to. A button whose address is empty is hidden.</summary>
public sealed class SettingsLinks : Asset
{
    public sealed class OpenUrlButton
    {
        public string CaptionKey = "",
            Url = "";
    }

    public string DiscordChannelLink = "",
        DiscordPremiumChannelLink = "",
        SupportLink = "";

    /// <summary>Help for a player whose other account can't be read.</summary>
    public string ErrorAccountUrl = "";
    public List<OpenUrlButton> OpenUrlButtons = [];

    public static SettingsLinks Shipped => Content.Get<SettingsLinks>("ui/settings-links")!;

    /// <summary>The desk files all of the game's requests under one platform.</summary>
    public string SupportAddress(string userId, string membership) =>
        $"{SupportLink}?user_id={Uri.EscapeDataString(userId)}&platform=Android&version={Uri.EscapeDataString(Device.Version)}&membership={membership}";
}
