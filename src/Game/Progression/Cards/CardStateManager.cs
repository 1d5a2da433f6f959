/*
 * Moves cards from locked to usable, saves each step and reports it to tracking. Discovery accepts
 * only a locked card, while blueprints may arrive before or after it; TryToSetAsUsable takes the
 * last step once both are there. Changes are persisted before the callbacks run, so a listener
 * reacts to a state already saved.
 */
namespace Tumbrix.Progression;

/// <summary>The way of a card from locked over discovered to usable.</summary>
/// <param name="notify">A card changed its state.</param>
/// <param name="readyToUse">A card was usable as soon as it was found.</param>
public sealed class CardStateManager(ArmoryData armoryData, Action<CardData> notify, Action<CardData> readyToUse)
{
    public void DiscoverCard(int cardId, EGameLocation source, IReadOnlyDictionary<string, object>? trackingParams = null)
    {
        if (armoryData.FindCardById(cardId) is not { IsLocked: true } card)
            return;
        card.Discover();
        armoryData.Persist();
        notify(card);
        // IsUsable is read after Discover, so a card that became usable at once is tracked as
        // card_unlock, any other as card_discover.
        EconomyTracking.Track(source, GetReason(source), card.IsUsable ? Item.card_unlock : Item.card_discover, 1, 1, WithName(card, trackingParams));
        if (card.IsUsable)
            readyToUse(card);
    }

    /// <summary>A locked card gathers them, too; a usable one needs none.</summary>
    public void AddBlueprints(int cardId, int amount, EGameLocation location, IReadOnlyDictionary<string, object>? trackingParams = null)
    {
        if (armoryData.FindCardById(cardId) is not { IsUsable: false } card)
            return;
        card.AddBlueprints(amount);
        armoryData.Persist();
        EconomyTracking.Track(location, "", Item.card_blueprints, amount, card.Blueprints, WithName(card, trackingParams));
        // Does nothing for a card still locked: its blueprints stay saved and count once it is
        // discovered.
        TryToSetAsUsable(card);
    }

    public void TryToSetAsUsable(CardData card)
    {
        // With 10 required, a discovered card stays as it is at 9 and becomes usable at 10.
        if (card.IsDiscovered && card.Blueprints >= card.RequiredBlueprints)
            SetCardUsable(card);
    }

    private void SetCardUsable(CardData card)
    {
        card.SetUsable();
        armoryData.Persist();
        notify(card);
    }

    private static string GetReason(EGameLocation location) =>
        location switch
        {
            EGameLocation.season => "SeasonReward",
            EGameLocation.shop => "Purchased",
            EGameLocation.cheating => "Cheat",
            EGameLocation.vip_club => "VIPClub",
            EGameLocation.prelude_season => "PreludeSeasonReward",
            EGameLocation.diorama => "UnlockByDiorama",
            _ => location.ToString(),
        };

    /// <summary>
    /// Works on a copy, so the caller's dictionary stays unchanged; a card_name already in it is
    /// overwritten.
    /// </summary>
    private static Dictionary<string, object> WithName(CardData card, IReadOnlyDictionary<string, object>? trackingParams) =>
        new(trackingParams ?? new Dictionary<string, object>()) { ["card_name"] = card.CardTrackingName };
}
