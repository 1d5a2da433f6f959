using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>Follows the wallet: payments at once, and new coins as they fly in.</summary>
public sealed class ReactiveCoinsDisplay : CoinsDisplay
{
    [Inject]
    private UIFrame m_Frame = null!;

    private Routine? m_Settling;
    private int m_Coins;

    protected override void OnCreate() => Wallet.OnCoinsChanged.Listen(this, Follow, now: true);

    private void Follow()
    {
        bool isPayment = Wallet.Coins < m_Coins;
        m_Coins = Wallet.Coins;
        m_Settling?.Stop();
        if (isPayment)
            Refresh();
        else
            m_Settling = Run(Settle());
    }

    private IEnumerator<Wait> Settle()
    {
        yield return Wait.For(RewardsEmitter.UntilAllHaveSetOut(m_Frame));
        Refresh();
    }
}
