using System.Text.Json;

namespace Tumbrix.Server;

/// <summary>One request inside its transaction: who calls, when, and what is stored for him.</summary>
internal sealed class Call(Database database, Account account, Moment at)
{
    private static readonly JsonSerializerOptions s_Json = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    public Account Account { get; } = account;
    public Moment At { get; } = at;

    /// <summary>Runs a feature's function on the caller's state and keeps what it changed there.</summary>
    public TAnswer With<TState, TAnswer>(Func<TState, TAnswer> function)
        where TState : new()
    {
        string? stored = Stored<TState>(Account.Id);
        var state = Read<TState>(stored);
        var answer = function(state);
        string text = JsonSerializer.Serialize(state, s_Json);
        if (text != stored)
            database.Write(
                $"INSERT INTO features VALUES ({Account.Id}, {Feature<TState>()}, {text}) ON CONFLICT DO UPDATE SET state = excluded.state"
            );
        return answer;
    }

    /// <summary>A look at any account's state of a feature.</summary>
    public TState Of<TState>(string account)
        where TState : new() => Read<TState>(Stored<TState>(account));

    private static TState Read<TState>(string? stored)
        where TState : new() => stored == null ? new() : JsonSerializer.Deserialize<TState>(stored, s_Json)!;

    private string? Stored<TState>(string account) =>
        database.First($"SELECT state FROM features WHERE account = {account} AND feature = {Feature<TState>()}", x => x.GetString(0));

    /// <summary>Stored under the name of the feature's class.</summary>
    private static string Feature<TState>() => typeof(TState).DeclaringType!.Name.ToLowerInvariant();
}
