/*
 * Opens the tooltip screen for another player through the UI frame, and passes the centre of the
 * given thing's node as the point to place it by.
 */
using BackendHttp;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>Tells more of another player, beside his picture.</summary>
public interface IOpponentTooltip
{
    void Open(TbxPlayerData player, Thing anchor, bool showAttackButton);
}

public sealed class OpponentTooltip(UIFrame frame) : IOpponentTooltip
{
    public void Open(TbxPlayerData player, Thing anchor, bool showAttackButton) =>
        frame.Open<OpponentTooltipScreen>(new OpponentTooltipScreenProperties(player, anchor.Node.Rect.Center, showAttackButton));
}
