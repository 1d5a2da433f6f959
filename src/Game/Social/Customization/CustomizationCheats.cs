/*
 * Debug commands that unlock the avatar with the entered Id as the game itself would, and log the
 * Ids of avatars that are still new.
 */
using Tumbrix.Progression;

namespace Tumbrix.Social;

public sealed class CustomizationCheats(CustomizationManager customization)
{
    public int AvatarToUnlock { get; set; }

    public void UnlockAvatar() => customization.UnlockAvatar(AvatarToUnlock, EGameLocation.cheating);

    public void LogNewAvatars() =>
        Log.Info("New avatars: " + string.Join(", ", customization.GetNonNotifiedUnlockedAvatar().Select(avatar => avatar.Config.Id)));
}
