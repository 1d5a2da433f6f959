namespace Tumbrix.Engine;

public enum DeliveryStatus
{
    Running,
    Succeeded,
    Failed,
}

/// <summary>Content that comes after the installation, by label.</summary>
public interface IDelivery
{
    /// <summary>Answers the bytes still to fetch, or null when nobody knows.</summary>
    void AskSize(string label, Action<long?> done);

    DeliveryDownload Download(string label);

    void ClearCache();
}

/// <summary>A download on its way, or finished.</summary>
public sealed class DeliveryDownload : Waitable
{
    public float Fraction { get; internal set; }

    public DeliveryStatus Status { get; internal set; }

    public override bool IsOver => Status != DeliveryStatus.Running;
}
