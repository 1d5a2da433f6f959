namespace Tumbrix.Engine;

/// <summary>Names for the 32 layers; 0 is "Default".</summary>
public static class Layers
{
    private static readonly string?[] s_Names = new string?[32];

    static Layers() => Reset();

    public static void Define(int number, string name) => s_Names[number] = name;

    /// <summary>0, and an error in the log, when no layer has the name.</summary>
    public static int Number(string name)
    {
        int number = Array.IndexOf(s_Names, name);
        if (number >= 0)
            return number;
        Log.Error($"No layer is named '{name}'.");
        return 0;
    }

    internal static void Reset()
    {
        Array.Clear(s_Names);
        s_Names[0] = "Default";
        s_Names[Stage3D.Layer3D] = "Stage";
    }
}
