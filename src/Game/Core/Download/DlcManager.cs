namespace Tumbrix.Core;

public sealed class DlcManager(DlcSettings settings, IDelivery delivery)
{
    public bool HasMandatoryDlcSetup => settings.MandatoryDlcLabel.Length > 0;

    /// <summary>It never gives up: without this content there is no game.</summary>
    public DlcDownload GetMandatoryDlcDownload(IWaitable? retryPolicy = null) =>
        new(delivery, settings.MandatoryDlcLabel, retryPolicy ?? new ExponentialBackoff(), uint.MaxValue);

    public void ClearCache() => delivery.ClearCache();
}
