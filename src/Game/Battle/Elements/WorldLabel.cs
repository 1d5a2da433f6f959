using System.Globalization;

namespace Tumbrix.Battle;

/// <summary>A number that stands in the arena and faces the camera.</summary>
public sealed class WorldLabel : Component
{
    /// <summary>Metres from the camera: the numbers of the next chunk are for later.</summary>
    private const float Farthest = 76;

    /// <summary>One that is in front is drawn this part of the way towards the camera, and as much smaller: it keeps its place in the picture.</summary>
    private const float Ahead = 0.18f;

    public string Style = "number";

    /// <summary>Metres for a hundred canvas units.</summary>
    public float Size = 1;

    /// <summary>A coloured plate behind the text, or none.</summary>
    public string Plate = "";

    /// <summary>Before all that flies about, and before the bars of champions.</summary>
    public bool IsInFront;

    private Canvas m_Canvas = null!;
    private Text m_Text = null!;
    private int m_Shown = int.MinValue;

    /// <summary>Makes a text only when the number changes.</summary>
    public void Show(int number, string before = "")
    {
        if (number == m_Shown)
            return;
        m_Shown = number;
        m_Text.Value = before + number.ToString(CultureInfo.InvariantCulture);
    }

    public void Show(string text)
    {
        m_Shown = int.MinValue;
        m_Text.Value = text;
    }

    protected override void Build(Builder b) =>
        b.Canvas(
            out m_Canvas,
            c =>
            {
                if (Plate.Length > 0)
                    c.Child("Plate", p => p.Size(132, 66).Panel(Plate).Text(out m_Text, Style));
                else
                    c.Text(out m_Text, Style);
                c.With<Billboard>();
            },
            order: IsInFront ? 1 : 0,
            world: true
        );

    protected override void OnCreate() => Bump(0);

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        // In front it would also be seen through a road that its owner has sunk into.
        m_Canvas.Active = !(IsInFront && Position.Y < 0) && Vector3.Distance(camera.Position, Position) < Farthest;
        if (!IsInFront)
            return;
        m_Canvas.Position = Vector3.Lerp(Position, camera.Position, Ahead);
        m_Canvas.Scale = new(1 - Ahead);
    }

    /// <summary>Grows for a moment, as far as this part of 1 says.</summary>
    public void Bump(float part) => Scale = new(Size / 100 * (1 + 0.12f * part));
}
