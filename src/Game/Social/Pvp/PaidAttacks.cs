/*
 * Prices attacks and starts them through TruePvpManager, for answers to a received attack and for
 * direct ones. The price grows with the league: a base cost of 100 at LeagueId 2 makes 300. Answer
 * and Attack check the coins first, then hand over OnStarted and Pay as callbacks, so nothing is
 * taken here at the click.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>What every attack button does: starts the level, clears the popups away, and takes the coins when the battle begins.</summary>
public sealed class PaidAttacks(
    TruePvpManager pvp,
    ReceivedAttacks attacks,
    TruePvpConfig config,
    IPlayerStanding standing,
    CurrencyManager wallet,
    UIFrame frame
)
{
    /// <summary>In coins.</summary>
    public int GetAttackCost(TruePvpAttackType type) =>
        (standing.LeagueId + 1)
        * type switch
        {
            TruePvpAttackType.DirectAttack => config.DirectAttackCost,
            TruePvpAttackType.Revenge => config.RevengeCost,
            TruePvpAttackType.CounterAttack => config.CounterAttackCost,
            _ => 0,
        };

    public bool CanAfford(TruePvpAttackType type) => wallet.Coins >= GetAttackCost(type);

    public void Answer(ReceivedAttackData attack)
    {
        // Without a transfer object for the attack there is nothing to answer, so the player is
        // told that he needs the internet. Too few coins end the call silently.
        if (attacks.ToReceivedAttackDto(attack) is not { } received)
            frame.Open<InternetRequiredPopup>();
        else if (CanAfford(attack.Answer))
            pvp.TryAttack(received, OnStarted, () => Pay(attack.Answer));
    }

    public void Attack(TbxPlayerData opponent)
    {
        if (CanAfford(TruePvpAttackType.DirectAttack))
            pvp.TryAttack(opponent, TruePvpAttackType.DirectAttack, OnStarted, () => Pay(TruePvpAttackType.DirectAttack));
    }

    private void OnStarted() => frame.TryCloseAllScreens(ELayerId.Popups);

    /// <summary>
    /// Works out the price anew when it is called.
    /// </summary>
    private void Pay(TruePvpAttackType type) => wallet.RemoveCoins(GetAttackCost(type), EGameLocation.level_start_pvp, type.ToString());
}
