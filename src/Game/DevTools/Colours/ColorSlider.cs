/*
 * Edits one channel of the picker's colour with a slider and a text field. Both inputs end in
 * SetChannel, which gives the picker a copy of its colour with that channel replaced. UpdateHSVA
 * goes the other way and brings a colour into the slider, the ramp and the field. Channels run
 * from 0 to 1 inside, and Most turns them into the number shown. Type has to be set before Build,
 * which prints it as the label.
 */
using System.Globalization;

namespace Tumbrix.DevTools;

public enum SliderType
{
    H,
    S,
    V,
    A,
}

/// <summary>One channel of the colour, as a slider and as a number: degrees of hue, percent of the others.</summary>
public sealed class ColorSlider : ColorWhitness
{
    private const int RampPixels = 64;

    public SliderType Type;

    private readonly Texture m_RampTexture = new(RampPixels, 1);
    private Image m_Ramp = null!;
    private Slider m_Slider = null!;
    private TextInput m_Field = null!;
    private bool m_IsShowing;

    /// <summary>
    /// The number at the channel's upper end: a hue of 0.5 shows as 180, a saturation of 0.5 as 50.
    /// </summary>
    private int Most => Type == SliderType.H ? 360 : 100;

    protected override void Build(Builder b) =>
        b.Size(580, 84)
            .Text("strong", Type.ToString(), size: new(40, 60), pin: Align.Left)
            .Image(out m_Ramp, values: x => x.KeepsShape = false, size: new(340, 14), at: new(60, -34), pin: Align.Left)
            .Slider(out m_Slider, size: new(360, 76), at: new(50, 0), pin: Align.Left)
            .TextInput(out m_Field, size: new(150, 76), pin: Align.Right);

    protected override void OnCreate()
    {
        m_Slider.Changed += SetChannel;
        m_Field.Changed += OnTyped;
        m_Ramp.Sprite = new("ramp", m_RampTexture, new(0, 0, RampPixels, 1));
    }

    protected override void OnDestroy() => m_RampTexture.Dispose();

    /// <summary>
    /// The shown number is cut to a whole one. The 0.001 lets a product that falls just short, such
    /// as 28.9999, still show as 29.
    /// </summary>
    protected override void UpdateHSVA(HSVA colour)
    {
        m_Slider.SetQuietly(ChannelOf(colour));
        PaintRamp(colour.h);
        // What is being typed stays as it is typed.
        if (!m_Field.IsFocused)
            Show((int)Math.Abs(ChannelOf(colour) * Most + 0.001f));
    }

    private void Show(float number)
    {
        // The flag makes OnTyped return at once if this assignment raises Changed, so a rounded
        // number never flows back into the colour.
        m_IsShowing = true;
        m_Field.Value = number.ToString(CultureInfo.InvariantCulture);
        m_IsShowing = false;
    }

    private void OnTyped(string text)
    {
        // Text that is no number leaves the colour alone. NaN is refused by itself because Clamp
        // would let it through.
        if (m_IsShowing || !float.TryParse(text, CultureInfo.InvariantCulture, out float typed) || float.IsNaN(typed))
            return;
        // On the hue, 400 becomes 360, is written back into the field and sets the channel to 1.
        float number = Math.Clamp(typed, 0, Most);
        if (number != typed)
            Show(number);
        SetChannel(number / Most);
    }

    private float ChannelOf(HSVA colour) =>
        Type switch
        {
            SliderType.H => colour.h,
            SliderType.S => colour.s,
            SliderType.V => colour.v,
            _ => colour.a,
        };

    private void SetChannel(float value)
    {
        var colour = Picker.Color;
        if (value == ChannelOf(colour))
            return;
        Picker.ChangeColor(WithChannel(colour, value));
    }

    /// <summary>Shows below the slider what this channel makes of the pure hue, from end to end.</summary>
    private void PaintRamp(float hue)
    {
        var pixels = new Rgba[RampPixels];
        for (int i = 0; i < RampPixels; i++)
        {
            // Dividing by 63 rather than 64 makes the last pixel exactly 1.
            var colour = WithChannel(new(hue, 1, 1), i / (RampPixels - 1f));
            // HSVAToColor drops alpha, so it is put back here; without it the ramp of A would be
            // one flat colour.
            pixels[i] = colour.HSVAToColor().WithAlpha(colour.a);
        }
        m_RampTexture.SetPixels(pixels);
    }

    private HSVA WithChannel(HSVA colour, float value) =>
        Type switch
        {
            SliderType.H => colour with { h = value },
            SliderType.S => colour with { s = value },
            SliderType.V => colour with { v = value },
            _ => colour with { a = value },
        };
}
