/*
 * Runs as a coroutine that asks for the size of the label's content, downloads it if there is any,
 * and waits by the retry policy after a failure. The loop ends on success, or when a download
 * fails with no retries left, and then one of the two events is raised.
 */
namespace Tumbrix.Core;

/// <summary>Fetches the content of one label, with waits between failed attempts.</summary>
public sealed class DlcDownload(IDelivery delivery, string label, IWaitable retryPolicy, uint retries)
{
    private DeliveryDownload? m_DownloadHandle;
    private uint m_RetriesLeft = retries;

    public event Action? OnSuccess,
        OnFailure;

    public bool CompletedSuccessfully { get; private set; }

    public float PercentageComplete => m_DownloadHandle?.Fraction ?? 0;

    public IEnumerator<Wait> Download()
    {
        while (true)
        {
            bool isAnswered = false;
            long? size = null;
            delivery.AskSize(label, bytes => (isAnswered, size) = (true, bytes));
            yield return Wait.Until(() => isAnswered);
            // A failed question costs no retry, but it waits too: else it would be repeated without end in one frame.
            if (size is null)
            {
                yield return Wait.For(retryPolicy.Wait());
                continue;
            }
            // Zero bytes mean nothing to fetch, which is a success without a new handle, so
            // PercentageComplete can still read 0.
            if (size == 0)
            {
                CompletedSuccessfully = true;
                break;
            }

            m_DownloadHandle = delivery.Download(label);
            yield return m_DownloadHandle;
            CompletedSuccessfully = m_DownloadHandle.Status == DeliveryStatus.Succeeded;
            if (CompletedSuccessfully)
                break;
            Log.Error($"DlcDownload.DownloadImpl failed: {m_DownloadHandle.Status}");
            // Tested before the decrement because the counter is unsigned. With 2 retries, the
            // third failed download ends the loop.
            if (m_RetriesLeft == 0)
                break;
            yield return Wait.For(retryPolicy.Wait());
            m_RetriesLeft--;
        }
        (CompletedSuccessfully ? OnSuccess : OnFailure)?.Invoke();
    }
}
