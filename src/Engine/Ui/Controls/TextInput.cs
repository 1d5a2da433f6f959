/*
 * Edits one line of text for whichever input holds the keyboard, kept in the static Current so
 * that there is one at most. A tap or Focus takes it, and Listen then turns the frame's keys into
 * Insert, Remove, MoveTo, Submit or Unfocus. Edits set m_Caret and then Value, whose setter
 * redraws through Show and raises Changed. The caret counts UTF-16 characters while widths are
 * asked for in letters, so Step, IndexAt and Letters keep surrogate pairs whole.
 */
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>One line that the player types. A tap gives it the keyboard; a tap elsewhere takes it away.</summary>
public sealed class TextInput : Component, IClick, IMeasured
{
    private static readonly Vector2 s_Size = new(560, 100);
    private const float Margin = 28;

    private string m_Value = "";
    /// <summary>
    /// m_IsMarked means that the whole text is selected; Show writes it on each call.
    /// </summary>
    private bool m_Masked,
        m_IsMarked;
    /// <summary>
    /// An index into m_Value, from 0 to its length, standing before the character at that index.
    /// </summary>
    private int m_Caret;
    private Text? m_Text;
    private Image? m_Line,
        m_Mark;
    private Node? m_Window;

    /// <summary>Raised also when code sets the text.</summary>
    public event Action<string>? Changed;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;

    /// <summary>
    /// Raised when the keyboard is lost for another input, Escape, Enter or being disabled; after
    /// Enter it comes before Submitted.
    /// </summary>
    public event Action? Unfocused;

    /// <summary>Who has the keyboard.</summary>
    internal static TextInput? Current { get; private set; }

    public static bool IsTyping => Current is not null;

    public bool IsFocused => Current == this;

    /// <summary>Greyed when not; it still catches the finger.</summary>
    public bool Interactable
    {
        get => !Rect.IsGrey;
        set
        {
            Rect.IsGrey = !value;
            Rect.Disturb();
        }
    }

    /// <summary>Shown while it is empty.</summary>
    public string Hint { get; set; } = "";

    /// <summary>Letters at most; 0: no end.</summary>
    public int Most { get; set; }

    /// <summary>Shows dots.</summary>
    public bool Masked
    {
        get => m_Masked;
        set
        {
            m_Masked = value;
            Show();
        }
    }

    public string Value
    {
        get => m_Value;
        set
        {
            // Null counts as empty, so the rest of the class can read m_Value without a test. Most
            // is not applied here but in Insert.
            value ??= "";
            if (m_Value == value)
                return;
            m_Value = value;
            // A shorter text may end before the old caret, and Show would then count letters past
            // its end.
            m_Caret = Math.Min(m_Caret, value.Length);
            Show();
            Changed?.Invoke(value);
        }
    }

