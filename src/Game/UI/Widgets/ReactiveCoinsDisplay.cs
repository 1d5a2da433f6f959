namespace Tumbrix.UI;

/// <summary>Follows the wallet at once.</summary>
public sealed class ReactiveCoinsDisplay : CoinsDisplay
{
    protected override void OnCreate() => Wallet.OnCoinsChanged.Listen(this, Refresh);
}
