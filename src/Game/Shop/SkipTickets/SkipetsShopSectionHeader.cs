/*
 * Adds a note box to the shop section's header, with a line of text and a switch that pauses or
 * resumes the use of tickets. Refresh copies the manager's state into the switch, and a change of
 * the switch goes back to the manager through SetUsage.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Below its title it explains tickets; a member who may keep his for later finds the switch there.</summary>
public sealed class SkipetsShopSectionHeader : ShopSectionHeaderViewWithAmount
{
    [Inject]
    private SkipetsManager m_Tickets = null!;

    private Text m_Info = null!;
    private Toggle m_UseTickets = null!;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Child("InfoBox", c =>
            c.Size(ShopScreen.Width, 104)
                .Panel("shop-note")
                .Row(
                    r => r.Image("icons/video", size: new(72)).Label(out m_Info, "shop-note", "", Align.Left).Spacer().Toggle(out m_UseTickets),
                    gap: 16,
                    pad: new Edges(22, 0)
                )
        );
    }

    protected override void OnCreate() => m_UseTickets.Changed += SetUsage;

    public override void Refresh()
    {
        base.Refresh();
        bool hasSwitch = m_Tickets is { NbSkipetsOwned: > 0, CanPauseSkipetsUsage: true };
        // Active still holds the last state here, so the switch pops up when it newly appears and
        // not on each refresh.
        if (hasSwitch && !m_UseTickets.Active)
            m_UseTickets.PopUp();
        m_UseTickets.Active = hasSwitch;
        // On means use while the manager keeps pause, hence the negation.
        m_UseTickets.SetQuietly(!m_Tickets.AreSkipetsPaused);
        m_Info.Value = Localization.GetTranslation(hasSwitch ? "Shop_Skipets_Use" : "Shop_Skipets_Info");
    }

    private void SetUsage(bool usesTickets)
    {
        if (usesTickets)
            m_Tickets.ResumeSkipetsUsage();
        else
            m_Tickets.PauseSkipetsUsage();
    }
}