    public void Focus()
    {
        if (IsFocused || !ActiveInTree)
            return;
        // The former holder lets go first, so its Unfocused listeners run before this input has
        // the keyboard.
        Current?.Unfocus();
        Current = this;
        CaretToEnd();
    }

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        // Cleared before Show, which reads IsFocused to hide the line and bring back the hint, and
        // before the listeners.
        Current = null;
        Show();
        Unfocused?.Invoke();
    }

    public void CaretToEnd()
    {
        m_Caret = m_Value.Length;
        Show();
    }

    internal override void OnAdded() => Rect.Content = this;

    Want IMeasured.Measure(int axis) => new(axis == 0 ? 160 : s_Size.Y, s_Size[axis], axis == 0 ? 1 : 0);

    protected internal override void Build(Builder b)
    {
        b.Panel("input");
        // What is pinned left has its place counted from the window's left edge, so Show can use
        // text widths as positions.
        m_Window = b.Add("Window", w => w.Fill(new Edges(Margin, 0))
                .With<Mask>()
                .Image(out m_Mark, null, i => i.Color = Palette.Of("sky"), size: new(0, 60), pin: Align.Left)
                .Text(
                    out m_Text,
                    "input",
                    t =>
                    {
                        t.Rich = false;
                        t.Wrap = false;
                        t.Align = Align.Left;
                    },
                    pin: Align.Left
                )
                .Image(out m_Line, null, i => i.Color = Palette.Of("ink"), size: new(5, 52), pin: Align.Left));
        Show();
    }

    /// <summary>
    /// Without this, Listen would go on typing into a disabled input.
    /// </summary>
    protected override void OnDisable() => Unfocus();

    void IClick.OnClick(Pointer pointer)
    {
        if (!Ui.IsUsable(Node))
            return;
        if (!Interactable)
        {
            Ui.Refuse(this);
            return;
        }
        // Focus puts the caret at the end, so it must come before the tapped place is set.
        Focus();
        m_Caret = IndexAt(m_Text!.Node.FromWorld(new(pointer.Position, 0)).X - m_Text.Rect.Bounds.Min.X);
        Show();
    }

    // Typing

    private static bool HoldsShortcutKey =>
        OperatingSystem.IsMacOS() ? Holds(Key.LeftCommand) || Holds(Key.RightCommand) : Holds(Key.LeftControl) || Holds(Key.RightControl);

    /// <summary>A clipboard manager presses both keys and lets them go within one frame.</summary>
    private static bool Holds(Key key) => Keys.Held(key) || Keys.Down(key);

    /// <summary>What the keyboard said in this frame goes to the input that has it.</summary>
    internal static void Listen()
    {
        if (Current is not { } input)
            return;
        // The line blinks about once a second, and stands while one types.
        input.m_Line!.Alpha = Time.RealNow % 1.06 < 0.53 || Keys.AnyDown ? 1 : 0;
        if (Keys.Typed.Length > 0)
            input.Insert(Keys.Typed.ToString());
        if (!Keys.AnyDown)
            return;
        // At the start of the text Step(-1) gives the caret itself, and Remove does nothing with
        // an empty range.
        if (Keys.Down(Key.Backspace))
            input.Remove(input.Step(-1), input.m_Caret);
        if (Keys.Down(Key.Delete))
            input.Remove(input.m_Caret, input.Step(1));
        if (Keys.Down(Key.Left))
            input.MoveTo(input.Step(-1));
        if (Keys.Down(Key.Right))
            input.MoveTo(input.Step(1));
        if (Keys.Down(Key.Home))
            input.MoveTo(0);
        if (Keys.Down(Key.End))
            input.MoveTo(input.m_Value.Length);
        if (Keys.Down(Key.V) && HoldsShortcutKey)
            // Without a text in it, as after copying a picture, the clipboard gives nothing at all.
            input.Insert(Raylib.GetClipboardText_() ?? "");
        // A French keyboard has its A where others have their Q.
        if ((Keys.Down(Key.A) || Keys.Down(Key.Q)) && HoldsShortcutKey)
            input.Show(isMarked: true);
        // Escape leaves without Submitted but keeps the text as typed; it wins if Enter comes in
        // the same frame.
        if (Keys.Down(Key.Escape))
            input.Unfocus();
        else if (Keys.Down(Key.Enter) || Keys.Down(Key.KeypadEnter))
            input.Submit();
    }

    private void Submit()
    {
        // The keyboard is given up first, so a Submitted listener may call Focus again and keep
        // it.
        Unfocus();
        Submitted?.Invoke(m_Value);
    }

    private void Insert(string text)
    {
        // Control characters go, so a pasted text of several lines becomes one.
        text = string.Concat(text.Where(c => !char.IsControl(c)));
        // Clearing comes before the room is counted, so the old text takes none of it. It also
        // brings the caret to 0 and raises Changed once with an empty text.
        if (m_IsMarked && text.Length > 0)
            Value = "";
        // With Most 5 and three characters there, "abcd" is cut to "ab". The lower bound of 0
        // matters when code has set a text longer than Most.
        if (Most > 0)
            text = text[..Math.Clamp(Most - m_Value.Length, 0, text.Length)];
        // Half of a pair of characters is no letter.
        if (text.Length > 0 && char.IsHighSurrogate(text[^1]))
            text = text[..^1];
        if (text.Length == 0)
            return;
        // The new text is made with the old caret, and the caret is moved before Value is set,
        // because the setter draws the line there. "bc" put into "ad" at 1 gives "abcd" and caret
        // 3.
        int caret = m_Caret + text.Length;
        string value = m_Value.Insert(m_Caret, text);
        m_Caret = caret;
        Value = value;
    }

    private void Remove(int from, int to)
    {
        // With the whole text marked, the given range is ignored. Otherwise from must not be above
        // to.
        if (m_IsMarked)
            (from, to) = (0, m_Value.Length);
        if (from == to)
            return;
        m_Caret = from;
        Value = m_Value.Remove(from, to - from);
    }

    private void MoveTo(int caret)
    {
        // The text stays, so Changed is not raised; Show drops the mark.
        m_Caret = caret;
        Show();
    }

    private int Step(int way)
    {
        int to = Math.Clamp(m_Caret + way, 0, m_Value.Length);
        // Landing inside a surrogate pair, it goes one further the same way: from 1, past a pair
        // at 1 and 2, the caret comes to 3.
        return to > 0 && to < m_Value.Length && char.IsLowSurrogate(m_Value[to]) ? Math.Clamp(to + way, 0, m_Value.Length) : to;
    }

    private int IndexAt(float x)
    {
        // Goes on while the middle of the next letter lies left of x, and so finds the nearest
        // gap. With letters 20 wide, x = 25 passes 10 but not 30, and gives 1.
        int at = 0;
        while (at < m_Value.Length && (m_Text!.WidthOf(Letters(at)) + m_Text.WidthOf(Letters(at + 1))) / 2 < x)
            at++;
        return at > 0 && at < m_Value.Length && char.IsLowSurrogate(m_Value[at]) ? at + 1 : at;
    }

    private int Letters(int characters)
    {
        // A surrogate pair counts once, by its first half: a letter and a pair are three
        // characters but two letters.
        int count = 0;
        for (int i = 0; i < characters; i++)
            if (!char.IsLowSurrogate(m_Value[i]))
                count++;
        return count;
    }

    /// <param name="isMarked">What comes next takes the place of the whole text. Whatever else happens undoes it.</param>
    private void Show(bool isMarked = false)
    {
        m_IsMarked = isMarked;
        // Before Build there is nothing to draw; Build calls Show at its end.
        if (m_Text is null)
            return;
        bool isEmpty = m_Value.Length == 0;
        m_Text.Color = Palette.Of(isEmpty ? "inkSoft" : "ink");
        // Must be set before the widths below are asked for, since they are those of the text
        // shown, dots included.
        m_Text.Value = isEmpty
            ? IsFocused
                ? ""
                : Hint
            : m_Masked
                ? new('•', Letters(m_Value.Length))
                : m_Value;
        m_Line!.Active = IsFocused;
        float caret = isEmpty ? 0 : m_Text.WidthOf(Letters(m_Caret)),
            room = m_Window!.Rect.Width - 8;
        // A long text moves, so that the place where one types can be seen.
        float shift = IsFocused ? MathF.Max(0, caret - room) : 0;
        // Text, line and mark share one shift. With a room of 496 and the caret at 600, all move
        // 104 left and the line stands at 496.
        m_Text.Rect.Anchored = new(-shift, 0);
        m_Line.Rect.Anchored = new(caret - shift, 0);
        m_Mark!.Active = isMarked && !isEmpty;
        m_Mark.Rect.Width = m_Text.WidthOf(Letters(m_Value.Length));
        m_Mark.Rect.Anchored = new(-shift, 0);
    }

    /// <summary>
    /// Drops the holder without a redraw and without raising Unfocused.
    /// </summary>
    internal static void Reset() => Current = null;
}

public sealed partial class Builder
{
    public Builder TextInput(
        out TextInput input,
        string hint = "",
        Action<TextInput>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(input))] string name = ""
    )
    {
        input = AddPlaced<TextInput>(
            name,
            t =>
            {
                // Setting Hint redraws nothing; the next Show reads it. The values run after it
                // and may replace it.
                t.Hint = hint;
                values?.Invoke(t);
            },
            size,
            at,
            pin
        );
        return this;
    }
}
