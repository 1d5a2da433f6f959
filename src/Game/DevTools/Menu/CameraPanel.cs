/*
 * Gives sliders for the view of the level's camera. Each Knob ties a caption and range to a getter
 * and a setter, so a new setting needs one more row in the table. OnUpdate looks for a camera
 * whenever there is none alive and takes its values as the starting point. From then on the
 * sliders' Changed handlers write to the camera.
 */
using System.Globalization;
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>The camera of the level that is being played.</summary>
public sealed class CameraPanel : CheatsPanel
{
    /// <summary>
    /// BuildLines fills Slider and Number, and OnUpdate fills Initial once a camera is found.
    /// </summary>
    private sealed record Knob(string Caption, float Low, float High, Func<GameplayCamera, float> Get, Action<GameplayCamera, float> Set)
    {
        public Slider Slider = null!;
        public Text Number = null!;
        public float Initial;

        public void Write(float value) => Number.Value = value.ToString("0.0", CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Offset and Euler are written back whole with one axis replaced, so the other axes keep their
    /// values.
    /// </summary>
    private readonly Knob[] m_Knobs =
    [
        new("Field of view", 10, 90, c => c.Fov, (c, x) => c.Fov = x),
        new("X", -30, 30, c => c.Offset.X, (c, x) => c.Offset = c.Offset with { X = x }),
        new("Y", 0, 80, c => c.Offset.Y, (c, y) => c.Offset = c.Offset with { Y = y }),
        new("Z", -80, 0, c => c.Offset.Z, (c, z) => c.Offset = c.Offset with { Z = z }),
        new("Angle", 0, 89, c => c.Euler.X, (c, x) => c.Euler = c.Euler with { X = x }),
    ];
    private GameplayCamera? m_Camera;

    protected override void BuildLines(Builder b)
    {
        foreach (var knob in m_Knobs)
            b.Entry(knob.Caption, r =>
            {
                r.Label(out knob.Number, "strong", "", size: new(120, 60))
                    .Slider(out knob.Slider, knob.Low, knob.High, size: new(560, 76), name: "Slider");
                knob.Slider.Changed += value =>
                {
                    knob.Write(value);
                    // The camera can die with its level while the panel lives on; then only the
                    // number changes.
                    if (m_Camera.IsAlive())
                        knob.Set(m_Camera, value);
                };
            });
        b.Command("Reset", ResetState);
    }

    protected override void OnUpdate()
    {
        // Nothing is read while the camera lives, or the starting values would be overwritten by
        // the changed ones.
        if (m_Camera.IsAlive())
            return;
        m_Camera = InScene<GameplayCamera>();
        foreach (var knob in m_Knobs)
        {
            // Without a camera the sliders are locked, and the search is repeated at the next
            // update.
            knob.Slider.Interactable = m_Camera is not null;
            if (m_Camera is null)
                continue;
            knob.Slider.Value = knob.Initial = knob.Get(m_Camera);
            // A slider that stands there already tells nothing.
            knob.Write(knob.Initial);
        }
    }

    private void ResetState()
    {
        // Goes through the sliders, whose handlers pass the values on to the camera and the
        // numbers.
        foreach (var knob in m_Knobs)
            knob.Slider.Value = knob.Initial;
    }
}
