using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>A colour's line on a page: its preview, and the buttons that change and reset it.</summary>
public sealed class ColorLine : Component
{
    /// <summary>None while there is nothing to colour.</summary>
    public Func<ColorScheme?> Scheme = () => null;
    public bool CanChange = true;

    /// <summary>The picker has been opened for it; it has been reset.</summary>
    public Action? Picking,
        WasReset;

    private Panel m_Preview = null!;
    private Text m_Hex = null!;
    private Rgba? m_Shown;

    protected override void Build(Builder b) =>
        b.Size(680, 76)
            .Row(gap: 16, align: Align.Right, contents: r =>
            {
                r.Label(out m_Hex, "quiet", "").Child("Preview", c => c.Size(100, 68).Panel(out m_Preview, "swatch"));
                if (CanChange)
                    r.Command("Change", Pick);
                r.Command("Reset", ResetColor);
            });

    public void ResetColor()
    {
        Scheme()?.ResetColor();
        WasReset?.Invoke();
    }

    protected override void OnUpdate()
    {
        var colour = Scheme()?.GetColor();
        if (colour == m_Shown)
            return;
        m_Preview.Face = m_Shown = colour;
        m_Hex.Value = colour?.ToString() ?? "";
    }

    private void Pick()
    {
        if (Scheme() is not { } scheme)
            return;
        Above<CheatsWindow>()!.Picker.Open(new HSVA(scheme.GetColor()), picked => scheme.ChangeColor(picked.HSVAToColor()));
        Picking?.Invoke();
    }
}
