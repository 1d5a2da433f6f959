using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>The avatars in the order in which they are offered.</summary>
public sealed class ProfileAvatarConfigContainer : Asset
{
    public List<ProfileAvatarConfig> AvatarConfigs = [];

    public override IEnumerable<string> Validate()
    {
        if (AvatarConfigs.Exists(avatar => avatar.Sprite is null))
            yield return "an avatar has no picture";
        else if (AvatarConfigs is not [{ IsUnlockedByDefault: true, AvatarId: PlayerProfileManager.DefaultAvatarId }, ..])
            yield return "the first avatar must be the default one, and free";
        if (AvatarConfigs.DistinctBy(avatar => avatar.Id).Count() < AvatarConfigs.Count)
            yield return "two avatars have one Id";
    }
}

public sealed class ProfileAvatarConfig
{
    public int Id;
    public Sprite Sprite = null!;
    public bool IsUnlockedByDefault;

    /// <summary>A segment of the base, a league, a medal, or the reward for so many friends.</summary>
    public UnlockCondition UnlockCondition;

    /// <summary>What a profile stores.</summary>
    public string AvatarId => AvatarSpriteService.IdOf(Sprite);
}
