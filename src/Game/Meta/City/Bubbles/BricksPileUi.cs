using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>How many bricks the pile holds, and how many it could.</summary>
public sealed class BricksPileUi : CityBubble
{
    private Chip m_Counter = null!;

    protected override void Build(Builder b) => b.Size(300, 60).Chip(out m_Counter, "icons/brick");

    public void SetBricks(int bricks, int maxBricks)
    {
        m_Counter.Text = $"{NumberAbbreviation.SimpleFormat(bricks)}/{NumberAbbreviation.SimpleFormat(maxBricks)}";
        m_Counter.Face = bricks >= maxBricks ? "brickDark" : "ink";
    }
}
