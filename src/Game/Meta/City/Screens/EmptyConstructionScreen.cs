using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Holds the finger while bricks fall onto the pile, and says how many.</summary>
public sealed class EmptyConstructionScreen : UIScreen, IConstructionScreen
{
    private Node m_WidgetsContainer = null!;
    private Chip m_Bricks = null!;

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
            );

    public void ShowBricks(int bricks)
    {
        m_Bricks.Text = "+" + NumberAbbreviation.SimpleFormat(bricks);
        m_Bricks.PopUp();
    }
}
