using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>The name, avatar and flag that a prepared player has chosen.</summary>
public sealed class ProfileShare : PlayerShare
{
    public string PlayerName = "",
        AvatarId = PlayerProfileManager.DefaultAvatarId,
        CountryCode = "";

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    public override Task Give()
    {
        m_Profiles.UpdateUserProfile(PlayerName, AvatarId, CountryCode);
        return Task.CompletedTask;
    }
}
