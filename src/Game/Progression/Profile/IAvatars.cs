namespace Tumbrix.Progression;

/// <summary>Pictures and flags for players whom the game makes up.</summary>
public interface IAvatars
{
    /// <summary>A generic one suits anybody.</summary>
    string GetRandomAvatarId(bool generic);

    string GetRandomCountryCode();
}

/// <summary>Before there are pictures to choose from.</summary>
public sealed class NullAvatars : IAvatars
{
    public string GetRandomAvatarId(bool generic) => "ProfileAvatars_0";

    public string GetRandomCountryCode() => "";
}
