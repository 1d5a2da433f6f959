using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>What every attack button does: starts the level, and only then takes the coins and clears the popups away.</summary>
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
        if (attacks.ToReceivedAttackDto(attack) is not { } received)
            frame.Open<InternetRequiredPopup>();
        else if (CanAfford(attack.Answer))
            pvp.TryAttack(received, () => OnStarted(attack.Answer));
    }

    public void Attack(TbxPlayerData opponent)
    {
        if (CanAfford(TruePvpAttackType.DirectAttack))
            pvp.TryAttack(opponent, TruePvpAttackType.DirectAttack, () => OnStarted(TruePvpAttackType.DirectAttack));
    }

    private void OnStarted(TruePvpAttackType type)
    {
        wallet.RemoveCoins(GetAttackCost(type), EGameLocation.level_start_pvp, type.ToString());
        frame.TryCloseAllScreens(ELayerId.Popups);
    }
}
