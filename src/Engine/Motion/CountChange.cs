namespace Tumbrix.Engine;

internal sealed class CountChange(Text text, long to) : Change(text)
{
    private long m_From;

    public override void Begin() => m_From = text.Number;

    // The end is exact, whatever the rounding says.
    public override void Set(float part) => text.Number = part == 1 ? to : m_From + (long)Math.Round((to - m_From) * (double)part);
}
