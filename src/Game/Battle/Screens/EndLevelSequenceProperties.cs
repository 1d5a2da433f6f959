/*
 * Carries the options of one end sequence and the callback that the screen runs when its countdown
 * is over.
 */
namespace Tumbrix.Battle;

public sealed record EndLevelSequenceProperties
{
    /// <summary>A shield is over the base.</summary>
    public bool Protected { get; init; }

    public bool ShowFortifiedFeedback { get; init; }

    public float[] BarStrengthMultiplierPerBar { get; init; } = [1];

    public required Action OnSequenceEnds { get; init; }
}
