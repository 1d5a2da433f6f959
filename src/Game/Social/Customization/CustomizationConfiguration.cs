namespace Tumbrix.Social;

/// <summary>Remote record of the profile's pictures.</summary>
public sealed class CustomizationConfiguration
{
    /// <summary>Pictures from an address, as a sign-in provider gives them, are downloaded and may be chosen.</summary>
    public bool ShowUrlAvatars;
}
