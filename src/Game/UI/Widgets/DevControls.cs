namespace Tumbrix.UI;

/// <summary>The plain controls of the developers' screens, which speak English only. A node is named after its caption, without the blanks.</summary>
internal static class DevControls
{
    public const float LineHeight = 84;

    public static Builder Command(this Builder b, string caption, Action pressed, string style = "low") => b.Command(out _, caption, pressed, style);

    public static Builder Command(this Builder b, out Button button, string caption, Action pressed, string style = "low", Vector2? size = null)
    {
        b.Button(out button, style, caption, size: size, name: NameOf(caption));
        button.OnClick(pressed);
        return b;
    }

    /// <summary>A caption on the left, controls on the right.</summary>
    public static Builder Entry(this Builder b, string caption, Action<Builder> controls) => b.Line(LineHeight, gap: 16, contents: r =>
        {
            r.Node.Name = NameOf(caption);
            controls(r.Text("strong", caption).Spacer());
        });

    public static Builder Switch(this Builder b, out Toggle toggle, string caption, bool isOn, Action<bool> changed)
    {
        Toggle made = null!;
        b.Entry(caption, r => r.Toggle(out made, isOn, name: "Toggle"));
        made.Changed += changed;
        toggle = made;
        return b;
    }

    /// <summary>The last part of a file's name.</summary>
    public static string Short(string? name) => name?[(name.LastIndexOf('/') + 1)..] ?? "";

    private static string NameOf(string caption) =>
        string.Concat(caption.Split(' ').Where(w => w.Length > 0).Select(w => char.ToUpperInvariant(w[0]) + w[1..]));
}
