/*
 * Checks the name and country of a profile request before it copies anything to the account, and
 * answers with the account's entry whether the change was accepted or refused.
 */
using BackendHttp;

namespace Tumbrix.Server;

internal static class Profiles
{
    private const int LongestName = 40,
        LongestCountry = 8;

    /// <summary>Changes what the request brings; one refused value, and nothing changes.</summary>
    public static UpdatePlayerProfileResp Update(Account account, UpdatePlayerProfileReq request)
    {
        // The name is tested first, so a request with both values bad reports only the name. Null
        // matches neither pattern and passes. An empty name is refused, while an empty country
        // code is accepted.
        var result = request switch
        {
            { DisplayName: { } name } when name.Length is 0 or > LongestName || name.Any(char.IsControl) =>
                UpdatePlayerProfileResult.INVALID_DISPLAY_NAME,
            { CountryCode: { } code } when code.Length > LongestCountry || !code.All(char.IsLetterOrDigit) =>
                UpdatePlayerProfileResult.INVALID_COUNTRY_CODE,
            _ => UpdatePlayerProfileResult.SUCCESS,
        };
        if (result == UpdatePlayerProfileResult.SUCCESS)
        {
            account.Name = request.DisplayName ?? account.Name;
            account.Country = request.CountryCode ?? account.Country;
            account.Avatar = request.AvatarId ?? account.Avatar;
            account.AvatarUrl = request.AvatarUrl ?? account.AvatarUrl;
        }
        return new() { PlayerProfile = account.Entry(), Result = result };
    }
}
