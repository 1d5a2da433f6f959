/*
 * Lays out the colour popup and passes every change through ChangeColor, which stores the colour,
 * repaints the swatches and then tells the widgets and the opener. Widgets derive from
 * ColorWhitness, which finds the picker above them and listens while they are enabled. The opener
 * hears of each change as it happens, so "Done" only has to hide the popup.
 */
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Holds one colour, and tells each change to its widgets and to whoever opened it.</summary>
public sealed class ColorPicker : Component
{
    private Panel m_Preview = null!,
        m_First = null!;
    private HSVA? m_FirstColor;
    private Action<HSVA>? m_OnCustomColorChange;

    public event Action<HSVA>? OnChangedColor;

    public HSVA Color { get; private set; } = new(0, 1, 1);

    protected override void Build(Builder b) =>
        b.Fill()
            .Panel("popup")
            .Piece(out Wheel _, at: new(40, -40), pin: Align.TopLeft)
            .Child("Preview", c => c.Size(170, 170).Pin(Align.TopLeft).At(145, -145).Panel(out m_Preview, "swatch", p => p.Radius = 85))
            .Column(BuildChannels, gap: 14, size: new(580, 390), at: new(-36, -36), pin: Align.TopRight)
            .Row(BuildTools, gap: 18, size: new(980, 90), at: new(0, -450), pin: Align.Top)
            .Piece(out SwatchLibrary _, at: new(0, 30), pin: Align.Bottom);

    private static void BuildChannels(Builder b)
    {
        foreach (var type in Enum.GetValues<SliderType>())
            b.Use(out _, new Template<ColorSlider>(x => x.Type = type), name: type.ToString());
    }

    /// <summary>
    /// The first colour is handed over as a copy, since ChangeColor ignores the very instance it
    /// already holds.
    /// </summary>
    private void BuildTools(Builder b) =>
        b.Use<HexDisplayer>()
            .Child("FirstColor", c =>
                c.Size(76, 76).Panel(out m_First, "swatch").With<PointerRelay>(x => x.Clicked += _ => ChangeColor(m_FirstColor! with { }))
            )
            .Spacer()
            .Command("Keep colour", () => Below<SwatchLibrary>()!.Add(Color))
            .Command("Done", () => Active = false, "low-confirm");

    /// <summary>
    /// The callback is replaced before the colour is set, so the starting colour goes to the new
    /// opener and not to the previous one.
    /// </summary>
    public void Open(HSVA colour, Action<HSVA> changed)
    {
        Active = true;
        m_OnCustomColorChange = changed;
        ChangeColor(colour);
    }

    public void ChangeColor(HSVA colour)
    {
        // Compares instances, not values: an equal colour in a new object is still announced,
        // while a listener that hands back the one it was given starts no endless round.
        if (ReferenceEquals(colour, Color))
            return;
        Color = colour;
        m_Preview.Face = colour.HSVAToColor();
        m_First.Face = (m_FirstColor ??= colour).HSVAToColor();
        OnChangedColor?.Invoke(colour);
        m_OnCustomColorChange?.Invoke(colour);
    }
}

/// <summary>A widget of the picker above it.</summary>
public abstract class ColorWhitness : Component
{
    protected ColorPicker Picker { get; private set; } = null!;

    protected abstract void UpdateHSVA(HSVA colour);

    /// <summary>
    /// A subclass that overrides this must call it, or it hears nothing. Enabling doesn't deliver
    /// the present colour; UpdateHSVA first runs at the next change.
    /// </summary>
    protected override void OnEnable()
    {
        Picker = Above<ColorPicker>()!;
        Picker.OnChangedColor += UpdateHSVA;
    }

    protected override void OnDisable() => Picker.OnChangedColor -= UpdateHSVA;
}
