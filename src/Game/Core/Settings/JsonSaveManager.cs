/*
 * Stores each value as JSON under its key, through the single Instance. When the app ends the
 * instance is dropped, so the next use reads the preferences anew.
 */
namespace Tumbrix.Core;

/// <summary>Keeps whole objects.</summary>
public sealed class JsonSaveManager : KeyValueStore
{
    private static JsonSaveManager? s_Instance;

    static JsonSaveManager() => App.Ended += () => s_Instance = null;

    private JsonSaveManager()
        : base("_JSON_SAVE_") { }

    public static JsonSaveManager Instance => s_Instance ??= new();

    protected override string Write<T>(T? value)
        where T : default => value is null ? "null" : Json.Record.Write(value);

    protected override T? Read<T>(string text)
        where T : default => Json.Record.Read<T>(text);
}
