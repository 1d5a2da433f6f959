using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class EndLevelSequenceProperties : ScreenPropertiesBase
{
    /// <summary>A shield is over the base.</summary>
    public bool Protected { get; init; }

    public bool ShowFortifiedFeedback { get; init; }

    public float[] BarStrengthMultiplierPerBar { get; init; } = [1];

    /// <summary>Points above the middle of the screen at which rewards appear: where they don't hide what is stormed.</summary>
    public float RewardsHeight { get; init; } = 80;

    public required Action OnSequenceEnds { get; init; }
}
