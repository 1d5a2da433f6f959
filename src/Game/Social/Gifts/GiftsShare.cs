/*
 * Sends the rewards to the signed-in user as one gift over the debug route, and sends nothing when
 * no user is authenticated.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>A gift that waits for a prepared player.</summary>
public sealed class GiftsShare : PlayerShare
{
    public List<RewardDefinition> Rewards = [];

    [Inject]
    private BackendServer m_Server = null!;

    public override async Task Give()
    {
        // Keyed by reward type id, and ToDictionary throws on a repeated key, so a type may be
        // listed only once.
        var gift = new NewGift { Items = Rewards.ToDictionary(x => $"{x.RewardTypeDef!.Id}", x => x.Amount) };
        if (m_Server.IsUserAuthenticated)
            await m_Server.Client!.SendAsync(Routes.SendGiftsDebug, new() { UserId = m_Server.UserId, NewGifts = [gift] });
    }
}
