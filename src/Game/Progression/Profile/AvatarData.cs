namespace Tumbrix.Progression;

/// <summary>A picture of the game's own, by id, or one from an address.</summary>
public readonly record struct AvatarData(string? AvatarId, string? AvatarUrl)
{
    public static AvatarData NullAvatarData => default;

    public static AvatarData FromUrl(string url) => new(AvatarSpriteService.UrlAvatarId, url);

    public static AvatarData FromAvatar(string avatarId) => new(avatarId, "");

    public static AvatarData FromPlayerData(BackendHttp.PlayerData playerData) => new(playerData.AvatarId, playerData.AvatarUrl);
}
