/*
 * Draws a racer's pin from a tip, a head with the face and a rank above it, larger and in its own
 * style for the player. Build reads IsPlayer and SaysYou, so a view has to come from a template
 * made by For, which sets them beforehand.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A pin on a tier's road.</summary>
public sealed class PiggyRaceParticipantView : RacerView
{
    public bool IsPlayer,
        SaysYou;

    /// <summary>
    /// The "You" tag needs both flags, so saysYou has no effect on a rival.
    /// </summary>
    public static Template<PiggyRaceParticipantView> For(bool isPlayer, bool saysYou = true) =>
        new(x =>
        {
            x.IsPlayer = isPlayer;
            x.SaysYou = isPlayer && saysYou;
        });

    protected override void Build(Builder b)
    {
        float side = IsPlayer ? 104 : 84;
        string style = IsPlayer ? "race-pin-own" : "race-pin";
        // The head's lower edge lies 18 above the origin at either size. For a side of 104 the
        // middle is at 70 and the rank at 128.
        var middle = new Vector2(0, side / 2 + 18);
        b.Size(0, 0)
            .Child("Tip", c => c.Size(30, 30).At(0, 20).Turn(new Vector3(0, 0, 45)).Panel(style, p => p.Radius = 5))
            .Child("Head", c => c.Size(side, side).At(middle.X, middle.Y).Panel(style, p => p.Radius = side * 0.34f))
            .Image(out m_Face, values: i => i.Radius = side * 0.26f, size: new(side - 14), at: middle)
            // On top, where neighbours don't cover each other's places.
            .Piece(out m_Rank, at: middle + new Vector2(0, side / 2 + 6));
        if (SaysYou)
            b.Child("You", c => c.Size(94, 44).At(0, -32).Panel("race-you").Label("tag", "Kit_You", size: new(124, 44)));
    }
}
