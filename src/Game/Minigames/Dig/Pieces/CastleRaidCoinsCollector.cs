namespace Tumbrix.Minigames;

/// <summary>Coins for the player; its chunk wires what gives them.</summary>
public sealed class CastleRaidCoinsCollector : Component
{
    /// <summary>For a league whose multiplier is 1.</summary>
    public int CoinsAmount = 30;

    [Inject]
    private IDigLoot m_Loot = null!;

    public void GiveCoins() => m_Loot.AddCoins(Num.Round(CoinsAmount * m_Loot.LeagueMultiplier), Position);
}
