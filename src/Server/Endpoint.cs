namespace Tumbrix.Server;

/// <summary>Who must call: anybody, the game with its server key, or a signed-in account.</summary>
internal enum Caller
{
    Anybody,
    Game,
    Account,
}

/// <summary>
/// What the server does for one route. The first part runs outside the transaction and does what is slow;
/// the function that it gives runs inside.
/// </summary>
internal sealed record Endpoint(Caller Caller, Func<ReadOnlyMemory<byte>, Func<Account?, long, object>> Prepare);
