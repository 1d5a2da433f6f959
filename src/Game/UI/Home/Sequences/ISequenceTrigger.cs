namespace Tumbrix.UI;

/// <summary>
/// Something that a feature wants to show when the player comes to the main menu or looks at the home page. Bound with its interfaces, it is
/// found by itself; what only a widget can show is added by that widget.
/// </summary>
public interface ISequenceTrigger
{
    /// <summary>Its place among the others, which also says when it is shown.</summary>
    SequenceOrder Order { get; }

    /// <summary>There is something to show now.</summary>
    bool ShouldTriggerSequence { get; }

    /// <summary>Asked when it has been shown: nothing else shall follow this time.</summary>
    bool ShouldBreakSequenceAfterComplete => false;

    /// <summary>Shows it. The next one waits until this has ended.</summary>
    IEnumerator<Wait> TriggerSequence();
}
