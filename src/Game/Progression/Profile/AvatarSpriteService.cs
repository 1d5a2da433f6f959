/*
 * Finds sprites for avatar ids and country codes. The constructor splits the avatar sheet into
 * generic and own pictures and reads the country table, and the lookups rely on those lists.
 * GetAvatarSprite tries an empty id first, then the web marker, then ids of older versions, and
 * last the sheet itself. Web avatars are kept by address until Dispose releases their textures.
 */
namespace Tumbrix.Progression;

/// <summary>Turns a player's avatar and country into pictures: those that come with the game, and those from the web.</summary>
public sealed class AvatarSpriteService : IAvatars, IDisposable
{
    /// <summary>
    /// Stands in AvatarId to say that the picture is found by AvatarUrl. Profiles store it, so a
    /// changed value would no longer match them.
    /// </summary>
    public const string UrlAvatarId = "UrlAvatar";

    private const string ProfileAvatars = "ProfileAvatars",
        NoCountry = "International";

    /// <summary>Ids of older versions, and where their numbers begin among today's.</summary>
    private static readonly (string Name, int Offset)[] s_OldSheets = [("AvatarsGenericMale", 0), ("AvatarsGenericFemale", 3)];

    private readonly SpriteSheet m_Avatars = Content.Sheet("avatars"),
        m_Flags = Content.Sheet("flags");
    /// <summary>
    /// Keyed by code, because profiles hold codes while the flag sheet is searched by country name.
    /// </summary>
    private readonly Dictionary<string, string> m_CountryCodesToNames = [];
    private readonly Dictionary<string, UrlAvatar> m_UrlAvatars = [];
    private readonly string[] m_GenericAvatars,
        m_OwnAvatars,
        m_CountryCodes;
    private readonly bool m_UseUrlAvatars;

    public AvatarSpriteService(bool useUrlAvatars = false)
    {
        m_UseUrlAvatars = useUrlAvatars;
        string[] all = [.. m_Avatars.All.Select(IdOf)];
        // Keeps the order of the sheet. The first entry is the picture for an empty id, so the
        // sheet must hold at least one generic avatar.
        m_GenericAvatars = [.. all.Where(IsNewAvatar)];
        m_OwnAvatars = [.. all.Except(m_GenericAvatars)];
        // Each line reads name;code. One with any other number of fields is logged and skipped,
        // and a repeated code keeps its last name.
        foreach (
            string line in Content
                .Text("texts/CountryNamesToCodes.txt")
                .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        )
            if (line.Split(';') is [var name, var code])
                m_CountryCodesToNames[code] = name;
            else
                Log.Error($"Couldn't parse Country Name and Country Code: {line}");
        m_CountryCodes = [.. m_CountryCodesToNames.Keys];
    }

    /// <summary>What a profile stores for this picture.</summary>
    public static string IdOf(Sprite sprite) => Path.GetFileName(sprite.Name);

    public static bool IsNewAvatar(string avatarId) => avatarId.StartsWith(ProfileAvatars, StringComparison.Ordinal);

    /// <summary>None for an id that is not one of an older version.</summary>
    public static string? ReplaceGenericAvatarNamesIfNeeded(string? avatarId)
    {
        // The digits of the old id are added to the offset of its sheet: AvatarsGenericFemale_2
        // becomes ProfileAvatars_5. Without a readable number 0 is used, which gives
        // ProfileAvatars_3.
        foreach (var (name, offset) in s_OldSheets)
            if (avatarId?.StartsWith(name, StringComparison.Ordinal) == true)
                return $"{ProfileAvatars}_{(int.TryParse(string.Concat(avatarId.Where(char.IsAsciiDigit)), out int number) ? number : 0) + offset}";
        return null;
    }

    public string GetRandomAvatarId(bool generic) => Rng.Pick(generic ? m_GenericAvatars : m_OwnAvatars);

    public string GetRandomCountryCode() => Rng.Pick(m_CountryCodes);

    public Sprite? GetAvatarSprite(AvatarData avatar)
    {
        if (string.IsNullOrEmpty(avatar.AvatarId))
            return m_Avatars[m_GenericAvatars[0]];
        if (avatar.AvatarId == UrlAvatarId)
            return GetUrlAvatarSprite(avatar.AvatarUrl ?? "");
        string id = ReplaceGenericAvatarNamesIfNeeded(avatar.AvatarId) ?? avatar.AvatarId;
        var sprite = m_Avatars[id];
        if (sprite is null)
            Log.Error($"AvatarSpriteService::GetAvatarSprite - Avatar not found: {id}");
        return sprite;
    }

    /// <summary>Where nothing is downloaded, an address always stands for the same picture of the game's.</summary>
    public Sprite GetUrlAvatarSprite(string url)
    {
        // The cast keeps the index in range when the hash is negative: with 10 pictures, -1
        // becomes 4294967295 and picks index 5.
        if (!m_UseUrlAvatars)
            return m_Avatars[m_GenericAvatars[(uint)Num.StableHash(url) % m_GenericAvatars.Length]]!;
        // Repeated requests for an address share one UrlAvatar, but GetAvatar is called on every
        // request.
        if (!m_UrlAvatars.TryGetValue(url, out var avatar))
            m_UrlAvatars[url] = avatar = new(url, m_Avatars[m_GenericAvatars[0]]!);
        avatar.GetAvatar();
        return avatar.Sprite;
    }

    /// <summary>
    /// An unknown code and a name without a flag both end at the International flag.
    /// </summary>
    public Sprite? GetFlagSprite(string? countryCode) =>
        (m_CountryCodesToNames.GetValueOrDefault(countryCode ?? "") is { } name ? m_Flags[name] : null) ?? m_Flags[NoCountry];

    public void Dispose()
    {
        foreach (var avatar in m_UrlAvatars.Values)
            avatar.Sprite.Texture.Dispose();
    }
}
