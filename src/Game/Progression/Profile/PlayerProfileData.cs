using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>How the player shows himself to others. The server keeps a profile of its own, so copies of this record are never merged.</summary>
public sealed class PlayerProfileData : BaseData
{
    public const string DefaultNameLocalizationKey = "MatchMaker_Title2";

    private const string DefaultAvatar = "ProfileAvatars_0";

    public UserProfile? PlayerProfile { get; set; }

    public override void InitFromDefaults() =>
        PlayerProfile = new(
            "",
            Core.Localization.GetTranslation(DefaultNameLocalizationKey),
            UserType.Normal,
            isPlayer: true,
            DefaultAvatar,
            "",
            "",
            default
        );

    public override void OnLoaded()
    {
        if (PlayerProfile is null)
            Init();
    }

    public override void MergeWith(BaseData other) { }
}
