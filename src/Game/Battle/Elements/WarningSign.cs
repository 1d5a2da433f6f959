namespace Tumbrix.Battle;

/// <summary>Beats over a place where the player's side gives way, or loses its toys.</summary>
public sealed class WarningSign : Component
{
    /// <summary>Seconds.</summary>
    private const float Beat = 0.5f;

    /// <summary>In place of an exclamation mark.</summary>
    public string Icon = "";
    public float Size = 1.7f;

    private WorldLabel m_Label = null!;

    protected override void Build(Builder b) => b.Use(out m_Label, l =>
        {
            (l.Plate, l.PlateSize, l.Style, l.Size, l.IsInFront) = ("badge", new(104), "page-title", Size, true);
            l.Icon = Icon;
        });

    protected override void OnCreate() => m_Label.Show(Icon.Length > 0 ? "" : "!");

    protected override void OnUpdate() => m_Label.Bump(2 * MathF.Abs(MathF.Sin(MathF.PI * (float)(Time.Now % 60) / Beat)));
}
