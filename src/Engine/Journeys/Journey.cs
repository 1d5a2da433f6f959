using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>
/// A scripted player, one command a line. It finds nodes by name, presses them the same way as a finger does,
/// and stops at the first thing that does not hold. tests/journeys/README.md lists the commands.
/// </summary>
internal sealed class Journey
{
    /// <summary>Game seconds that a command without a limit of its own may take.</summary>
    private const float Patience = 20;
    private const int FramesHeld = 3;

    private readonly string m_File,
        m_Shots;
    private readonly string[] m_Lines;
    private IEnumerator<bool>? m_Command;
    private Exception? m_Failure;
    private string m_Line = "";
    private int m_Next,
        m_RepeatFrom,
        m_RoundsLeft;
    private double m_Memory;
    private bool m_IsOffline,
        m_IsStrict;

    public Journey(string file, string shots)
    {
        (m_File, m_Shots) = (file, shots);
        m_Lines = File.ReadAllLines(file);
    }

    public bool IsOver { get; private set; }

    /// <summary>The game should be closed, or opened again.</summary>
    public bool WantsGame { get; private set; } = true;

    /// <summary>Where the picture of this frame goes.</summary>
    public string? Picture { get; private set; }

    /// <summary>Called whenever the game was opened.</summary>
    public void Watch()
    {
        Device.ForceOffline = m_IsOffline;
        Log.WrittenAnywhere += line =>
        {
            if (line.Kind == LogKind.Exception)
                m_Failure ??= new JourneyException($"the game logged {line.Text}\n{line.Stack}");
            else if (m_IsStrict && line.Kind == LogKind.Error || line.Text.StartsWith(Content.FaultIn, StringComparison.Ordinal))
                m_Failure ??= new JourneyException($"the game logged {line.Text}");
        };
    }

    /// <summary>Called before each frame, and without one while the game is closed.</summary>
    public void Step()
    {
        Picture = null;
        try
        {
            while (!IsOver)
            {
                if (m_Failure is not null)
                    throw m_Failure;
                if (m_Command is null && !TakeLine())
                {
                    IsOver = true;
                    return;
                }
                if (m_Command!.MoveNext())
                    return;
                m_Command = null;
            }
        }
        catch (Exception e) when (e is JourneyException or FormatException or IndexOutOfRangeException)
        {
            string why = e is IndexOutOfRangeException ? "a word is missing" : e.Message;
            throw new JourneyException($"{m_File}:{m_Next}: {m_Line}\n  {why}\n{(WantsGame ? Sight.Describe() : "")}");
        }
    }

