using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The power-ups that the player keeps, and the one that he may use in a level. It lasts until that level ends.</summary>
public sealed class PowerUpsManager(PowerUpsManagerSettings settings, InventoryManager inventory, GameUnlocks unlocks)
{
    /// <summary>Of the first bonus level, which who closes the game in the middle of it plays again.</summary>
    private const string Gift = "first-bonus-level-power-ups";

    private enum State
    {
        Unavailable,
        Available,
        Using,
    }

    private State m_CurrentState;
    private Level? m_CurrentLevel;
    private PowerUp? m_UsedPowerUp;
    private bool m_NeedsToGivePowerUps;

    public IReadOnlyList<PowerUp> PowerUps => settings.PowerUps;

    // What he owns

    public int GetPowerUpAmount(EPowerUpType type) => inventory.GetItems(GetInventoryId(type));

    public void AddPowerUp(EPowerUpType type, int amount, EGameLocation source)
    {
        if (amount > 0)
            EconomyTracking.Track(source, Item.powerups, amount, inventory.AddElement(GetInventoryId(type), amount));
    }

    public void RemovePowerUp(EPowerUpType type, int amount, EGameLocation source) =>
        EconomyTracking.Track(source, Item.powerups, -amount, inventory.RemoveElement(GetInventoryId(type), amount));

    // In a level

    /// <param name="levelNumber">Counted from 1.</param>
    /// <param name="bonusLevels">How many the player has played before.</param>
    public void StartLevel(Level level, int levelNumber, bool isBonusLevel, int bonusLevels)
    {
        m_CurrentLevel = level;
        m_UsedPowerUp = null;
        bool isFirstBonus = unlocks.IsEnabled && isBonusLevel && bonusLevels == 0;
        m_NeedsToGivePowerUps = isFirstBonus && !inventory.IsProductPurchased(Gift);
        // Bricks from lost fights and raids build a base, too, and may bring the first bonus level before the others are unlocked.
        m_CurrentState = isFirstBonus || levelNumber >= settings.UnlockLevel ? State.Available : State.Unavailable;
    }

    /// <summary>Answers whether there is an offer. The first bonus level brings one of each kind with its first offer.</summary>
    public bool TryOffer()
    {
        if (m_CurrentState != State.Available)
            return false;
        if (m_NeedsToGivePowerUps)
        {
            foreach (var type in Enum.GetValues<EPowerUpType>())
                AddPowerUp(type, 1, EGameLocation.powerups_gift);
            inventory.AddProductToInventory(Gift);
        }
        m_NeedsToGivePowerUps = false;
        return true;
    }

    public void UseOwnedPowerUp(EPowerUpType type, EGameLocation source)
    {
        if (GetPowerUpAmount(type) > 0 && UsePowerUp(type))
            RemovePowerUp(type, 1, source);
    }

    public void UseFreePowerUp(EPowerUpType type, EGameLocation source, string subPlacement)
    {
        if (UsePowerUp(type))
            EconomyTracking.Track(source, subPlacement, Item.powerups, -1, GetPowerUpAmount(type));
    }

    /// <summary>False once one is in use, and after the level: a video may end that late.</summary>
    public bool UsePowerUp(EPowerUpType type)
    {
        if (m_CurrentState != State.Available)
            return false;
        if (settings.PowerUps.Find(powerUp => powerUp.Type == type) is not { } chosen)
        {
            Log.Error("Trying to use Power Up without one being selected.");
            return false;
        }
        m_CurrentState = State.Using;
        m_UsedPowerUp = chosen;
        chosen.Use(m_CurrentLevel!);
        return true;
    }

    /// <summary>It is still known after the level's end, for the report.</summary>
    public int GetUsedAmountOnLevel(EPowerUpType type) => m_UsedPowerUp?.Type == type ? 1 : 0;

    public void EndLevel()
    {
        if (m_CurrentState == State.Using)
            m_UsedPowerUp!.Stop();
        m_CurrentState = State.Unavailable;
        m_CurrentLevel = null;
    }

    /// <summary>A level without power-ups, as one of the dig game, must not report that of the level before.</summary>
    public void ForgetLevel() => m_UsedPowerUp = null;

    private static EInventoryID GetInventoryId(EPowerUpType type) =>
        type switch
        {
            EPowerUpType.DoubleShoot => EInventoryID.DoubleShootPowerUp,
            EPowerUpType.FasterFever => EInventoryID.FasterFeverPowerUp,
            EPowerUpType.FireRate => EInventoryID.FireRatePowerUp,
            EPowerUpType.Gate => EInventoryID.GatesPowerUp,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}
