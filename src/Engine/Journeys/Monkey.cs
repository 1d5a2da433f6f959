namespace Tumbrix.Engine;

/// <summary>Does at random whatever a player and his machine can do. The same seed does the same.</summary>
internal sealed class Monkey(Journey journey, int seed)
{
    private const int RememberedDeeds = 12;

    private static readonly TimeSpan[] s_Absences =
    [
        TimeSpan.FromMinutes(1),
        TimeSpan.FromMinutes(31),
        TimeSpan.FromHours(9),
        TimeSpan.FromDays(1),
        TimeSpan.FromDays(8),
    ];

    // Not the game's own numbers: drawing from those would change the game.
    private readonly Random m_Random = new(seed);
    private readonly Queue<string> m_Deeds = new();
    private readonly Dictionary<string, int> m_Presses = [];

    /// <summary>What it did last, for the report of a failure.</summary>
    public string Deeds => string.Join(", ", m_Deeds);

    public IEnumerable<bool> Play(float seconds)
    {
        // Counted here, because the game's clock begins anew with each start.
        for (double left = seconds; left > 0; )
        {
            foreach (bool frame in NextDeed().Concat(Finger.Rest(Pause())))
            {
                yield return frame;
                left -= Time.RealDelta;
                if (!journey.ReopenAfterOwnQuit())
                    continue;
                yield return frame;
                break;
            }
        }
        journey.IsOffline = false;
    }

    /// <summary>Often none: the second press of an impatient player comes while the first still acts.</summary>
    private float Pause() => m_Random.Next(4) == 0 ? 0 : m_Random.NextSingle() * 0.8f;

    private IEnumerable<bool> NextDeed() =>
        m_Random.Next(200) switch
        {
            < 130 => Press(),
            < 170 => Drag(),
            < 184 => Once("Escape", () => Keys.Script(Key.Escape)),
            < 188 => Once("type", () => Keys.Script("Ab 1ß<")),
            < 192 => LookAway(),
            < 195 => Once("clock", MoveClock),
            < 199 => Once("server", () => journey.IsOffline = !journey.IsOffline && m_Random.Next(2) == 0),
            _ => Restart(),
        };

    private IEnumerable<bool> Press()
    {
        var targets = Sight.Targets();
        // The way out of a fight is nearly all that can be pressed there; hardly any would be fought to its end.
        if (targets.Count == 0 || targets.Count < 4 && m_Random.Next(4) > 0)
            return Drag();
        // What is new to it comes first, or a page of forty like buttons would keep it for good.
        var kind = targets
            .GroupBy(target => target.Node.OwnName)
            .MinBy(k => (m_Presses.GetValueOrDefault(k.Key) + 1) * (0.2 + m_Random.NextDouble()))!;
        m_Presses[kind.Key] = m_Presses.GetValueOrDefault(kind.Key) + 1;
        var (node, pixel) = kind.ElementAt(m_Random.Next(kind.Count()));
        Note($"tap {node.ParentNode?.OwnName}/{node.OwnName}");
        return Finger.Tap(pixel);
    }

    private IEnumerable<bool> Drag()
    {
        Note("drag");
        Input.Script(TouchPhase.Began, Anywhere());
        yield return true;
        foreach (bool frame in Finger.Move(Anywhere(), m_Random.NextSingle() * 2))
            yield return frame;
        Input.Script(TouchPhase.Ended, default);
        yield return true;
    }

    private IEnumerable<bool> LookAway()
    {
        Note("focus");
        App.SetFocus(false);
        yield return true;
        MoveClock();
        yield return true;
        App.SetFocus(true);
        yield return true;
    }

    private IEnumerable<bool> Restart()
    {
        Note("quit and start");
        journey.WantsGame = false;
        yield return true;
        journey.WantsGame = true;
        yield return true;
    }

    private IEnumerable<bool> Once(string deed, Action what)
    {
        Note(deed);
        what();
        yield return true;
    }

    private void MoveClock() => Time.ShiftUtc(s_Absences[m_Random.Next(s_Absences.Length)]);

    private Vector2 Anywhere() => new(m_Random.Next(Screen.CanvasWidth), m_Random.Next(Screen.CanvasHeight));

    private void Note(string deed)
    {
        m_Deeds.Enqueue(deed);
        if (m_Deeds.Count > RememberedDeeds)
            m_Deeds.Dequeue();
    }
}
