/*
 * Wraps small values, such as a bool, a string or the server's time, so that they travel as JSON
 * objects.
 */
namespace BackendHttp;

public sealed class BoolValue
{
    public bool Value;
}

public sealed class StringValue
{
    public string? Value;
}

public sealed class EchoResponse
{
    public List<string> Ips = [];
}

public sealed class ServerTime
{
    public long EpochSeconds;
}

public sealed class SleepReq
{
    public int Duration;
}
