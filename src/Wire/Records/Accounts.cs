/*
 * Carries account data, sign-in requests and their answers as plain records without logic. Most
 * sign-in requests wrap a credential record, such as AccountApple, in their Account field beside
 * options for the call, while the email code requests hold their values directly. The members are
 * public fields, which System.Text.Json passes over unless IncludeFields or JsonInclude asks for
 * them.
 */
namespace BackendHttp;

public sealed class Account
{
    public User? User;
    /// <summary>
    /// Starts empty rather than null, so a new account can be looped over at once.
    /// </summary>
    public List<AccountDevice> Devices = [];
    /// <summary>
    /// The times are plain text; nothing here parses them or checks their format.
    /// </summary>
    public string? Email,
        VerifyTime,
        DisableTime;
}

public sealed class User
{
    public List<string> DeviceIds = [];
    public List<string> BrokkaIds = [];
    public string? Id,
        DisplayName,
        AvatarUrl,
        FacebookId,
        GoogleId,
        GamecenterId,
        SteamId,
        CreateTime,
        UpdateTime;
    public string? FacebookInstantGameId,
        AppleId;
}

public sealed class AccountDevice
{
    /// <summary>The owner is the account whose records the device has.</summary>
    public string? Id,
        Owner;
}

public sealed class AccountApple
{
    public string? Token;
}

public sealed class AccountEmail
{
    public string? Email,
        Password;
}

public sealed class AccountFacebook
{
    public string? Token;
}

public sealed class AccountFacebookInstantGame
{
    public string? SignedPlayerInfo;
}

/// <summary>
/// Game Center signs player, bundle, timestamp and salt together, so all of them must come from the
/// same signing.
/// </summary>
public sealed class AccountGameCenter
{
    public string? PlayerId,
        BundleId;
    public long TimestampSeconds;
    public string? Salt,
        Signature,
        PublicKeyUrl;
}

public sealed class AccountGoogle
{
    public string? Token;
}

/// <summary>Only the account travels in the body, as with every sign-in; the rest is in the query.</summary>
public sealed class AuthenticateDeviceRequest
{
    public AccountDevice? Account;
    /// <summary>
    /// Null means that nothing was said, which differs from false.
    /// </summary>
    public bool? Create;
    public string? BrokkaId;
    /// <summary>
    /// Cannot be null, so an offset that was never set looks the same as a real offset of zero.
    /// </summary>
    public int UtcOffset;
}

public sealed class AuthenticateAppleRequest
{
    public AccountApple? Account;
    public bool? Create;
}

public sealed class AuthenticateEmailRequest
{
    public AccountEmail? Account;
    public bool? Create;
}

public sealed class AuthenticateFacebookRequest
{
    public AccountFacebook? Account;
    public bool? Create,
        Sync;
}

public sealed class AuthenticateFacebookInstantGameRequest
{
    public AccountFacebookInstantGame? Account;
    public bool? Create;
}

public sealed class AuthenticateGameCenterRequest
{
    public AccountGameCenter? Account;
    public bool? Create;
}

public sealed class AuthenticateGoogleRequest
{
    public AccountGoogle? Account;
    public bool? Create;
}

public sealed class AuthenticateEmailRequestCodeRequest
{
    public string? Email;
    /// <summary>
    /// Unlike the nullable Create of the requests with a credential record, this one is false when
    /// unset.
    /// </summary>
    public bool Create;
}

public sealed class AuthenticateEmailVerifyCodeRequest
{
    public string? Email,
        Code;
    public bool Create;
}

public sealed class LinkEmailRequestCodeRequest
{
    public string? Email;
}

public sealed class LinkEmailVerifyCodeRequest
{
    public string? Email,
        Code;
}

public sealed class LinkFacebookRequest
{
    public AccountFacebook? Account;
    public bool? Sync;
}

public sealed class ImportFacebookFriendsRequest
{
    public AccountFacebook? Account;
    public bool? Reset;
}

/// <summary>The answer of every sign-in.</summary>
public sealed class Session
{
    public bool Created;
    public string? Token,
        RefreshToken,
        UserId;
}

public sealed class SessionRefreshRequest
{
    public string? Token;
}

public sealed class MergeAccountRequest
{
    public string? FromAccountSessionToken;
}

public sealed class MergeAccountResponse
{
    public Account? Account;
}

public sealed class UpdateAccountRequest
{
    public string? DisplayName,
        AvatarUrl;
}

public sealed class BrokkaAccount
{
    public Account? Account;
    /// <summary>
    /// Holds records, whereas User.BrokkaIds holds bare strings, so the two lists cannot be
    /// assigned to each other.
    /// </summary>
    public List<BrokkaId> BrokkaIds = [];
}

public sealed class BrokkaId
{
    public string? Id;
}

/// <summary>
/// Has no members, so System.Text.Json writes it as an empty object.
/// </summary>
public sealed class DeleteAccountRequest;

public sealed class DeleteAccountResponse;

/// <summary>The answer of a route that has nothing to say.</summary>
public sealed class Empty;
