namespace Tumbrix.Events;

/// <summary>A toy at one side of the screen, over a box with his words.</summary>
public class Speaker : Component
{
    public bool IsRight;

    protected Node m_Figure = null!,
        m_Box = null!;
    protected Image m_Character = null!;
    protected Text m_Message = null!;

    protected float Side => IsRight ? 1 : -1;

    public void Show() => Active = true;

    public void Hide() => Active = false;

    protected override void Build(Builder b)
    {
        b.Size(1080, 1200)
            .Child(out m_Figure, c => c.Size(0, 0).At(Side * 255, -70).Image(out m_Character, size: new(560, 560), at: new(0, 270)))
            .Child(out m_Box, BuildBox);
        // The pictures all look to the right.
        m_Character.Scale = new(-Side, 1, 1);
    }

    protected virtual void BuildBox(Builder b) =>
        b.Size(990, 340).At(0, -260).Panel("popup").Text(out m_Message, "story-line", size: new(880, 230), at: new(0, -4));
}
