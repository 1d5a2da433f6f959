/*
 * Shows a letter in two steps within one popup. OnOpening fills in sender, text and buttons from
 * the message and shows the closed envelope; the continue button calls Read, which swaps the
 * envelope for the text and the closing button. ShowText holds both halves, so that just one is
 * seen at a time.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>First the envelope with its sender, then what he writes.</summary>
public sealed class GodTierInviteScreen : UIScreen<GodTierInviteMessage>
{
    private EventPopup m_Popup = null!;
    private GodTierPlayerCard m_Sender = null!;
    private Image m_Envelope = null!;
    private Text m_Description = null!;
    private Button m_Continue = null!,
        m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "god",
            "GodTier_Letter_Title",
            headHeight: 540,
            head: h => h.Piece(out m_Sender, at: new(0, 30), pin: Align.Bottom),
            body: c =>
                c.Image(out m_Envelope, "icons/mail", size: new(270))
                    .Plate("well", w => w.Label(out m_Description, "body", ""))
                    .ActionButton(out m_Continue, "GodTier_Letter_Open")
                    .ActionButton(out m_Ok, "OK_Button")
        );

    protected override void OnCreated() => m_Popup.StandAbovePlayButton();

    protected override void OnOpening()
    {
        m_Popup.Hero.Active = false;
        // The screen must be opened with a message: Properties is read without a null check, while
        // GetGodTierInviteMessage can return null.
        m_Sender.Show(Properties!.TopPlayerProfile);
        m_Description.Size = 36;
        // The first letter's text contains a player's name, whose characters must not be taken for
        // markup.
        m_Description.Rich = false;
        m_Description.Value = Properties.Description;
        m_Ok.Caption = Properties.ButtonText;
        m_Ok.OnClick(UI_Close);
        m_Continue.OnClick(Read);
        // Set on each opening, so that a screen opened again starts with the envelope, not with
        // the text last read.
        ShowText(false);
    }

    private void Read()
    {
        ShowText(true);
        // Only after ShowText is the plate active, so the pop comes second.
        m_Description.Parent!.PopUp();
        Sound.Post("pageGlide", this);
    }

    private void ShowText(bool isOpen)
    {
        // For buttons and text the parent is switched, so that the plate or holder around them
        // disappears as well.
        m_Envelope.Active = m_Continue.Parent!.Active = !isOpen;
        m_Description.Parent!.Active = m_Ok.Parent!.Active = isOpen;
    }
}
