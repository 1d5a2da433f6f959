/*
 * Gives the event's screens a common look through two builder extensions. GodPage wraps a body in
 * the league's page and restyles its head; Fact adds a plate with an icon and hands back its text
 * for the caller to fill later.
 */
using System.Runtime.CompilerServices;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>What the god tier's screens share.</summary>
internal static class GodTierPage
{
    /// <summary>The league's page in ink and gold, with the crown over its plinth.</summary>
    public static Builder GodPage(this Builder b, out FeaturePage page, UIScreenBase? screen, Action<Builder> body)
    {
        b.FeaturePage(out page, screen, "god", "League_GodTier", body, headHeight: 660, head: h =>
            h.Image("pictures/rays", i => i.Alpha = 0.45f, size: new(460), at: new(0, 55), pin: Align.Bottom)
                .Image("icons/league-god", size: new(270), at: new(0, 150), pin: Align.Bottom)
        );
        // Lifted above the rays and the crown in the head; the timer comes last and so ends up
        // foremost.
        page.Hero.ToFront();
        page.Title.ToFront();
        page.Timer.ToFront();
        // Screens built on this must offer their own way out.
        page.CloseButton.Active = false;
        page.Title.Gradient = "gold";
        return b;
    }

    /// <summary>A picture and a sentence on an ink plate.</summary>
    public static Builder Fact(this Builder b, out Text text, string icon, [CallerArgumentExpression(nameof(text))] string name = "")
    {
        b.Child(
            out var plate,
            c =>
                c.Strip(Align.Top, 132)
                    .Panel("god-plate")
                    .Image(icon, size: new(100), at: new(26, 4), pin: Align.Left)
                    .Child("Words", w => w.Fill(new Edges(150, 16, 26, 8)).Label("god-fact", "", Align.Left)),
            name
        );
        // The label was made inside the nested builder, so it has to be fetched from the finished
        // plate.
        text = plate.Below<Text>(inactive: true)!;
        text.Rect.Fill();
        return b;
    }
}
