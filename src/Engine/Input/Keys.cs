using System.Text;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>The keyboard.</summary>
public static class Keys
{
    /// <summary>What is typed before them and after them are two different things.</summary>
    private static readonly HashSet<Key> s_Editing = [Key.Backspace, Key.Delete, Key.Left, Key.Right, Key.Home, Key.End, Key.Enter, Key.KeypadEnter];

    /// <summary>In their order, each with what it has typed.</summary>
    private static readonly Queue<(Key Key, string Text)> s_Heard = [];
    private static readonly HashSet<Key> s_Down = [];
    private static readonly StringBuilder s_Text = new();

    /// <summary>Pressed in this frame, or repeated while it is held.</summary>
    public static bool Down(Key key) => s_Down.Contains(key);

    public static bool AnyDown => s_Down.Count > 0;

    public static bool Held(Key key) => !Time.IsFixed && Raylib.IsWindowReady() && Raylib.IsKeyDown((KeyboardKey)key);

    /// <summary>What was typed in this frame, before any editing key.</summary>
    internal static StringBuilder Typed => s_Text;

    /// <summary>Keys and text of a script take the same way as real ones.</summary>
    internal static void Script(Key key) => s_Heard.Enqueue((key, ""));

    internal static void Script(string text) => s_Heard.Enqueue((default, text));

    /// <summary>The window tells keys and letters apart from each other, each in their order.</summary>
    internal static void Listen()
    {
        while ((Key)Raylib.GetKeyPressed() is > 0 and var key)
            s_Heard.Enqueue((key, key < Key.Escape ? NextLetter() : ""));
        foreach (var key in (ReadOnlySpan<Key>)[Key.Backspace, Key.Delete, Key.Left, Key.Right])
            if (Raylib.IsKeyPressedRepeat((KeyboardKey)key) && !s_Heard.Contains((key, "")))
                s_Heard.Enqueue((key, ""));
        while (NextLetter() is { Length: > 0 } letter)
            s_Heard.Enqueue((default, letter));
    }

    private static string NextLetter() => Raylib.GetCharPressed() is > 0 and var code ? char.ConvertFromUtf32(code) : "";

    /// <summary>What was heard since the last frame. When that was long ago, what follows an editing key waits for the next one.</summary>
    internal static void Poll()
    {
        s_Down.Clear();
        s_Text.Clear();
        bool isEdited = false;
        while (s_Heard.TryPeek(out var next))
        {
            bool edits = s_Editing.Contains(next.Key);
            if (isEdited && (edits || next.Text.Length > 0))
                break;
            s_Heard.Dequeue();
            if (next.Key != default)
                s_Down.Add(next.Key);
            s_Text.Append(next.Text);
            isEdited |= edits;
        }
    }

    internal static void Reset()
    {
        s_Heard.Clear();
        s_Down.Clear();
        s_Text.Clear();
    }
}
