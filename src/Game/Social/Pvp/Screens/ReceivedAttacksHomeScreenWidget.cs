/*
 * Puts a button on the home screen that opens the list of processed attacks, with a badge for
 * those not yet notified. The sync's update signal makes it show or hide itself, and opening the
 * list marks the attacks as notified.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The way to the list of attacks. Its badge counts those that the player has not seen there.</summary>
public sealed class ReceivedAttacksHomeScreenWidget : HomeScreenWidget
{
    [Inject]
    private PvpSync m_Sync = null!;

    [Inject]
    private ReceivedAttacks m_Attacks = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private SideButton m_Side = null!;

    public override bool IsVisible => m_Sync.IsFeatureEnabled && m_Attacks.GetProcessedAttacks().Length > 0;

    protected override void Build(Builder b) => b.With(out m_Side, x =>
        {
            x.Icon = "icons/attack";
            x.Tile = "redLight";
        });

    protected override void OnCreate()
    {
        m_Side.Clicked += OpenList;
        m_Sync.OnReceivedAttacksDataUpdated.Listen(this, Refresh);
    }

    protected override void ShowInternal()
    {
        m_Side.Caption = Localization.GetTranslation("Pvp_Title");
        m_Side.Badge.Show(m_Attacks.GetProcessedAttacks().Count(x => m_Attacks.NotNotifiedAttacks.Contains(x.AttackId)));
    }

    private void Refresh()
    {
        if (IsVisible)
            Show();
        else
            Hide();
    }

    private void OpenList()
    {
        // The set is copied because the next call clears the original; with the live set the popup
        // could find no attack left to mark as new.
        m_Frame.Open<TruePvpReceivedAttacksPopup>(
            new TruePvpReceivedAttacksPopupProperties(m_Attacks.GetProcessedAttacks(), m_Attacks.NotNotifiedAttacks.ToHashSet())
        );
        m_Attacks.MarkAllAttacksAsNotified();
        // The set is empty now, so this brings the badge down to 0.
        ShowInternal();
    }
}
