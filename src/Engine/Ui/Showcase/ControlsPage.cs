/*
 * Builds the page for trying out input controls: two toggles, a slider, two text inputs, two fill
 * pictures and a sideways scroll. Build stores the controls that need wiring through out
 * parameters, and OnCreate then subscribes to them, so Build has to come first. The slider, the
 * first toggle and the name input all write to the same line of text, which shows whichever spoke
 * last.
 */
namespace Tumbrix.Engine;

internal sealed class ControlsPage : Component
{
    private Toggle m_Toggle = null!;
    private Slider m_Slider = null!;
    private TextInput m_Input = null!;
    private Text m_Said = null!;
    private Image m_Pie = null!;
    private Panel m_Bar = null!;

    protected internal override void Build(Builder b) => b.Child("Sheet", s => s.Fill(new Edges(36, 60, 36, 40))
                .Panel("paper")
                .Column(
                    c =>
                        c.Text("paper-title", "Controls")
                            .Row(r => r.Text("body", "Sound").Toggle(out m_Toggle, true).Text("body", "Vibration").Toggle(out _), gap: 30)
                            .Slider(out m_Slider, value: 0.4f, size: new(700, 84))
                            .TextInput(out m_Input, "Your name", size: new(700, 100))
                            .TextInput(out _, "Password", p => p.Masked = true, size: new(700, 100), name: "Secret")
                            .Row(
                                r =>
                                    r.Image(out m_Pie, "icons/clock", p => p.FillWay = FillWay.Radial, size: new(180, 180))
                                        .Child("Bar", x => x.Size(440, 44).Panel("bar").Child("In", y => y.Fill(6).Panel(out m_Bar, "bar-fill"))),
                                gap: 40
                            )
                            .Text(out m_Said, "label", t => t.Value = "Pull the slider.")
                            .Scroll(
                                out _,
                                x =>
                                    x.Row(
                                        r =>
                                        {
                                            // Eleven buttons, "1" to "11", take 1650 of width
                                            // before gaps, more than the 900 of the scroll, so
                                            // there is something to pull.
                                            for (int i = 1; i < 12; i++)
                                                r.Button(out _, "confirm", $"{i}", size: new(150, 120));
                                        },
                                        gap: 20,
                                        pad: new Edges(20, 30)
                                    ),
                                axes: Axes.Horizontal,
                                size: new(900, 190)
                            ),
                    gap: 36,
                    pad: 48
                ));

    protected override void OnCreate()
    {
        m_Slider.Changed += Follow;
        m_Toggle.Changed += on => m_Said.Value = on ? "Sound is on." : "Sound is off.";
        m_Input.Submitted += name => m_Said.Value = $"Hello, {name}!";
        // Subscribing does not apply the starting value, so this call brings the picture, bar and
        // text in line with it: 0.4 gives "40 of 100" and replaces "Pull the slider."
        Follow(m_Slider.Value);
    }

    private void Follow(float value)
    {
        // Both fills take the slider's value unscaled; only the text multiplies it by 100.
        m_Pie.Fill = m_Bar.Fill = value;
        m_Said.Value = $"{value * 100:0} of 100";
    }
}
