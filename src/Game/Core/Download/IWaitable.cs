namespace Tumbrix.Core;

/// <summary>A policy of waits between attempts.</summary>
public interface IWaitable
{
    /// <summary>Waits once, then sets the length of the next wait.</summary>
    IEnumerator<Wait> Wait();
}
