/*
 * Shows the reserved memory on a canvas of its own while a stored preference is 1. Switching off
 * only changes that preference; the overlay notices at its next update and destroys itself.
 * Switching on stores the setting but creates nothing, so CreateOverlayObject has to be called
 * too.
 */
namespace Tumbrix.DevTools;

/// <summary>Shows in the upper right corner how much memory the game holds, for as long as its setting is on.</summary>
public sealed class MemoryProfiler : Component
{
    private const string StoreKey = "ZorvicMemoryProfiler";
    private const int OverEverything = 32767;

    private Text m_Label = null!;

    public static bool IsSerializedAsEnabled() => Prefs.Int(StoreKey) == 1;

    public static void SerializeAsEnabled() => Store(1);

    public static void SerializeAsDisabled() => Store(0);

    /// <summary>
    /// Store the setting as on before calling this, or the overlay goes at its first update.
    /// </summary>
    public static void CreateOverlayObject(Instantiator instantiator) => instantiator.Create<MemoryProfiler>();

    protected override void Build(Builder b) =>
        b.Canvas(
            c =>
                c.Text(
                    out m_Label,
                    "label",
                    t => (t.Color, t.Align) = (Palette.Of("red"), Align.Right),
                    size: new(400, 40),
                    at: new(-16, -16),
                    pin: Align.TopRight
                ),
            order: OverEverything
        );

    protected override void OnUpdate()
    {
        // Read at every update, which is how the static methods reach an overlay they hold no
        // reference to.
        if (IsSerializedAsEnabled())
            m_Label.Value = $"{Device.ReservedMemoryMB} MB";
        else
            Destroy();
    }

    private static void Store(int value)
    {
        // Saved at once, so that the choice does not wait for a later save.
        Prefs.Set(StoreKey, value);
        Prefs.Save();
    }
}
