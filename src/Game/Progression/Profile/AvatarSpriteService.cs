namespace Tumbrix.Progression;

/// <summary>The pictures that come with the game.</summary>
public sealed class AvatarSpriteService : IAvatars
{
    private const string GenericAvatars = "ProfileAvatars",
        NoCountry = "International";

    private readonly SpriteSheet m_Avatars = Content.Sheet("avatars"),
        m_Flags = Content.Sheet("flags");
    private readonly Dictionary<string, string> m_CountryCodesToNames = [];
    private readonly string[] m_GenericAvatars,
        m_OwnAvatars,
        m_CountryCodes;

    public AvatarSpriteService()
    {
        string[] all = [.. m_Avatars.All.Select(sprite => Path.GetFileName(sprite.Name))];
        m_GenericAvatars = [.. all.Where(name => name.StartsWith(GenericAvatars, StringComparison.Ordinal))];
        m_OwnAvatars = [.. all.Except(m_GenericAvatars)];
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

    public string GetRandomAvatarId(bool generic) => Rng.Pick(generic ? m_GenericAvatars : m_OwnAvatars);

    public string GetRandomCountryCode() => Rng.Pick(m_CountryCodes);

    public Sprite? GetAvatarSprite(AvatarData avatar)
    {
        if (string.IsNullOrEmpty(avatar.AvatarId))
            return m_Avatars[m_GenericAvatars[0]];
        var sprite = m_Avatars[avatar.AvatarId];
        if (sprite is null)
            Log.Error($"AvatarSpriteService::GetAvatarSprite - Avatar not found: {avatar.AvatarId}");
        return sprite;
    }

    public Sprite? GetFlagSprite(string? countryCode) =>
        (m_CountryCodesToNames.GetValueOrDefault(countryCode ?? "") is { } name ? m_Flags[name] : null) ?? m_Flags[NoCountry];
}
