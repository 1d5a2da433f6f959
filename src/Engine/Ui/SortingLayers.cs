namespace Tumbrix.Engine;

/// <summary>Names for what lies above what; "Default" always exists.</summary>
public static class SortingLayers
{
    private static string[] s_Names = ["Default"];

    /// <summary>From the back to the front.</summary>
    public static void Define(params string[] names) => s_Names = names.Contains("Default") ? names : [.. names.Prepend("Default")];

    /// <summary>The place of "Default", and an error in the log, when no layer has the name.</summary>
    public static int Number(string name)
    {
        int number = Array.IndexOf(s_Names, name);
        if (number >= 0)
            return number;
        Log.Error($"No sorting layer is named '{name}'.");
        return Array.IndexOf(s_Names, "Default");
    }

    internal static void Reset() => s_Names = ["Default"];
}
