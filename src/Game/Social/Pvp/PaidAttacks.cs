using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>What every attack button does: starts the level, and only then takes the coins and clears the popups away.</summary>
public sealed class PaidAttacks(TruePvpManager pvp, CurrencyManager wallet, UIFrame frame)
{
    public bool CanAfford(TruePvpAttackType type) => wallet.Coins >= pvp.GetAttackCost(type);

    public void Answer(ReceivedAttackData attack)
    {
        if (pvp.ToReceivedAttackDto(attack) is not { } received)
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
        wallet.RemoveCoins(pvp.GetAttackCost(type), EGameLocation.level_start_pvp, type.ToString());
        frame.TryCloseAllScreens(ELayerId.Popups);
    }
}
