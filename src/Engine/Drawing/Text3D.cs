using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Letters that stand in the world, on the node's x and y.</summary>
public sealed class Text3D : Component, IColored
{
    private Text m_Text = null!;

    /// <summary>One of the interface's text styles.</summary>
    public string Style = "number";

    /// <summary>The height of a line, in metres.</summary>
    public float Height = 0.6f;

    public bool FacesCamera = true;

    /// <summary>The text itself, with all that a text can do.</summary>
    public Text Text => m_Text;

    public string Value
    {
        get => m_Text.Value;
        set => m_Text.Value = value;
    }

    public long Number
    {
        get => m_Text.Number;
        set => m_Text.Number = value;
    }

    public Rgba Color
    {
        get => m_Text.Color;
        set => m_Text.Color = value;
    }

    protected internal override void Build(Builder b)
    {
        b.Canvas(
            out var canvas,
            c =>
            {
                c.Text(out m_Text, Style, t => (t.Wrap, t.Align) = (false, Align.Center), size: new(1200, 240));
                if (FacesCamera)
                    c.With<Billboard>();
            },
            world: true
        );
        canvas.Scale = new(Height / m_Text.Size);
    }
}

public sealed partial class Builder
{
    public Builder Text3D(
        out Text3D text,
        string value = "",
        Action<Text3D>? values = null,
        [CallerArgumentExpression(nameof(text))] string name = ""
    )
    {
        AddChild(out text, name, values);
        text.Value = value;
        return this;
    }

    public Builder Text3D(string value, Action<Text3D>? values = null) => Text3D(out _, value, values, "");
}
