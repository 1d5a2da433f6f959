using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Letters that stand in the world, on the node's x and y.</summary>
public sealed class Text3D : Component, IColored
{
    private Node m_Board = null!;
    private Text m_Text = null!;

    /// <summary>One of the interface's text styles.</summary>
    public string Style = "number";

    /// <summary>The height of a line, in metres.</summary>
    public float Height = 0.6f;

    public bool FacesCamera = true;

    /// <summary>Toys that stand up to so many metres before it don't hide it.</summary>
    public float Over = 2.5f;

    /// <summary>The text itself, with all that a text can do.</summary>
    public Text Text => m_Text;

    public string Value { get => m_Text.Value; set => m_Text.Value = value; }

    public long Number { get => m_Text.Number; set => m_Text.Number = value; }

    public Rgba Color { get => m_Text.Color; set => m_Text.Color = value; }

    protected internal override void Build(Builder b)
    {
        b.Canvas(out var canvas, c => c.Text(out m_Text, Style, t => t.Wrap = false, size: new(1200, 240)), world: true);
        m_Text.Align = Align.Center;
        m_Board = canvas.Node;
        m_Board.Scale = new(Height / m_Text.Size);
    }

    protected override void OnLateUpdate()
    {
        if (!FacesCamera || Camera.Main is not { } camera) return;
        // Nearer to the eye and smaller by as much, it looks the same and is drawn before its neighbours.
        var away = DrawnWorld.Translation - camera.Position;
        float distance = away.Length(), part = distance > Over * 2 ? 1 - Over / distance : 1;
        m_Board.Position = camera.Position + away * part;
        m_Board.Rotation = camera.Rotation;
        m_Board.Scale = new(Height / m_Text.Size * part);
    }
}

public sealed partial class Builder
{
    public Builder Text3D(out Text3D text, string value = "", Action<Text3D>? values = null, [CallerArgumentExpression(nameof(text))] string name = "")
    {
        AddChild(out text, name, values);
        text.Value = value;
        return this;
    }

    public Builder Text3D(string value, Action<Text3D>? values = null) => Text3D(out _, value, values, "");
}
