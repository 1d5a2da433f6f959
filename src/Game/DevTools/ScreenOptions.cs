/*
 * Opens a screen by its class name, or one of two fixed examples with ready-made properties. The
 * named screen is looked for among the offers first and then among the screen classes of the
 * interface's assembly.
 */
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Opens screens that a player seldom meets, to look at them.</summary>
public sealed class ScreenOptions(UIFrame frame, RecommendationsHandler recommendations)
{
    /// <summary>The class of an offer's screen, or of one that needs no properties.</summary>
    public string ScreenName { get; set; } = nameof(ErrorPopup);

    public void ShowScreen()
    {
        var offers = Content.Get<OffersToScreens>("offers/screens")!;
        // A name used by an offer goes to the recommendations handler with that offer's pack,
        // rather than straight to the frame. Only other names reach the search by type, and a name
        // that matches neither just logs a warning.
        if (offers.Offers.Select(offer => offer.PackId).FirstOrDefault(id => offers.GetScreenFor(id)?.Class.Name == ScreenName) is { } product)
            recommendations.HandleRecommendations([new(0, product, [])]);
        else if (
            Array.Find(typeof(UIFrame).Assembly.GetTypes(), type => type.Name == ScreenName && type.IsSubclassOf(typeof(UIScreen))) is { } screen
        )
            frame.Open(screen);
        else
            Log.Warn($"{ScreenName} is no screen that opens without properties.");
    }

    public void ShowItemUnlock() =>
        frame.Open<ItemUnlockSequenceScreen>(
            new ItemUnlockSequenceProperties([new(Content.Get<UnlockItemRewardType>("rewards/announced/shields"), 3)], null)
        );

    public void ShowMessage() => frame.Open<GenericMessagePopup>(new GenericMessagePopupProperties("Nothing has happened.", canBeClosedByUser: true));
}
