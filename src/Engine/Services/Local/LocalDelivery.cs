/*
 * Plays a download without moving any content: m_IsHere alone tells whether it has been done.
 * Answers come in a later frame and read the settings then, and one flag serves all labels.
 */
namespace Tumbrix.Engine;

/// <summary>All content is here already, unless services.json claims otherwise with delivery.size and delivery.fails.</summary>
internal sealed class LocalDelivery(ServiceSettings settings) : IDelivery
{
    private bool m_IsHere;

    public void AskSize(string label, Action<long?> done) => Later.Call(() => done(m_IsHere ? 0 : settings.Get<long>("delivery.size", 0)));

    public DeliveryDownload Download(string label)
    {
        // Returned untouched; the caller sees fraction and status change on this same object in a
        // later frame.
        var download = new DeliveryDownload();
        Later.Call(() =>
        {
            m_IsHere = !settings.Get("delivery.fails", false);
            download.Fraction = m_IsHere ? 1 : 0;
            download.Status = m_IsHere ? DeliveryStatus.Succeeded : DeliveryStatus.Failed;
        });
        return download;
    }

    public void ClearCache() => m_IsHere = false;
}
