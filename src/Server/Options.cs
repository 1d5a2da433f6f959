/*
 * Turns pairs of command-line arguments into settings. Read offers each name to the settings first
 * and then to their schedule; Set finds the property by reflection, and Value converts the text to
 * its type. A new public property with a setter and a convertible type is therefore an option
 * without any change here.
 */
using System.ComponentModel;
using System.Reflection;

namespace Tumbrix.Server;

/// <summary>Reads settings from "--name value". Values of the schedule go by their own names: "--race 0,900,60,600".</summary>
public static class Options
{
    /// <exception cref="ArgumentException">An option is unknown or has no such value.</exception>
    public static ServerSettings Read(string[] args, ServerSettings? otherwise = null)
    {
        if (args.Length % 2 != 0)
            throw new ArgumentException("Every option needs a value.");
        // Set writes into the objects, init-only properties included, so the caller's must be
        // copied. A record's copy is shallow, hence the second one for the schedule.
        var settings = otherwise is null ? new() : otherwise with { Schedule = otherwise.Schedule with { } };
        // The whole schedule first: single values change it.
        foreach (string[] pair in args.Chunk(2).OrderBy(x => x[0] != "--schedule"))
        {
            // "--data-folder" becomes "datafolder", which finds DataFolder as case is ignored. A
            // name without the two dashes becomes empty and matches nothing.
            string name = pair[0].StartsWith("--") ? pair[0][2..].Replace("-", "") : "";
            if (!Set(settings, name, pair[1]) && !Set(settings.Schedule, name, pair[1]))
                throw new ArgumentException($"There is no option {pair[0]}.");
        }
        return settings;
    }

    private static bool Set(object target, string name, string text)
    {
        var property = target.GetType().GetProperty(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase);
        if (property is not { CanWrite: true } || typeof(Delegate).IsAssignableFrom(property.PropertyType))
            return false;
        try
        {
            property.SetValue(target, Value(property.PropertyType, text));
            return true;
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException or IndexOutOfRangeException)
        {
            throw new ArgumentException($"--{name} cannot be \"{text}\".");
        }
    }

    private static object? Value(Type type, string text)
    {
        // Demo is copied because later options write into the schedule, and would change the
        // shared one.
        if (type == typeof(Schedule))
            return text switch
            {
                "weekly" => new Schedule(),
                "demo" => Schedule.Demo with { },
                _ => throw new FormatException(),
            };
        if (type != typeof(Rhythm))
            return TypeDescriptor.GetConverter(type).ConvertFromInvariantString(text);
        // "0,900,60,600" starts at 0, repeats every 900 seconds, is announced 60 ahead and runs
        // 600. Fewer than four numbers fail at the index, which Set reports as a bad value.
        long[] times = [.. text.Split(',').Select(long.Parse)];
        return new Rhythm(times[0], times[1], times[2], times[3]);
    }
}
