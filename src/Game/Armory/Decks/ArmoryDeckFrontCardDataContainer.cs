using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Tells where the player's cards lie on the home page, so that they can fly from there into a match.</summary>
public sealed class ArmoryDeckFrontCardDataContainer
{
    /// <summary>None while there is no home page.</summary>
    public Func<IReadOnlyDictionary<CardType, ArmoryDeckFrontCardData>>? OnRequestFrontCards { get; set; }

    public IReadOnlyDictionary<CardType, ArmoryDeckFrontCardData> FrontCards =>
        OnRequestFrontCards?.Invoke() ?? new Dictionary<CardType, ArmoryDeckFrontCardData>();
}

public readonly record struct ArmoryDeckFrontCardData(CardData CardData, Vector3 CardPosition);
