using BackendHttp;

namespace Tumbrix.Social;

/// <summary>Tells more of another player, beside his picture.</summary>
public interface IOpponentTooltip
{
    void Open(TbxPlayerData player, Thing anchor, bool showAttackButton);
}

public sealed class NullOpponentTooltip : IOpponentTooltip
{
    public void Open(TbxPlayerData player, Thing anchor, bool showAttackButton) { }
}
