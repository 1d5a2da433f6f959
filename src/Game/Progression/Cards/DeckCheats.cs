namespace Tumbrix.Progression;

/// <summary>Takes any card into the next level.</summary>
public sealed class DeckCheats(ArmoryManager armory)
{
    /// <summary>A card's tracking name. It is unlocked on the way.</summary>
    public string Equip
    {
        get;
        set
        {
            field = value;
            if (armory.Cards.FirstOrDefault(card => card.CardTrackingName == value) is not { } chosen)
                return;
            armory.AddBlueprints(chosen.Id, chosen.RequiredBlueprints, EGameLocation.cheating);
            armory.DiscoverCard(chosen.Id, EGameLocation.cheating);
            armory.TryToSetAsUsable(chosen);
            armory.SelectCard(chosen);
        }
    } = "";
}
