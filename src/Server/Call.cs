using System.Text.Json;

namespace Tumbrix.Server;

/// <summary>One request inside its transaction: who calls, when, and what is stored for him.</summary>
internal sealed class Call(Database database, Account account, long now)
{
    private static readonly JsonSerializerOptions s_Json = new() { IncludeFields = true };

    public Account Account { get; } = account;
    public long Now { get; } = now;

    /// <summary>Runs a feature's function on the caller's state and keeps what it changed there.</summary>
    public TAnswer With<TState, TAnswer>(Func<TState, TAnswer> function) where TState : new()
    {
        string feature = typeof(TState).DeclaringType!.Name.ToLowerInvariant();
        string? stored = database.First($"SELECT state FROM features WHERE account = {Account.Id} AND feature = {feature}", x => x.GetString(0));
        var state = stored == null ? new TState() : JsonSerializer.Deserialize<TState>(stored, s_Json)!;
        var answer = function(state);
        string text = JsonSerializer.Serialize(state, s_Json);
        if (text != stored) database.Write($"INSERT INTO features VALUES ({Account.Id}, {feature}, {text}) ON CONFLICT DO UPDATE SET state = excluded.state");
        return answer;
    }
}
