namespace Tumbrix.Engine;

/// <summary>Does at random whatever a player and his machine can do. The same seed does the same.</summary>
internal sealed class Monkey(Journey journey, int seed)
{
    public const string Name = "The monkey";

    private const int RememberedDeeds = 12;
    private const float SecondsToHome = 180;

    /// <summary>For so many deeds a screen is new to it.</summary>
    private const int FirstDeeds = 6;

    private static readonly string[] s_ServerStates = ["on", "off", "failing", "mute"];

    /// <summary>Long frames bring together what short ones keep apart, and cost less.</summary>
    private static readonly float[] s_Frames = [1 / 60f, 1 / 30f, 1 / 20f, 1 / 10f];
    private static readonly float[] s_Lags = [0, 0, 0.3f, 1.5f, 4, 10];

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
    private readonly SortedDictionary<string, int> m_Screens = [];

    /// <summary>What it did last, for the report of a failure.</summary>
    public string Deeds => string.Join(", ", m_Deeds);

    /// <summary>How often it did what, and how far it came.</summary>
    public string Report =>
        $"{Name} did: {string.Join(", ", m_Counts.Select(c => $"{c.Value} {c.Key}"))}{Environment.NewLine}{Name} saw: {string.Join(' ', m_Screens.Keys)}";

    private bool IsCalm => seed % 2 == 1;

    private bool IsServerWell => journey is { IsOffline: false, Fault: ServerFault.None };

    public IEnumerable<bool> Play(float seconds)
    {
        var (width, height) = (Window.Width, Window.Height);
        ChangePace();
        // Counted here, because the game's clock begins anew with each start.
        for (double left = seconds; left > 0; )
        {
            string screen = journey.Guide?.TopScreen ?? "Scene";
            bool isNew = (m_Screens[screen] = m_Screens.GetValueOrDefault(screen) + 1) <= FirstDeeds;
            foreach (bool frame in NextDeed(isNew).Concat(Finger.Rest(Pause())))
            {
                yield return frame;
                left -= Time.RealDelta;
                if (!journey.ReopenAfterOwnQuit())
                    continue;
                yield return frame;
                break;
            }
        }
        journey.SetServer("on");
        Async.Lag = 0;
        journey.FrameSeconds = null;
        Window.Pretend(width, height);
        Console.WriteLine(Report);
    }

    /// <summary>Often none: the second press of an impatient player comes while the first still acts.</summary>
    private float Pause() => m_Random.Next(4) == 0 ? 0 : m_Random.NextSingle() * 0.8f;

    /// <summary>A screen that it may never see again gets more than its share of trouble.</summary>
    private IEnumerable<bool> NextDeed(bool isOnNewScreen) =>
        m_Random.Next(200) switch
        {
            < 24 when isOnNewScreen && !IsCalm => Trouble(),
            < 160 => Press(),
            // Buildings and whatever else stands in the world are no targets that it could look for.
            < 165 => Noted("poke", Finger.Tap(new(m_Random.Next(Screen.Width), m_Random.Next(Screen.Height)))),
            < 170 => GoHomeForAFavour(),
            < 177 => Drag(),
            < 185 => Once("Escape", () => Keys.Script(Key.Escape)),
            < 188 => Once("type", () => Keys.Script("Ab 1ß<")),
            // Who is always away or without a server never gets far into an event.
            _ when IsCalm && IsServerWell && m_Random.Next(4) > 0 => Press(),
            _ => Trouble(),
        };

    private IEnumerable<bool> Trouble() =>
        m_Random.Next(19) switch
        {
            < 4 => LookAway(),
            < 8 => MoveClock(),
            < 12 => SwitchServer(),
            < 14 => Once("pace", ChangePace),
            < 16 => FollowLink(),
            < 17 => Once("resize", () => Window.Pretend(m_Random.Next(400, 1600), m_Random.Next(700, 1100))),
            _ => Restart(),
        };

    private void ChangePace()
    {
        Async.Lag = s_Lags[m_Random.Next(s_Lags.Length)];
        journey.FrameSeconds = s_Frames[m_Random.Next(s_Frames.Length)];
    }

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
            .MinBy(k => (m_Presses.GetValueOrDefault(k.Key) + (IsWayOut(k.First().Node) ? 3 : 1)) * (0.2 + m_Random.NextDouble()))!;
        m_Presses[kind.Key] = m_Presses.GetValueOrDefault(kind.Key) + 1;
        var (node, pixel) = kind.ElementAt(m_Random.Next(kind.Count()));
        Note("tap", $" {screen}/{node.ParentNode?.OwnName}/{node.OwnName}");
        return m_Random.Next(8) > 0 ? Finger.Tap(pixel) : Finger.Tap(pixel).Concat(Finger.Tap(pixel));
    }

    /// <summary>Taken first, it would leave the rest of its screen untried.</summary>
    private bool IsWayOut(Node node) => node.OwnName is "BackgroundBlocker" or "Close" or "CloseButton" or "Back" or "BackButton";

    /// <summary>By the finger alone it would hardly ever see the end of a fight, and all that comes after.</summary>
    private IEnumerable<bool> Fight((Key Win, Key Lose) keys) =>
        m_Random.Next(16) switch
        {
            0 => Once("lose", () => Keys.Script(keys.Lose)),
            < 14 => Once("win", () => Keys.Script(keys.Win)),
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
        if (guide.Possessions.FirstOrDefault(thing => thing.Value < 0) is { Key: not null } debt)
            throw new JourneyException($"he has {debt.Value} {debt.Key}");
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

    private IEnumerable<bool> FollowLink()
    {
        if (journey.Guide is not { Links: var links })
            yield break;
        string link = links[m_Random.Next(links.Count)];
        Note("link", $" {link}");
        App.ReceiveLink(link);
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
    private IEnumerable<bool> SwitchServer()
    {
        string state = IsServerWell ? s_ServerStates[m_Random.Next(s_ServerStates.Length)] : "on";
        return Once($"server {state}", () => journey.SetServer(state));
    }

    private Vector2 Anywhere() => new(m_Random.Next(Screen.CanvasWidth), m_Random.Next(Screen.CanvasHeight));

    private void Note(string deed, string detail = "")
    {
        m_Counts[deed] = m_Counts.GetValueOrDefault(deed) + 1;
        m_Deeds.Enqueue(deed + detail);
        if (m_Deeds.Count > RememberedDeeds)
            m_Deeds.Dequeue();
    }
}
