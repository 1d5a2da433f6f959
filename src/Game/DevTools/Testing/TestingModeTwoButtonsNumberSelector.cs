/*
 * Builds a label between a minus and a plus button and raises Clicked with -1 or 1: a press starts
 * a routine that raises it again and again at shrinking intervals, and the release stops it.
 */
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>Minus and plus around a label. Held, they step faster and faster.</summary>
public sealed class TestingModeTwoButtonsNumberSelector : Component
{
    private static readonly float[] s_WaitSeconds = [0.66f, 0.5f, 0.4f, 0.3f, 0.2f, 0.1f, 0.05f, 0.03f];

    private Text m_Number = null!;

    /// <summary>−1 or 1.</summary>
    public event Action<int>? Clicked;

    public Text Label => m_Number;

    protected override void Build(Builder b)
    {
        b.Label(out m_Number, "strong", "", Align.Center, size: new(80, 76));
        Side("Minus", "-", Align.Left, -1);
        Side("Plus", "+", Align.Right, 1);

        void Side(string name, string sign, Align pin, int factor) => b.Child(name, c =>
            {
                c.Size(76, 76).Pin(pin).With<Button>(x => (x.Style, x.Caption) = ("low", sign)).With(out PointerRelay press);
                press.Pressed += _ => Run(Repeat(factor));
                // Repeat has no end of its own, so the release has to stop it.
                press.Released += _ => StopAll();
            });
    }

    private IEnumerator<Wait> Repeat(int factor)
    {
        // The index halts at the last entry: waits go 0.66, 0.5, 0.4 and so on down to 0.03 s, and
        // stay at 0.03 s.
        for (int step = 0; ; step = Math.Min(step + 1, s_WaitSeconds.Length - 1))
        {
            // Raised before the wait, so the first step does not have to sit out the 0.66 s.
            Clicked?.Invoke(factor);
            yield return Wait.Seconds(s_WaitSeconds[step]);
        }
    }
}
