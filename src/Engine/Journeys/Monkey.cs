namespace Tumbrix.Engine;

/// <summary>Does at random whatever a player and his machine can do. The same seed does the same.</summary>
internal sealed class Monkey(Journey journey, int seed)
{
    private const int RememberedDeeds = 12;
    private const float SecondsToHome = 180;

    private static readonly TimeSpan[] s_Absences =
    [
        TimeSpan.FromMinutes(1),
        TimeSpan.FromMinutes(31),
        TimeSpan.FromHours(9),
        TimeSpan.FromDays(1),
        TimeSpan.FromDays(8),
        TimeSpan.FromDays(23),
    ];

    // Not the game's own numbers: drawing from those would change the game.
    private readonly Random m_Random = new(seed);
    private readonly Queue<string> m_Deeds = new();
    private readonly Dictionary<string, int> m_Presses = [];
    private readonly SortedDictionary<string, int> m_Counts = [];
    private readonly SortedSet<string> m_Screens = [];

    /// <summary>What it did last, for the report of a failure.</summary>
    public string Deeds => string.Join(", ", m_Deeds);

    /// <summary>How often it did what, and how far it came.</summary>
    public string Report =>
        $"The monkey did: {string.Join(", ", m_Counts.Select(c => $"{c.Value} {c.Key}"))}\nThe monkey saw: {string.Join(' ', m_Screens)}";

    private bool IsCalm => seed % 2 == 1;

    public IEnumerable<bool> Play(float seconds)
    {
        // Counted here, because the game's clock begins anew with each start.
        for (double left = seconds; left > 0; )
        {
            if (journey.Guide is { } guide)
                m_Screens.Add(guide.TopScreen);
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
        Console.WriteLine(Report);
    }

    /// <summary>Often none: the second press of an impatient player comes while the first still acts.</summary>
    private float Pause() => m_Random.Next(4) == 0 ? 0 : m_Random.NextSingle() * 0.8f;

    private IEnumerable<bool> NextDeed() =>
        m_Random.Next(200) switch
        {
            < 155 => Press(),
            < 160 => GoHomeForAFavour(),
            < 176 => Drag(),
            < 184 => Once("Escape", () => Keys.Script(Key.Escape)),
            < 188 => Once("type", () => Keys.Script("Ab 1ß<")),
            // Who is always away or without a server never gets far into an event.
            _ when IsCalm && !journey.IsOffline && m_Random.Next(6) > 0 => Press(),
            < 192 => LookAway(),
            < 195 => MoveClock(),
            < 199 => SwitchServer(),
            _ => Restart(),
        };

    private IEnumerable<bool> Press()
    {
        if (journey.Guide?.FightKeys is { } keys && m_Random.Next(8) > 0)
            return Fight(keys);
        var targets = Sight.Targets();
        if (targets.Count == 0)
            return Drag();
        // What is new to it comes first, or a page of forty like buttons would keep it for good.
        string? screen = journey.Guide?.TopScreen;
        var kind = targets
            .GroupBy(target => $"{screen}/{target.Node.OwnName}")
            .MinBy(k => (m_Presses.GetValueOrDefault(k.Key) + 1) * (0.2 + m_Random.NextDouble()))!;
        m_Presses[kind.Key] = m_Presses.GetValueOrDefault(kind.Key) + 1;
        var (node, pixel) = kind.ElementAt(m_Random.Next(kind.Count()));
        Note("tap", $" {node.ParentNode?.OwnName}/{node.OwnName}");
        return Finger.Tap(pixel);
    }

    /// <summary>By the finger alone it would hardly ever see the end of a fight, and all that comes after.</summary>
    private IEnumerable<bool> Fight((Key Win, Key Lose) keys) =>
        m_Random.Next(16) switch
        {
            0 => Once("lose", () => Keys.Script(keys.Lose)),
            < 9 => Once("win", () => Keys.Script(keys.Win)),
            _ => Drag(),
        };

    /// <summary>Most screens lie behind the home page, which chance alone seldom sees at rest.</summary>
    private IEnumerable<bool> GoHomeForAFavour()
    {
        if (journey.Guide is not { FightKeys: null } guide)
            yield break;
        Note("home");
        foreach (bool frame in new WayHome(guide).Go(SecondsToHome))
            yield return frame;
        string name = guide.Favours[m_Random.Next(guide.Favours.Count)];
        Note("favour", $" {name}");
        DebugPanel.Find(name).ForEach(option => option.TrySet(""));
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
        foreach (bool frame in MoveClock())
            yield return frame;
        App.SetFocus(true);
        yield return true;
    }

    private IEnumerable<bool> Restart()
    {
        var end = m_Random.Next(2) == 0 ? Once("quit", () => journey.WantsGame = false) : Noted("kill", journey.Kill());
        foreach (bool frame in end)
            yield return frame;
        journey.WantsGame = true;
        yield return true;
    }

    private IEnumerable<bool> Noted(string deed, IEnumerable<bool> frames)
    {
        Note(deed);
        return frames;
    }

    private IEnumerable<bool> Once(string deed, Action what)
    {
        Note(deed);
        what();
        yield return true;
    }

    private IEnumerable<bool> MoveClock()
    {
        var by = s_Absences[m_Random.Next(s_Absences.Length)];
        bool isBack = m_Random.Next(3) == 0;
        Note(isBack ? "clock back" : "clock on", $" {by}");
        Time.ShiftUtc(isBack ? -by : by);
        yield return true;
    }

    /// <summary>It comes back sooner than it goes: most of the game needs it.</summary>
    private IEnumerable<bool> SwitchServer() =>
        journey.IsOffline ? Once("server on", () => journey.IsOffline = false)
        : m_Random.Next(2) == 0 ? Once("server off", () => journey.IsOffline = true)
        : [];

    private Vector2 Anywhere() => new(m_Random.Next(Screen.CanvasWidth), m_Random.Next(Screen.CanvasHeight));

    private void Note(string deed, string detail = "")
    {
        m_Counts[deed] = m_Counts.GetValueOrDefault(deed) + 1;
        m_Deeds.Enqueue(deed + detail);
        if (m_Deeds.Count > RememberedDeeds)
            m_Deeds.Dequeue();
    }
}
