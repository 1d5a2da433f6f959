namespace Tumbrix.Progression;

/// <summary>Pictures and flags of players.</summary>
public interface IAvatars
{
    /// <summary>For a player whom the game makes up. A generic one suits anybody.</summary>
    string GetRandomAvatarId(bool generic);

    string GetRandomCountryCode();

    /// <summary>The first picture for somebody who has chosen none.</summary>
    Sprite? GetAvatarSprite(AvatarData avatar);

    /// <summary>A flag of no country for a code that is not known.</summary>
    Sprite? GetFlagSprite(string? countryCode);
}
