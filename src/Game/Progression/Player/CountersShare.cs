using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>A prepared player's level, coins and stars. They come first, because the level decides which features are installed.</summary>
public sealed class CountersShare : PlayerShare
{
    public int Level;

    /// <summary>How many of them were special ones; the next of those is chosen by it.</summary>
    public int ExoticLevel;

    public int Coins;
    public int Stars;

    [Inject]
    private PlayerData m_Player = null!;

    [Inject]
    private CurrencyManager m_Currency = null!;

    [Inject]
    private StarsManager m_Stars = null!;

    public override ShareStage Stage => ShareStage.Records;

    public override Task Give()
    {
        (m_Player.Level, m_Player.ExoticLevel) = (Level, ExoticLevel);
        m_Player.IsFTUE = false;
        m_Currency.RemoveCoins(m_Currency.Coins, EGameLocation.cheating);
        m_Currency.AddCoins(Coins, EGameLocation.cheating);
        m_Stars.AddStars(Stars, EGameLocation.cheating);
        return Task.CompletedTask;
    }
}
