/*
 * Offers a side button while the letter controller reports that a letter waits; a press opens the
 * letter's screen, then marks the letter as shown and hides the widget.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A letter waits beside the base.</summary>
public sealed class GodTierInviteWidget : HomeScreenWidget
{
    [Inject]
    private IGodTierInviteController m_Letters = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private SideButton m_Side = null!;

    public override bool IsVisible => m_Letters.ShouldShowWidget;

    protected override void Build(Builder b) => b.With(out m_Side, x => x.Icon = "icons/mail");

    protected override void OnCreate() => m_Side.Clicked += OpenGodTierInvitationScreen;

    protected override void ShowInternal() => m_Side.ShowReady(Localization.GetTranslation("GodTier_Letter_Widget"));

    private void OpenGodTierInvitationScreen()
    {
        if (m_Letters.GetGodTierInviteMessage() is { } message)
            m_Frame.Open<GodTierInviteScreen>(message);
        // Runs for a null message too, so the press hides the widget even when no screen opened.
        m_Letters.MarkMessageAsShown();
        Hide();
    }
}
