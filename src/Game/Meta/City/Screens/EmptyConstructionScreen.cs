using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Holds the finger while bricks fall onto the pile, and says how many, and how many more would have come.</summary>
public sealed class EmptyConstructionScreen : UIScreen, IConstructionScreen
{
    private Node m_WidgetsContainer = null!;
    private Chip m_Bricks = null!,
        m_Lost = null!;

    public Node WidgetsContainer => m_WidgetsContainer;

    protected override void Build(Builder b) =>
        b.Fill()
            .HitArea()
            .Child(out m_WidgetsContainer, c => c.Strip(Align.Top, 200, 40, 40).At(0, -230))
            .Piece(
                out m_Bricks,
                x =>
                {
                    x.Icon = "icons/brick";
                    x.TextStyle = "heading";
                    x.Height = 108;
                },
                at: new(0, -90),
                pin: Align.Top
            )
            .Piece(out m_Lost, x => (x.Icon, x.Height) = ("icons/brick", 84), at: new(0, 560), pin: Align.Bottom);

    /// <param name="lost">What the pile had no room for.</param>
    public void ShowBricks(int stored, int lost)
    {
        m_Bricks.Text = stored > 0 ? "+" + NumberAbbreviation.SimpleFormat(stored) : "";
        m_Bricks.PopUp();
        m_Lost.Text = lost > 0 ? Localization.GetFormattedTranslation("City_PileFull", NumberAbbreviation.SimpleFormat(lost)) : "";
    }
}
