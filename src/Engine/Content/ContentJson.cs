/*
 * Fills objects and makes single values from parsed JSON, with one serializer set up for the
 * engine's own kinds of value. Populate fills an object that exists, as Content.Load needs for
 * assets, and Read makes a new value, as NodeFile needs for fields. Both note the current file in
 * s_File, from which OnError takes the name for its report. Faults are reported and marked as
 * handled, so one bad value does not stop the rest of the file. Converters may load further
 * assets, so calls can nest on one thread.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>How values of content files become fields. A new kind of value brings one converter and one line here.</summary>
internal static class ContentJson
{
    /// <summary>
    /// The first converter that accepts a type wins, so OwnClassConverter must stay last: it takes
    /// nearly any class of our own, and placed earlier it would catch assets and others that are
    /// written as names. A field unknown to the class counts as an error, and a list in the file
    /// replaces the default list instead of adding to it.
    /// </summary>
    private static readonly JsonSerializer s_Serializer = JsonSerializer.Create(
        new JsonSerializerSettings
        {
            MissingMemberHandling = MissingMemberHandling.Error,
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            Culture = System.Globalization.CultureInfo.InvariantCulture,
            Converters =
            [
                new Newtonsoft.Json.Converters.StringEnumConverter(),
                new NamedConverter(),
                new VectorConverter(),
                new ColourConverter(),
                new CurveConverter(),
                new SpriteConverter(),
                new OwnClassConverter(),
            ],
            Error = OnError,
        }
    );

    /// <summary>
    /// One value for each thread, so that loads on two threads do not report under each other's
    /// file.
    /// </summary>
    [ThreadStatic]
    private static string? s_File;

    public static void Populate(JObject json, object target, string file)
    {
        // A converter may load another asset in the middle of this one. If a.json names b.json,
        // s_File becomes b.json for the inner call and must return to a.json afterwards, or later
        // faults would be told under the wrong file.
        string? outer = s_File;
        s_File = file;
        try
        {
            using var reader = json.CreateReader();
            s_Serializer.Populate(reader, target);
        }
        finally
        {
            s_File = outer;
        }
    }

    /// <summary>
    /// Gives null when the value itself is faulty, since OnError has by then reported and handled
    /// the error. Callers decide what null means.
    /// </summary>
    public static object? Read(JToken json, Type type, string file)
    {
        string? outer = s_File;
        s_File = file;
        try
        {
            return json.ToObject(type, s_Serializer);
        }
        finally
        {
            s_File = outer;
        }
    }

    private static void OnError(object? sender, Newtonsoft.Json.Serialization.ErrorEventArgs e)
    {
        // The same error is raised again for each object around it; the innermost tells it.
        if (e.CurrentObject == e.ErrorContext.OriginalObject)
        {
            int line =
                e.ErrorContext.Error is JsonSerializationException s ? s.LineNumber
                : e.ErrorContext.Error is JsonReaderException r ? r.LineNumber
                : 0;
            Content.Report(s_File ?? "?", line, e.ErrorContext.Error.Message);
        }
        // Handled errors make the serializer skip the value and go on, so a field with a fault
        // keeps what its class gave it.
        e.ErrorContext.Handled = true;
    }

    /// <summary>
    /// Carries the line of the reader in the exception, because OnError takes the line from there;
    /// with 0 the report names only the file.
    /// </summary>
    private static JsonSerializationException Wrong(JsonReader reader, string problem) =>
        new(problem, reader.Path, (reader as IJsonLineInfo)?.LineNumber ?? 0, 0, null);

    /// <summary>Assets, links and templates are written as names.</summary>
    private sealed class NamedConverter : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type type) =>
            typeof(Asset).IsAssignableFrom(type) || typeof(ITemplate).IsAssignableFrom(type) || IsLink(type);

        private static bool IsLink(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Link<>);

        public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            if (reader.TokenType == JsonToken.Null)
                return null;
            if (reader.Value is not string name)
                throw Wrong(reader, $"A {type.Name} is written as its name.");
            // A link only keeps the name. Nothing is loaded or looked for until Link.Load is
            // called.
            if (IsLink(type))
                return Activator.CreateInstance(type, name);
            // An empty name means no asset. Load stores a JSON asset before it fills it, so two
            // files that name each other get the same objects instead of loading without end.
            return name.Length == 0 ? null : Content.Load(type, name);
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    private sealed class VectorConverter : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type type) => type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4);

        public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            var token = JToken.Load(reader);
            int size =
                type == typeof(Vector2) ? 2
                : type == typeof(Vector3) ? 3
                : 4;
            // One number fills all parts: 2 read as a Vector3 gives (2, 2, 2). A list must have
            // exactly as many numbers as the vector has parts.
            float[] v = token is JArray a ? [.. a.Select(x => (float)x)] : [.. Enumerable.Repeat((float)token, size)];
            if (v.Length != size)
                throw Wrong(reader, $"{type.Name} takes {size} numbers.");
            return size switch
            {
                2 => new Vector2(v),
                3 => new Vector3(v),
                _ => new Vector4(v),
            };
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    private sealed class ColourConverter : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type type) => type == typeof(Rgba) || type == typeof(Rgba?);

        public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            var token = JToken.Load(reader);
            // A list gives red, green, blue and perhaps alpha, which is 1 when left out: [1, 0.5,
            // 0] is opaque. Anything else is looked up by name in the Palette.
            if (token is JArray a)
                return new Rgba((float)a[0], (float)a[1], (float)a[2], a.Count > 3 ? (float)a[3] : 1);
            return Palette.TryFind((string)token!, out var colour) ? colour : throw Wrong(reader, $"'{token}' is no colour.");
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    /// <summary>An object with "type" keeps its own class, so that a list can hold several kinds.</summary>
    private sealed class OwnClassConverter : JsonConverter
    {
        public override bool CanWrite => false;

        /// <summary>
        /// Strings and collections stay with the serializer's own handling; the elements of a
        /// collection still come through here one by one.
        /// </summary>
        public override bool CanConvert(Type type) =>
            type is { IsClass: true }
            && type != typeof(string)
            && !typeof(System.Collections.IEnumerable).IsAssignableFrom(type)
            && !typeof(Thing).IsAssignableFrom(type)
            && Classes.IsOwn(type.Assembly);

        public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
        {
            if (reader.TokenType == JsonToken.Null)
                return null;
            if (reader.TokenType != JsonToken.StartObject)
                throw Wrong(reader, $"A {type.Name} is written as an object.");
            // Line numbers are kept in the copy, so that faults inside the object can still be
            // told by line.
            var json = JObject.Load(reader, new JsonLoadSettings { LineInfoHandling = LineInfoHandling.Load });
            var real = type;
            if ((string?)json["type"] is { } own)
            {
                real = Classes.Find(own, type) ?? throw Wrong(reader, $"'{own}' is no {type.Name}.");
                // Left in place, "type" would count as an unknown field and be reported.
                json.Remove("type");
            }
            object made = Activator.CreateInstance(real, nonPublic: true)!;
            using var inner = json.CreateReader();
            // Populate fills the object without asking for a converter for it again. Deserializing
            // to the same type here would lead back into this method without end.
            serializer.Populate(inner, made);
            return made;
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
