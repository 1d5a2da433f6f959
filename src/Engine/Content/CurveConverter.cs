/*
 * Reads four kinds of value that change over time or span a range, each from a short form in JSON.
 * ReadJson picks the form by the asked type: a spline is a list of points, a range goes through
 * ReadRange, and curves go through ReadCurve, which also serves eases that are not given by name.
 * IsCurve tells a list of keys from other lists, and both ReadRange and ReadCurve rely on it.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>Reads eases, curves, splines and ranges. A curve is a list of keys: [time, value], or [time, value, slope in, slope out].</summary>
internal sealed class CurveConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type == typeof(Ease) || type == typeof(Curve) || type == typeof(Spline) || type == typeof(MinMax);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        // Null gives the default value for a struct, which cannot hold null itself.
        if (reader.TokenType == JsonToken.Null)
            return type.IsValueType ? Activator.CreateInstance(type) : null;
        var token = JToken.Load(reader);
        if (type == typeof(Spline))
            return new Spline(token.ToObject<Vector3[]>(serializer) ?? []);
        if (type == typeof(MinMax))
            return ReadRange(token);
        if (type == typeof(Curve))
            return ReadCurve(token);
        if (token.Type != JTokenType.String)
            return (Ease)ReadCurve(token);
        return Ease.TryParse((string)token!, out var ease) ? ease : throw new JsonSerializationException($"'{token}' is no ease.");
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static MinMax ReadRange(JToken token)
    {
        if (token is not JArray list)
            return new((float)token);
        // This must come before the count is checked: [[0, 1], [1, 3]] has two entries but is one
        // curve, while [1, 3] is a range of two numbers.
        if (IsCurve(token))
            return new(ReadCurve(token));
        if (list.Count != 2)
            throw new JsonSerializationException("A range is one number or curve, or a list of two.");
        return list[0] is JArray || list[1] is JArray ? new(ReadEnd(list[0]), ReadEnd(list[1])) : new((float)list[0], (float)list[1]);

        // A plain number beside a curve becomes a curve with a single key at time 0.
        static Curve ReadEnd(JToken token) => token is JArray ? ReadCurve(token) : new(new CurveKey(0, (float)token));
    }

    /// <summary>
    /// Each key must begin with a plain value. In a list of two curves each entry begins with a
    /// list, so it is not taken for a curve.
    /// </summary>
    private static bool IsCurve(JToken token) =>
        token is JArray { Count: > 0 } list && list.All(k => k is JArray { Count: > 0 } key && key[0] is JValue);

    private static Curve ReadCurve(JToken token)
    {
        if (!IsCurve(token))
            throw new JsonSerializationException("A curve is a list of keys: [time, value], or [time, value, slope in, slope out].");
        var rows = token.Select(k => k.Select(v => (float)v).ToArray()).ToArray();
        if (Array.Exists(rows, r => r.Length is not (2 or 4)))
            throw new JsonSerializationException("A key has two numbers or four.");
        var keys = new CurveKey[rows.Length];
        for (int i = 0; i < rows.Length; i++)
        {
            // Equal times are allowed, so a curve can jump; only a step back in time is refused.
            if (i > 0 && rows[i][0] < rows[i - 1][0])
                throw new JsonSerializationException("The keys of a curve stand in order of time.");
            // Without slopes of its own a key lets straight lines through.
            keys[i] = rows[i] is [var time, var value, var @in, var @out]
                ? new(time, value, @in, @out)
                : new(rows[i][0], rows[i][1], i > 0 ? Slope(rows[i - 1], rows[i]) : 0, i < rows.Length - 1 ? Slope(rows[i], rows[i + 1]) : 0);
        }
        return new(keys);

        // Two keys at the same time give 0 instead of a division by zero.
        static float Slope(float[] a, float[] b) => b[0] > a[0] ? (b[1] - a[1]) / (b[0] - a[0]) : 0;
    }
}
