using System.Globalization;

namespace Tumbrix.Battle;

/// <summary>A number that stands in the arena and faces the camera.</summary>
public sealed class WorldLabel : Component
{
    /// <summary>Metres from the camera: the numbers of the next chunk are for later.</summary>
    private const float Farthest = 86;

    /// <summary>Metres before a label that is in front, within which nothing hides it.</summary>
    private const float Clearance = 14;

    private const float PlateRim = 28,
        IconSize = 66;

    public string Style = "number";

    /// <summary>Metres for a hundred canvas units.</summary>
    public float Size = 1;

    /// <summary>A coloured plate behind the text, or none.</summary>
    public string Plate = "";

    public Vector2 PlateSize = new(132, 66);

    /// <summary>A picture beside the text, or none.</summary>
    public string Icon = "";

    /// <summary>Before crowds, champions and all that flies about.</summary>
    public bool IsInFront;

    private Canvas m_Canvas = null!;
    private Text m_Text = null!;
    private Image? m_Icon;
    private int m_Shown = int.MinValue;

    /// <summary>Of the text at size 1, in metres.</summary>
    public float Width => m_Text.PreferredSize.X / 100;

    public Rgba Color
    {
        get => m_Text.Color;
        set => m_Text.Color = value;
    }

    public void Show(int number, string before = "")
    {
        if (number == m_Shown)
            return;
        m_Shown = number;
        Span<char> text = stackalloc char[Text.MostWritten];
        text.TryWrite(CultureInfo.InvariantCulture, $"{before}{number}", out int length);
        m_Text.Write(text[..length]);
        PlaceIcon();
    }

    public void Show(string text)
    {
        m_Shown = int.MinValue;
        m_Text.Value = text;
        PlaceIcon();
    }

    /// <summary>For a number that can outgrow its plate.</summary>
    public void FitPlate() => m_Text.Parent!.Rect.Width = MathF.Max(PlateSize.X, m_Text.PreferredSize.X + PlateRim);

    protected override void Build(Builder b) =>
        b.Canvas(
            out m_Canvas,
            c =>
            {
                if (Plate.Length > 0)
                    c.Child("Plate", p => p.Size(PlateSize.X, PlateSize.Y).Panel(Plate).Text(out m_Text, Style));
                else
                    c.Text(out m_Text, Style);
                if (Icon.Length > 0)
                    c.Image(out m_Icon, Icon, size: new(IconSize));
                c.With<Billboard>(billboard => billboard.Over = IsInFront ? Clearance : billboard.Over);
            },
            world: true
        );

    protected override void OnCreate() => Bump(0);

    protected override void OnUpdate()
    {
        // In front it would also be seen through a road that its owner has sunk into.
        bool hasSunk = IsInFront && Position.Y < 0;
        m_Canvas.Active = !hasSunk && (Camera.Main is not { } camera || Vector3.Distance(camera.Position, Position) < Farthest);
    }

    private void PlaceIcon()
    {
        float width = m_Text.PreferredSize.X;
        m_Icon?.Rect.Anchored = new(width > 0 ? -(width + IconSize) / 2 : 0, 0);
    }

    /// <summary>Grows for a moment, as far as this part of 1 says.</summary>
    public void Bump(float part) => Scale = new(Size / 100 * (1 + 0.12f * part));

    /// <summary>Small and green: what it belongs to comes next.</summary>
    public void ShowAsNext() => (Color, Scale) = (Palette.Of("leaf"), new(Size / 100 * 0.75f));
}
