namespace Tumbrix.Core;

/// <summary>The second boot waits for each of these before the game goes on.</summary>
public interface IInitializableObject
{
    bool IsInitialized { get; }
}
