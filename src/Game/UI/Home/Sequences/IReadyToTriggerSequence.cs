namespace Tumbrix.UI;

/// <summary>For a trigger that can become due while the home page is already there, as when results arrive.</summary>
public interface IReadyToTriggerSequence
{
    Signal OnSequenceReadyToTrigger { get; }
}
