/*
 * Replays scripted touches: Read parses the whole file into a queue, and PlayUntil hands those
 * that are due to Input.Script, in file order.
 */
using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>Touches from a file, a line each: seconds, press|move|release, canvas point.</summary>
internal sealed class TouchScript
{
    private readonly Queue<(double At, TouchPhase Phase, Vector2 Point)> m_Left = new();

    public static TouchScript Read(string file)
    {
        var script = new TouchScript();
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            // Whatever follows a # is dropped. A line left without words is skipped but still
            // counted, so the error names the right line.
            string[] w = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (w.Length == 0)
                continue;
            TouchPhase? phase = w.ElementAtOrDefault(1) switch
            {
                "press" => TouchPhase.Began,
                "move" => TouchPhase.Moved,
                "release" => TouchPhase.Ended,
                _ => null,
            };
            // Only a release may leave out its point: "1.5 release" passes and gets 0, 0.
            if (phase is null || !TryNumber(0, out float at) || phase != TouchPhase.Ended && w.Length < 4)
                throw new FormatException($"{file}:{number}: expected: seconds, press|move|release, x, y.");
            // The single & runs both parses, so y is set even when x fails.
            _ = TryNumber(2, out float x) & TryNumber(3, out float y);
            script.m_Left.Enqueue((at, phase.Value, new(x, y)));

            bool TryNumber(int i, out float value) => float.TryParse(w.ElementAtOrDefault(i), CultureInfo.InvariantCulture, out value);
        }
        return script;
    }

    public void PlayUntil(double now)
    {
        // Only the head is looked at: with times 2 then 1, both wait until 2.
        while (m_Left.TryPeek(out var next) && next.At <= now)
        {
            m_Left.Dequeue();
            Input.Script(next.Phase, next.Point);
        }
    }
}
