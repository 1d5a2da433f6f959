using Tumbrix.Core;
using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>How the player shows himself to others. The server keeps a profile of its own, so copies of this record are never merged.</summary>
public sealed class PlayerProfileData : BaseData
{
    public const string DefaultNameLocalizationKey = "MatchMaker_Title2";

    /// <summary>Until the server has given one.</summary>
    public const string NoUserId = "this_is_not_an_user_id";

    public UserProfile? PlayerProfile { get; set; }

    public override void InitFromDefaults()
    {
        string name = Localization.GetTranslation(DefaultNameLocalizationKey);
        PlayerProfile = new(NoUserId, name, UserType.Normal, isPlayer: true, PlayerProfileManager.DefaultAvatarId, "", "", default);
    }

    public override void OnLoaded()
    {
        if (PlayerProfile is null)
            Init();
    }

    public override void MergeWith(BaseData other) { }

    /// <summary>False when all is as it was; then nothing is saved.</summary>
    public bool Update(string? name, string? avatarId, string? avatarUrl, string? countryCode, UserType userType, BadgeData badge)
    {
        var before = UserProfile.CreateFromAnother(PlayerProfile!);
        PlayerProfile!.Update(name, avatarId, avatarUrl, countryCode, userType, badge);
        if (PlayerProfile.IsEqual(before))
            return false;
        Save();
        return true;
    }

    public void UpdateUserId(string? userId)
    {
        if (PlayerProfile!.UserId == userId)
            return;
        PlayerProfile.SetUserId(userId);
        Save();
    }
}
