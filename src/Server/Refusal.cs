/*
 * Carries an HTTP status, a code and a message from the point where a request fails up to
 * LocalServer.Answer, which catches it and writes the error answer. The static methods only build
 * the exception; nothing is refused until the caller throws it.
 */
namespace Tumbrix.Server;

/// <summary>Ends a request with an error answer. The message names no value of the request.</summary>
internal sealed class Refusal(int status, int code, string message) : Exception(message)
{
    public int Status { get; } = status;
    public int Code { get; } = code;

    public static Refusal BadVersion() => new(400, 3, "The stored version is another one.");

    public static Refusal NoSuchCredential() => new(404, 5, "No account has this credential.");

    public static Refusal ForeignCredential() => new(409, 6, "The credential belongs to another account.");

    public static Refusal Forbidden(string why) => new(403, 7, why);

    public static Refusal TooLarge() => new(413, 8, "Too much data.");

    public static Refusal Unreadable(string why) => new(400, 9, why);

    public static Refusal SignInAgain() => new(401, 16, "The session is unknown or over.");
}
