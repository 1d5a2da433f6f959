using BackendHttp;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>What every attack button does: starts the level, and only then takes the coins and clears the popups away.</summary>
public sealed class PaidAttacks(TruePvpManager pvp, UIFrame frame)
{
    public void Answer(ReceivedAttackData attack)
    {
        if (pvp.ToReceivedAttackDto(attack) is not { } received)
            frame.Open<InternetRequiredPopup>();
        else if (pvp.CanAfford(attack.Answer))
            pvp.TryAttack(received, () => OnStarted(attack.Answer));
    }

    public void Attack(TbxPlayerData opponent)
    {
        if (pvp.CanAfford(TruePvpAttackType.DirectAttack))
            pvp.TryAttack(opponent, TruePvpAttackType.DirectAttack, () => OnStarted(TruePvpAttackType.DirectAttack));
    }

    private void OnStarted(TruePvpAttackType type)
    {
        pvp.PayFor(type);
        frame.TryCloseAllScreens(ELayerId.Popups);
    }
}
