/*
 * Tells a tap from a hold on a coloured square. A press starts a wait of one second, and a release
 * stops it. If the wait runs out, Held is raised and the click that ends the press no longer
 * counts as a tap.
 */
namespace Tumbrix.DevTools;

public sealed class Swatch : Component, IPointerDown, IPointerUp, IClick
{
    private const float HoldSeconds = 1;

    public HSVA Color = new();

    private Image m_Cross = null!;
    private bool m_WasHeld;

    public event Action? Tapped,
        Held;

    protected override void Build(Builder b) =>
        b.Size(90, 90).Panel("swatch", p => p.Face = Color.HSVAToColor()).Image(out m_Cross, "icons/close", size: new(56));

    public void ShowDeletable(bool isDeletable) => m_Cross.Active = isDeletable;

    public void OnPointerDown(Pointer pointer) => Run(Hold());

    public void OnPointerUp(Pointer pointer) => StopAll();

    public void OnClick(Pointer pointer)
    {
        if (!m_WasHeld)
            Tapped?.Invoke();
    }

    private IEnumerator<Wait> Hold()
    {
        // Cleared at each press, or one hold would swallow later taps.
        m_WasHeld = false;
        yield return Wait.Seconds(HoldSeconds);
        m_WasHeld = true;
        Held?.Invoke();
    }
}
