/*
 * Turns single values into text and back, through the one Instance, which is dropped when the app
 * ends.
 */
using System.ComponentModel;
using System.Globalization;

namespace Tumbrix.Core;

/// <summary>Keeps numbers, texts and the like as plain text.</summary>
public sealed class SaveManager : KeyValueStore
{
    private static SaveManager? s_Instance;

    static SaveManager() => App.Ended += () => s_Instance = null;

    private SaveManager()
        : base("_SAVE_") { }

    public static SaveManager Instance => s_Instance ??= new();

    /// <summary>
    /// The invariant culture keeps the text independent of the device's language: 0.5 is never
    /// written as 0,5.
    /// </summary>
    protected override string Write<T>(T? value)
        where T : default => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Works for types whose converter accepts a string, such as numbers, bool and enums.
    /// </summary>
    protected override T? Read<T>(string text)
        where T : default => (T?)TypeDescriptor.GetConverter(typeof(T)).ConvertFromInvariantString(text);
}
