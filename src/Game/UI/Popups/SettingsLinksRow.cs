/*
 * Lays out a row of link buttons once, when it is built, leaving out those without an address.
 * What a press opens is worked out at the press, from the account and club state of that moment.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>Privacy, and those of the game's web pages that have an address.</summary>
public sealed class SettingsLinksRow : Component
{
    [Inject]
    private PlayerSettingsManager m_SettingsManager = null!;

    [Inject]
    private IServerManager m_ServerManager = null!;

    [Inject]
    private IVipClub m_Club = null!;

    private readonly SettingsLinks m_Links = SettingsLinks.Shipped;

    protected override void Build(Builder b) => b.Size(800, 76).Row(BuildButtons, gap: 14);

    private void BuildButtons(Builder b)
    {
        Add("Privacy", Localization.GetTranslation("Settings_Privacy"), () => m_SettingsManager.ShowGDPRSettings());
        if (m_Links.SupportLink.Length > 0)
            Add("Support", Localization.GetTranslation("Settings_Support"), OpenSupport);
        if (m_Links.DiscordChannelLink.Length > 0)
            Add("Community", Localization.GetTranslation("Settings_Community"), OpenCommunity);
        // The caption key serves twice: translated as the caption, and as it stands for the node's
        // name.
        foreach (var link in m_Links.OpenUrlButtons.Where(x => x.Url.Length > 0))
            Add(link.CaptionKey, Localization.GetTranslation(link.CaptionKey), () => App.OpenUrl(link.Url));

        void Add(string name, string caption, Action open)
        {
            b.Button(out var button, "low", caption, name: name);
            button.OnClick(open);
        }
    }

    /// <summary>
    /// Elite members go to the premium channel, all others to the ordinary one.
    /// </summary>
    private void OpenCommunity() => App.OpenUrl(m_Club.VipType == EVipType.Elite ? m_Links.DiscordPremiumChannelLink : m_Links.DiscordChannelLink);

    /// <summary>
    /// The user's id is read here and not on building, since it may still be empty then.
    /// </summary>
    private void OpenSupport() => App.OpenUrl(m_Links.SupportAddress(m_ServerManager.UserId, m_Club.VipType.ToSupportDesk()));
}