    private bool TakeLine()
    {
        while (m_Next < m_Lines.Length)
        {
            m_Line = m_Lines[m_Next++].Trim();
            if (m_Line.Length == 0 || m_Line[0] == '#')
                continue;
            m_Command = Do(m_Line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            return true;
        }
        return false;
    }

    /// <summary>Yields once for each frame that it takes.</summary>
    private IEnumerator<bool> Do(string[] w)
    {
        switch (w[0])
        {
            case "until":
                return Await(() => Sight.Shows(w[1]), Number(w[2]), $"{w[1]} doesn't show");
            case "gone":
                return Await(() => !Sight.Shows(w[1]), Number(w[2]), $"{w[1]} still shows");
            case "tap":
                return Tap(w[1]);
            case "through":
                return GoThrough(w[1], Number(w[2]), w[3..]);
            case "repeat":
                return Now(() => (m_RepeatFrom, m_RoundsLeft) = (m_Next, (int)Number(w[1])));
            case "again":
                return Now(() =>
                {
                    if (--m_RoundsLeft > 0)
                        m_Next = m_RepeatFrom;
                });
            case "strict":
                return Now(() => m_IsStrict = true);
            case "memory":
                return Now(() => CompareMemory(Number(w[1])));
            case "press":
                return Now(() => Input.Script(TouchPhase.Began, new(Number(w[1]), Number(w[2]))));
            case "move":
                return Move(new(Number(w[1]), Number(w[2])), Number(w[3]));
            case "release":
                return Now(() => Input.Script(TouchPhase.Ended, default));
            case "key":
                return Now(() =>
                    Keys.Script(Enum.TryParse(w[1], ignoreCase: true, out Key key) ? key : throw new FormatException($"'{w[1]}' is no key"))
                );
            case "wait":
                return Await(null, Number(w[1]), "");
            case "expect":
                return Expect(w[1], string.Join(' ', w[2..]));
            case "print":
                return Now(() => Console.WriteLine(TextOf(w[1]) ?? throw new JourneyException($"{w[1]} doesn't show")));
            case "shot":
                return Shoot(Path.Combine(m_Shots, w[1]));
            case "quit":
                return Switch(game: false);
            case "start":
                return Switch(game: true);
            case "focus":
                return Now(() => App.SetFocus(IsOn(w[1])));
            case "server":
                return Now(() => Device.ForceOffline = m_IsOffline = !IsOn(w[1]));
            case "remote":
                return Now(() => Files.Replace($"remote/{w[1]}.json", string.Join(' ', w[2..])));
            case "clock":
                return Now(() => Time.ShiftUtc(TimeSpan.FromSeconds(Number(w[1]))));
            default:
                throw new FormatException($"'{w[0]}' is no command");
        }
    }

    private static IEnumerator<bool> Now(Action what)
    {
        what();
        yield return true;
    }

    private static IEnumerator<bool> Await(Func<bool>? test, float seconds, string failure)
    {
        double until = Time.RealNow + seconds;
        while (test is null || !test())
        {
            if (Time.RealNow >= until - 1e-6)
            {
                if (test is null)
                    yield break;
                throw new JourneyException(failure);
            }
            yield return true;
        }
    }

    private static IEnumerator<bool> Tap(string name)
    {
        Vector2? point = null;
        bool Find()
        {
            var nodes = Sight.FindAll(name);
            point = nodes.Select(Sight.PressPoint).FirstOrDefault(p => p is not null);
            if (point is null)
                nodes.ForEach(Sight.ScrollTo);
            return point is not null;
        }
        for (var wait = Await(Find, Patience, $"{name} can't be pressed"); wait.MoveNext(); )
            yield return true;
        Input.Script(TouchPhase.Began, Input.ToCanvas(point!.Value));
        for (int i = 0; i < FramesHeld; i++)
            yield return true;
        Input.Script(TouchPhase.Ended, default);
        yield return true;
    }

    /// <summary>Whatever stands in the way is tapped.</summary>
    private static IEnumerator<bool> GoThrough(string goal, float seconds, string[] ways)
    {
        for (double until = Time.RealNow + seconds; !Sight.Shows(goal); )
        {
            if (Time.RealNow >= until)
                throw new JourneyException($"{goal} doesn't show");
            if (Array.Find(ways, way => Sight.FindAll(way).Exists(node => Sight.PressPoint(node) is not null)) is not { } way)
            {
                yield return true;
                continue;
            }
            for (var tap = Tap(way); tap.MoveNext(); )
                yield return true;
        }
    }

    private void CompareMemory(float mostGrowth)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        double now = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        Console.WriteLine($"{now:F1} MB in use");
        if (m_Memory > 0 && now > m_Memory + mostGrowth)
            throw new JourneyException($"{now - m_Memory:F1} MB more than before");
        m_Memory = now;
    }

    private static IEnumerator<bool> Move(Vector2 to, float seconds)
    {
        var from = Input.ToCanvas(Input.Pointer.Position);
        double start = Time.RealNow;
        for (float t = 0; t < 1; )
        {
            t = seconds <= 0 ? 1 : Math.Min(1, (float)(Time.RealNow - start) / seconds);
            Input.Script(TouchPhase.Moved, Vector2.Lerp(from, to, t));
            yield return true;
        }
    }

    /// <summary>* stands for anything.</summary>
    private static IEnumerator<bool> Expect(string name, string text)
    {
        bool Holds() =>
            TextOf(name) is { } shown
            && System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(text, shown.Replace('\n', ' '), ignoreCase: false);
        double until = Time.RealNow + 5;
        while (!Holds())
        {
            if (Time.RealNow >= until)
                throw new JourneyException($"{name} says \"{TextOf(name)}\"");
            yield return true;
        }
    }

    private static string? TextOf(string name) => Sight.FindAll(name) is [var first, ..] ? Sight.TextOf(first) : null;

    private IEnumerator<bool> Shoot(string file)
    {
        Picture = file;
        yield return true;
    }

    private IEnumerator<bool> Switch(bool game)
    {
        WantsGame = game;
        yield return true;
    }

    private static bool IsOn(string word) =>
        word switch
        {
            "on" => true,
            "off" => false,
            _ => throw new FormatException($"'{word}' is neither on nor off"),
        };

    private static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float n) ? n : throw new FormatException($"'{word}' is no number");
}
