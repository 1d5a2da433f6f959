/*
 * Adds each amount that the wallet reports to a lifetime total in the player's data, and sends one
 * event when the total crosses the threshold.
 */
namespace Tumbrix.Progression;

/// <summary>Counts all coins ever earned, and tells where players come from once somebody has earned many.</summary>
public sealed class CumulativeCurrencyEventTrigger
{
    private const int CumulativeCurrencyEventThreshold = 300_000;
    private const string MilestoneEvent = "cumulative_coins";

    private readonly PlayerData m_PlayerData;
    private readonly IAttribution m_Attribution;

    public CumulativeCurrencyEventTrigger(PlayerData playerData, CurrencyManager currencyManager, IAttribution attribution)
    {
        m_PlayerData = playerData;
        m_Attribution = attribution;
        currencyManager.OnCoinsAdded += OnCoinsAdded;
    }

    private void OnCoinsAdded(int coins)
    {
        int before = m_PlayerData.CumulativeCoins;
        // A sum past int.MaxValue wraps to a negative number; Max then keeps the old total.
        m_PlayerData.CumulativeCoins = Math.Max(before, unchecked(before + coins));
        // Going from 299,900 to 300,100 sends it; from 300,100 on, before is too high.
        if (before < CumulativeCurrencyEventThreshold && m_PlayerData.CumulativeCoins >= CumulativeCurrencyEventThreshold)
            m_Attribution.Event(MilestoneEvent);
    }
}
