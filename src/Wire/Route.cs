/*
 * Describes an HTTP call once and turns request records into addresses and bodies. The Route
 * constructor cuts the template at '?' into a path and query keys, and works out from method and
 * path whether a body travels. Route<TRequest, TResponse> then fills placeholders and keys in
 * Address and writes JSON in Body, which ReadBody turns back into a request. Members are found by
 * their JSON names through WireJson.Info, so template keys must be in snake_case.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json.Serialization.Metadata;

namespace BackendHttp;

public enum Credentials
{
    Session,
    ServerKey,
}

/// <summary>How one call travels. The template is the path, then the query keys: "/v2/leaderboard/{leaderboard_id}?limit".</summary>
public abstract class Route
{
    protected Route(HttpMethod method, string template, Credentials credentials, string name)
    {
        string[] parts = template.Split('?');
        Name = name;
        Method = method;
        Path = parts[0];
        Credentials = credentials;
        Query = parts.Length == 1 ? [] : parts[1].Split('&');
        // A placeholder rules out a body even for Put: "/v2/account/associate_brokka_id/{id}"
        // sends its id in the path alone.
        HasBody = method != HttpMethod.Get && method != HttpMethod.Delete && !Path.Contains('{');
    }

    public string Name { get; }
    public HttpMethod Method { get; }
    public string Path { get; }
    public Credentials Credentials { get; }
    public bool HasBody { get; }
    protected string[] Query { get; }
}

public sealed class Route<TRequest, TResponse>(
    HttpMethod method,
    string template,
    Credentials credentials = Credentials.Session,
    [CallerMemberName] string name = ""
) : Route(method, template, credentials, name)
    where TRequest : class, new()
    where TResponse : class, new()
{
    /// <summary>Path and query. Each value is the request's member of the same wire name; an absent one adds nothing.</summary>
    public string Address(TRequest request)
    {
        string path = Path;
        // The loop ends because EscapeDataString turns a '{' inside a value into %7B, so a filled
        // place is not matched again. An id "a/b" becomes a%2Fb and stays one segment; a null
        // leaves the segment empty.
        for (int open; (open = path.IndexOf('{')) >= 0; )
        {
            int close = path.IndexOf('}', open);
            path = path[..open] + Uri.EscapeDataString(Text(Value(request, path[(open + 1)..close]))) + path[(close + 1)..];
        }

        var query = new StringBuilder();
        foreach (string key in Query)
        {
            // A list repeats its key: x and y under owner_ids give owner_ids=x&owner_ids=y&. A
            // null or an empty list adds nothing.
            object? value = Value(request, key);
            if (value is List<string> list)
                list.ForEach(x => Add(key, x));
            else if (value != null)
                Add(key, value);
        }
        return query.Length == 0 ? path : $"{path}?{query}";

        void Add(string key, object value) => query.Append(key).Append('=').Append(Uri.EscapeDataString(Text(value))).Append('&');
    }

    /// <summary>A request that brings an account has only that account as its body: the rest is in the query.</summary>
    public byte[] Body(TRequest request) => Account is { } account ? WireJson.Write(account.Get!(request) ?? new Empty()) : WireJson.Write(request);

    public TRequest ReadBody(ReadOnlySpan<byte> json)
    {
        if (Account is not { } account)
            return WireJson.Read<TRequest>(json);
        // Fills the account alone; members that travelled in the query keep the values their
        // constructor gave.
        var request = new TRequest();
        account.Set!(request, WireJson.Read(json, account.PropertyType));
        return request;
    }

    private static JsonPropertyInfo? Account => Member("account");

    private static JsonPropertyInfo? Member(string name) => WireJson.Info(typeof(TRequest)).Properties.FirstOrDefault(x => x.Name == name);

    private object? Value(TRequest request, string name) =>
        (Member(name) ?? throw new InvalidOperationException($"{Name}: the request has no member \"{name}\".")).Get!(request);

    /// <summary>
    /// Convert.ToString would give "True" for a bool, hence the lowercase words; the invariant
    /// culture keeps 1.5 from becoming 1,5.
    /// </summary>
    private static string Text(object? value) =>
        value is bool on
            ? on
                ? "true"
                : "false"
            : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
