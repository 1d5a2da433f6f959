using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>What the storm on a base means for its owner: he loses shields, and may be sent an emoji.</summary>
public sealed class StormedRival(ITruePvp pvp, IEmojiMenu emojis, LobbarGravlo ads, IBannerNoAds noAds)
{
    /// <summary>The menu takes the banner's place.</summary>
    public void OfferEmojis()
    {
        if (!pvp.IsFeatureEnabled || pvp.CurrentRival is not { } attacked)
            return;
        ads.HideBanner();
        noAds.Hide();
        emojis.Open(attacked.UserProfile.Name ?? "", pvp.SelectEmoji);
    }

    public void CloseEmojis() => emojis.Close();

    public void LoseShield() => pvp.OnOpponentShieldBroken();
}
