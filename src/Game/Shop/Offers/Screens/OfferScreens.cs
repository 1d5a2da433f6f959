/*
 * Gives each offer a screen class of its own, which holds no logic and only hands a title key, and
 * for most a look and sometimes a picture, to its base. The card pack screens go through
 * OfferScreenCardPackBase and so stay open until the opening sequence is over; the others close at
 * once after a purchase and let the rewards fly.
 */
namespace Tumbrix.Shop;

// A class for each, because the frame knows a screen by its class, and several offers may be open at once.

public sealed class OfferScreenCardPackM() : OfferScreenCardPackBase("Offer_PackM");

public sealed class OfferScreenCardPackL() : OfferScreenCardPackBase("Offer_PackL");

public sealed class OfferScreenCardPackXL() : OfferScreenCardPackBase("Offer_PackXL");

public sealed class OfferScreenCoins() : OfferScreenBase("mint", "Offer_Coins", "pictures/chests/gold-open");

public sealed class OfferScreenCoinsAndSkipits() : OfferScreenBase("starter", "Offer_Bundle");

public sealed class OfferScreenSkipits() : OfferScreenBase("tickets", "Offer_Tickets");

public sealed class OfferScreenNoAds() : OfferScreenBase("no-ads", "Offer_Quiet");

/// <summary>
/// Has the same look and title as OfferScreenNoAds; what the player sees differ are the rewards of
/// the product.
/// </summary>
public sealed class OfferScreenNoAdsAndSkipits() : OfferScreenBase("no-ads", "Offer_Quiet");

public sealed class OfferScreenSeasonPass() : OfferScreenBase("season", "Offer_SeasonPass", "pictures/cheer");

public sealed class OfferScreenSpecialOffer() : OfferScreenBase("special-offer", "Offer_Special");

public sealed class OfferScreenTripleAndSkipits() : OfferScreenBase("blue", "Offer_Cannon", "pictures/cards/brass");

public sealed class OfferScreenTripleAndCoinsAndSkipits() : OfferScreenBase("blue", "Offer_Cannon", "pictures/cards/brass");

public sealed class OfferScreenTripleNoAdsAndCoins() : OfferScreenBase("starter-large", "Offer_Chest", "pictures/features/shop");

public sealed class OfferScreenTripleNoAdsCoinsAndSkipits() : OfferScreenBase("starter-large", "Offer_Chest", "pictures/features/shop");
