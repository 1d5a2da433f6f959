/*
 * Draws one page's mark inside a larger button, which passes the id from Init to the callback when
 * clicked.
 */
namespace Tumbrix.UI;

public sealed class SelectionDot : Component
{
    public const float Size = 60;

    private const float Thickness = 22;

    private Button m_Dot = null!;
    private Panel m_VisualDot = null!;

    protected override void Build(Builder b) =>
        b.Size(Size, Size)
            .With(out m_Dot, x =>
            {
                x.Style = "bare";
                x.Contents = c => c.Child("Mark", m => m.Panel(out m_VisualDot, "chip"));
            });

    public void Init(int id, Action<int> selectionCallback) => m_Dot.OnClick(() => selectionCallback(id));

    public void Select(bool selected)
    {
        // Only the width changes: 56 when selected, 22 otherwise, within the 60 wide button that
        // takes the press.
        m_VisualDot.Rect.Size = new(selected ? Size - 4 : Thickness, Thickness);
        m_VisualDot.Face = Palette.Of(selected ? "sun" : "tin");
    }
}
