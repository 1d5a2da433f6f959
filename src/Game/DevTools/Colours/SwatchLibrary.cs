/*
 * Keeps a grid of swatches in step with numbered preferences. OnCreate reads them back, and Add
 * and a deletion write the whole list again. A tap gives the colour to the picker above, or
 * deletes the swatch in delete mode. The hold that switches the mode does not delete its own
 * swatch, because Swatch drops the click that follows.
 */
using Newtonsoft.Json;

namespace Tumbrix.DevTools;

/// <summary>Favourite colours, which outlast the game. Holding one switches to deleting, and a press elsewhere back.</summary>
public sealed class SwatchLibrary : Component
{
    private const int MostSwatches = 1001;

    private readonly List<Swatch> m_Swatches = [];

    private Grid m_Content = null!;
    private bool m_DeleteMode;

    protected override void Build(Builder b) =>
        b.Size(980, 340)
            .Panel("well")
            .Scroll(out _, s => s.Grid(out m_Content, _ => { }, new(90), columns: 9, gap: 14, pad: 20, align: Align.TopLeft));

    protected override void OnCreate()
    {
        // Stops at the first missing key, so a gap would hide what comes after it.
        for (int i = 0; i < MostSwatches && Prefs.Has(KeyOf(i)); i++)
            Show(Read(i));
    }

    protected override void OnUpdate()
    {
        if (m_DeleteMode && Input.Pointer.Held && !m_Swatches.Exists(swatch => swatch.Rect.Contains(Input.Pointer.Position)))
            SwitchMode();
    }

    public void Add(HSVA colour)
    {
        // The copy keeps later changes to the caller's record out of the swatch.
        Show(colour with { });
        Save();
    }

    private static string KeyOf(int index) => $"Swatch{index}";

    private static HSVA Read(int index)
    {
        try
        {
            // A stored JSON null also gives the default colour.
            return Json.Plain.Read<HSVA>(Prefs.Text(KeyOf(index))) ?? new();
        }
        catch (JsonException)
        {
            // It shows as black and can be deleted; those after it are not lost.
            return new();
        }
    }

    private void Show(HSVA colour)
    {
        var swatch = Create(new Template<Swatch>(x => x.Color = colour), m_Content);
        swatch.Name = KeyOf(m_Swatches.Count);
        swatch.Held += SwitchMode;
        swatch.Tapped += () => OnTapped(swatch);
        // A swatch added in delete mode has to show its cross from the start.
        swatch.ShowDeletable(m_DeleteMode);
        m_Swatches.Add(swatch);
    }

    private void OnTapped(Swatch swatch)
    {
        if (!m_DeleteMode)
        {
            Above<ColorPicker>()!.ChangeColor(swatch.Color with { });
            return;
        }
        // It must leave the list before Save, which numbers what is left.
        m_Swatches.Remove(swatch);
        swatch.Destroy();
        Save();
    }

    private void SwitchMode()
    {
        m_DeleteMode = !m_DeleteMode;
        m_Swatches.ForEach(swatch => swatch.ShowDeletable(m_DeleteMode));
    }

    /// <summary>Numbered without a gap, because loading ends at the first one.</summary>
    private void Save()
    {
        foreach (var (index, swatch) in m_Swatches.Index())
            Prefs.Set(KeyOf(index), Json.Plain.Write(swatch.Color));
        // Of three swatches with one deleted, two are written as 0 and 1, and the old key 2 goes
        // here. One key is enough, because each removal is saved by itself.
        Prefs.Delete(KeyOf(m_Swatches.Count));
    }
}
