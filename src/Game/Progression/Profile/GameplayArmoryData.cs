namespace Tumbrix.Progression;

/// <summary>The four cards that a player fights with.</summary>
public readonly record struct GameplayArmoryData(CardData? MobCardData, CardData? CannonCardData, CardData? ChampionCardData, CardData? UltimateCardData);
