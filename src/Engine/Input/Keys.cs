using System.Text;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>The keyboard.</summary>
public static class Keys
{
    private static readonly HashSet<Key> s_Heard = [],
        s_Down = [];
    private static readonly StringBuilder s_HeardText = new(),
        s_Text = new();

    /// <summary>Pressed in this frame, or repeated while it is held.</summary>
    public static bool Down(Key key) => s_Down.Contains(key);

    public static bool AnyDown => s_Down.Count > 0;

    public static bool Held(Key key) => !Time.IsFixed && Raylib.IsWindowReady() && Raylib.IsKeyDown((KeyboardKey)key);

    /// <summary>What was typed in this frame.</summary>
    internal static StringBuilder Typed => s_Text;

    /// <summary>Keys and text of a script take the same way as real ones.</summary>
    internal static void Script(Key key) => s_Heard.Add(key);

    internal static void Script(string text) => s_HeardText.Append(text);

    internal static void Listen()
    {
        while ((Key)Raylib.GetKeyPressed() is > 0 and var key)
            s_Heard.Add(key);
        foreach (var key in (ReadOnlySpan<Key>)[Key.Backspace, Key.Delete, Key.Left, Key.Right])
            if (Raylib.IsKeyPressedRepeat((KeyboardKey)key))
                s_Heard.Add(key);
        while (Raylib.GetCharPressed() is > 0 and var code)
            s_HeardText.Append(char.ConvertFromUtf32(code));
    }

    internal static void Poll()
    {
        s_Down.Clear();
        s_Text.Clear();
        if (s_Heard.Count > 0)
        {
            s_Down.UnionWith(s_Heard);
            s_Heard.Clear();
        }
        if (s_HeardText.Length > 0)
        {
            s_Text.Append(s_HeardText);
            s_HeardText.Clear();
        }
    }

    internal static void Reset()
    {
        s_Heard.Clear();
        s_Down.Clear();
        s_HeardText.Clear();
        s_Text.Clear();
    }
}
