namespace Tumbrix.Armory;

/// <summary>Remote record: a tap on a deck offers its cards at once, and doesn't lead to the armory.</summary>
public sealed class CardSelectorConfig
{
    public bool IsFeatureEnabled;
}
