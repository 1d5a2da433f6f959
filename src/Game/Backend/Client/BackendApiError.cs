/*
 * Carries a refusal with its HTTP and gRPC status, so that a caller can pick out one case, as
 * SendLink does when AlreadyExists leads to a merge.
 */
using System.Text.Json;

namespace Tumbrix.Backend;

/// <summary>The server answered, and its answer was no.</summary>
public sealed class BackendApiError(int httpStatusCode, int grpcStatusCode, string message, IReadOnlyDictionary<string, JsonElement> data)
    : Exception(message)
{
    public const int InvalidArgument = 3,
        AlreadyExists = 6,
        FailedPrecondition = 9,
        Unauthenticated = 16;

    public int HttpStatusCode { get; } = httpStatusCode;
    public int GrpcStatusCode { get; } = grpcStatusCode;
    /// <summary>
    /// Hides Exception.Data; through a variable of type Exception the inherited dictionary is seen
    /// instead.
    /// </summary>
    public new IReadOnlyDictionary<string, JsonElement> Data { get; } = data;
}
