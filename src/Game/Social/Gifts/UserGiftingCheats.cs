/*
 * Debug actions for gifts: send one to the current user, look for waiting ones, or claim the
 * offered ones straight at the server. That last claim leaves the local statuses alone, so a later
 * claim from the popup can meet a gift that is already taken.
 */
using Tumbrix.Backend;

namespace Tumbrix.Social;

public sealed class UserGiftingCheats(UserGiftingManager gifts, BackendServer server, Lifetime lifetime)
{
    public int GiftRewardId { get; set; } = 1;
    public int GiftAmount { get; set; } = 1000;
    public string GiftMessage { get; set; } = "";

    /// <summary>
    /// The lookup waits for the server's answer, since the gift can't be listed before it is
    /// stored.
    /// </summary>
    public void SendGift() =>
        server.Ask(
            BackendHttp.Routes.SendGiftsDebug,
            new()
            {
                UserId = server.UserId,
                NewGifts =
                [
                    new()
                    {
                        // The id travels as text; Gift.Of parses it back to an int.
                        Items = new() { [$"{GiftRewardId}"] = GiftAmount },
                        Message = GiftMessage,
                    },
                ],
            },
            lifetime,
            _ => gifts.LookForPendingGifts()
        );

    public void LookForGifts() => gifts.LookForPendingGifts();

    /// <summary>As another device would, while the popup is open here.</summary>
    public void ClaimGiftsElsewhere() =>
        server.Ask(BackendHttp.Routes.ClaimGifts, new() { GiftIds = [.. gifts.GetGifts().Select(x => x.BackendId)] }, lifetime, _ => { });
}
