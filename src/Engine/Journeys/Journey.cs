/*
 * Plays a script against the game, one command after another. Step comes before a frame and
 * advances m_Command, an iterator that yields once a frame; when it ends, TakeLine reads the next
 * line and Do makes a new iterator of its words. Loops set m_Next back to an earlier line.
 * Commands open and close nothing themselves: they set WantsGame, and the caller acts on it, with
 * BeforeOpening before a start and AfterOpening behind it. Failures travel as exceptions up to
 * Step, which adds the file, the line and its number.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>
/// A scripted player, one command a line. It finds nodes by name, presses them the same way as a finger does,
/// and stops at the first thing that does not hold. tests/journeys/README.md lists the commands.
/// </summary>
internal sealed class Journey(string file, StartOptions options)
{
    /// <summary>Game seconds that a command without a limit of its own may take.</summary>
    private const float Patience = 20;

    /// <summary>
    /// Game seconds of rest after a tap, and between two looks of "taps" when nothing can be
    /// pressed.
    /// </summary>
    private const float Glance = 0.25f;

    /// <summary>These need no game, so at the head of a journey they come before its first start.</summary>
    private static readonly string[] s_Settings = ["long", "strict", "allow", "player", "remote", "service", "server", "lag", "clock", "device"];

    private readonly string[] m_Lines = File.ReadAllLines(file);
    private readonly JourneyLog m_Log = new();
    private readonly Proofs m_Proofs = new();
    private IEnumerator<bool>? m_Command;
    private Monkey? m_Monkey;
    private Kills? m_Kills;
    /// <summary>
    /// Under the name given to "owns", what the player had when that name was last compared.
    /// </summary>
    private readonly Dictionary<string, IReadOnlyDictionary<string, long>> m_Owned = [];
    /// <summary>
    /// The device whose files lie in the data folder now; those of the others wait under "devices".
    /// </summary>
    private string m_Line = "",
        m_Device = "first";
    /// <summary>
    /// Index of the line to be read next. As TakeLine counts it up while reading, it is also the
    /// number, from 1, of the line being played, and error messages use it so.
    /// </summary>
    private int m_Next,
        m_RepeatFrom,
        m_Round;
    /// <summary>
    /// One entry a round. "each" puts its words here; "repeat 3" makes three nulls, of which only
    /// the count matters.
    /// </summary>
    private string[] m_Rounds = [];
    private TimeSpan m_ClockMoved;
    /// <summary>
    /// In megabytes, from the last "memory"; zero until there was one.
    /// </summary>
    private double m_Memory;
    private bool m_WasOpened,
        m_HasQuitByItself;

    public bool IsOver { get; private set; }

    /// <summary>The game should be opened, or closed.</summary>
    public bool WantsGame { get; set; }

    /// <summary>The name of the picture of this frame.</summary>
    public string? Picture { get; private set; }

    /// <summary>How long a frame lasts, where that is not what the start option says.</summary>
    public float? FrameSeconds { get; set; }

    public IJourneyGuide? Guide => m_Log.Guide;

    /// <summary>
    /// Kept here as well as in Device, so that BeforeOpening can set it again for the next run of
    /// the game.
    /// </summary>
    public bool IsOffline
    {
        get;
        set => Device.ForceOffline = field = value;
    }

    public ServerFault Fault
    {
        get;
        set => Device.ForcedFault = field = value;
    }

    /// <summary>The line that is played next.</summary>
    public int NextLine
    {
        // Setting it makes the journey jump once the present command has ended.
        get => m_Next;
        set => m_Next = value;
    }

    /// <summary>The wall clock at the next start.</summary>
    public DateTime Date
    {
        get => options.Date;
        set => options.Date = value;
    }

    /// <summary>The data folder stays as it is at this moment: nothing counts that the game does as it ends.</summary>
    public IEnumerable<bool> Kill()
    {
        // The order matters: the copy is taken while the game still runs, the yield gives the
        // caller a frame to close it, and only the next Step puts the files back, over whatever
        // the game wrote as it ended.
        var left = FolderCopy.OfRunningGame();
        WantsGame = false;
        yield return true;
        left.PutBack();
    }

    /// <param name="state">"on", "off", or the name of a fault.</param>
    public void SetServer(string state)
    {
        // "on" names no fault, so Fault becomes None and IsOn decides: online. "off" goes the same
        // way to offline. A fault's name leaves the server reachable but faulty, and any other
        // word fails in IsOn.
        Fault = Enum.TryParse(state, ignoreCase: true, out ServerFault fault) ? fault : ServerFault.None;
        IsOffline = Fault == ServerFault.None && !IsOn(state);
    }

    public void BeforeOpening()
    {
        Device.ForceOffline = IsOffline;
        Device.ForcedFault = Fault;
        Log.WrittenAnywhere += m_Log.Read;
        m_WasOpened = true;
        m_HasQuitByItself = false;
    }

    public void AfterOpening() => m_Log.Guide = Scenes.ProcessService<IJourneyGuide>();

    /// <summary>The next line must be "start".</summary>
    public void NoteOwnQuit()
    {
        WantsGame = false;
        m_HasQuitByItself = true;
    }

    /// <summary>False when the game still runs.</summary>
    public bool ReopenAfterOwnQuit()
    {
        // The mark is cleared here, so a second call returns false until the game quits by itself
        // again.
        if (!m_HasQuitByItself)
            return false;
        m_HasQuitByItself = false;
        return WantsGame = true;
    }

    /// <summary>Called before each frame, and without one while the game is closed.</summary>
    public void Step()
    {
        // A picture's name holds for one frame only.
        Picture = null;
        try
        {
            m_Kills?.Watch();
            // A command that ends without yielding costs no frame: the next line begins in the
            // same Step. So "long", which yields nothing, is passed at once, while "tap" keeps the
            // loop out for as long as it has frames.
            while (m_Log.Failure is null && !IsOver && m_Command?.MoveNext() != true)
                IsOver = !TakeLine();
            // An error in the log fails the journey even when the command itself went well.
            if (m_Log.Failure is { } failure)
                throw new JourneyException(failure);
            // Who counts what a frame allocates must not be disturbed.
            if (options.Proofreads && WantsGame && FrameSeconds is null && Guide is { } guide && !m_Line.StartsWith("idle", StringComparison.Ordinal))
                Picture ??= m_Proofs.Watch(guide);
        }
        catch (Exception e) when (e is JourneyException or FormatException or IndexOutOfRangeException)
        {
            // Commands take their words by index without counting them, so a short line such as
            // "tap" ends here.
            string why = e is IndexOutOfRangeException ? "a word is missing" : e.Message;
            string deeds = m_Monkey is null ? "" : $"  the monkey's last deeds: {m_Monkey.Deeds}\n";
            deeds += m_Kills is null ? "" : $"  {m_Kills}\n";
            throw new JourneyException($"{Sight.Describe()}{file}:{m_Next}: {m_Line}\n{deeds}  {why}");
        }
        // Faults found by proofreading don't stop the journey; they are gathered and reported
        // together at its end.
        if (IsOver && m_Proofs.Report.Any())
            throw new JourneyException(string.Join('\n', m_Proofs.Report.Select(fault => $"{file}: {fault}")));
    }

    private bool TakeLine()
    {
        while (m_Next < m_Lines.Length)
        {
            m_Line = m_Lines[m_Next++].Trim();
            if (m_Line.Length == 0 || m_Line[0] == '#')
                continue;
            string[] words = m_Line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Words and numbers are mostly read here already, but the deeds wait for the first
            // MoveNext. That is why a start can still be put in front of the command below.
            var command = Do(words);
            // Before the first start, a line that needs the game brings its own: "tap Play" at the
            // head becomes a start, one frame for the caller to open the game, and then the tap.
            // Once the game was opened, a closed one is an error unless the line is "start" or a
            // setting.
            if (!WantsGame && words[0] != "start" && !s_Settings.Contains(words[0]))
                command = m_WasOpened ? throw Closed() : Now(() => WantsGame = true).Concat(command);
            m_Command = command.GetEnumerator();
            return true;
        }
        // A journey may close the game and end, but a game that quit by itself must have been
        // started again.
        return m_HasQuitByItself ? throw Closed() : false;
    }

    private JourneyException Closed() => new(m_HasQuitByItself ? "the game quit by itself" : "the game is closed");

    /// <summary>Yields once for each frame that it takes, and does nothing before it is asked for the first.</summary>
    private IEnumerable<bool> Do(string[] w) =>
        w[0] switch
        {
            // Looking
            "until" => Await(() => Sight.Shows(w[1]), Number(w[2]), () => $"{w[1]} doesn't show"),
            "gone" => Await(() => !Sight.Shows(w[1]), Number(w[2]), () => $"{w[1]} still shows"),
            "wait" => Wait(Number(w[1])),
            "expect" => Await(() => Says(w[1], From(w, 2)), 5, () => $"{w[1]} says \"{TextOf(w[1])}\""),
            "print" => Now(() => Console.WriteLine(TextOf(w[1]) ?? throw new JourneyException($"{w[1]} doesn't show"))),
            "shot" when options.Proofreads => Proofread(w[1]),
            "shot" => Now(() => Picture = w[1]),
            "owns" => Now(() => CompareOwned(w[1])),
            "memory" => Now(() => CompareMemory(Number(w[1]))),
            "idle" => Idle(Number(w[1])),

            // The player
            "tap" => Tap(w[1]),
            "through" => GoThrough(w[1], Number(w[2]), w[3..]),
            "taps" => TapAll(Number(w[1]), w[2..]),
            "home" => GoHome(Number(w[1])),
            "monkey" => LetMonkeyPlay(Number(w[1]), seed: w.Length > 2 ? (int)Number(w[2]) : options.Seed!.Value),
            "press" => Now(() => Input.Script(TouchPhase.Began, new(Number(w[1]), Number(w[2])))),
            "move" => Finger.Move(new(Number(w[1]), Number(w[2])), Number(w[3])),
            "release" => Now(() => Input.Script(TouchPhase.Ended, default)),
            "key" => Now(() =>
                Keys.Script(Enum.TryParse(w[1], ignoreCase: true, out Key key) ? key : throw new FormatException($"'{w[1]}' is no key"))
            ),
            "type" => Now(() => Keys.Script(From(w, 1))),
            "option" => Turn(w[1], From(w, 2)),

            // His machine, and the world outside
            "player" => Now(() => ChoosePlayer(w[1])),
            "quit" => Now(() => WantsGame = false),
            "start" => Now(() => WantsGame = true),
            "kill" => Kill(),
            "device" => Now(() => GoTo(device: w[1])),
            "focus" => Now(() => App.SetFocus(IsOn(w[1]))),
            "link" => Now(() => App.ReceiveLink(From(w, 1))),
            "clock" => Now(() => MoveClock(w[1])),
            "lag" => Now(() => Async.Lag = Number(w[1])),
            "disk" when w[1] == "holds" => Now(() => Device.HeldFiles = w[2]),
            "disk" => Now(() => Device.HeldFiles = IsOn(w[1]) ? null : ""),
            "server" when w.Length == 2 => Now(() => SetServer(w[1])),
            "server" => Now(() => SetInFile("server.json", w[1], From(w, 2))),
            "service" => Now(() => SetInFile("services.json", w[1], JsonOrText(From(w, 2)))),
            "remote" => Now(() => Files.Replace($"remote/{w[1]}.json", From(w, 2))),

            // The script itself
            "repeat" => Now(() => BeginRounds(new string[(int)Number(w[1])])),
            "each" => Now(() => BeginRounds(w[1..])),
            "kills" => BeginKills((int)Number(w[1]), luck: w.Length > 2 ? Number(w[2]) : 0.5f),
            "again" when m_Kills is { } kills => kills.EndRound().Concat(Now(() => m_Kills = kills.IsOver ? null : kills)),
            "again" => Now(() => m_Next = ++m_Round < m_Rounds.Length ? m_RepeatFrom : m_Next),
            "allow" when w.Length > 1 => Now(() => m_Log.Allow(From(w, 1))),
            "long" or "strict" => [],
            _ => throw new FormatException($"'{w[0]}' is no command"),
        };

    /// <summary>
    /// No iterator itself, so the monkey exists as soon as the line is taken, and Step can tell its
    /// deeds if it fails.
    /// </summary>
    private IEnumerable<bool> LetMonkeyPlay(float seconds, int seed)
    {
        m_Monkey = new(this, seed);
        return m_Monkey.Play(seconds);
    }

    /// <summary>
    /// m_Next already points behind this line, at the first of the loop. With "repeat 3", "again"
    /// counts m_Round to 1 and 2 and jumps back, then to 3 and goes on: three rounds. The loop is
    /// played once even for zero. There is one set of these fields, so a loop inside another would
    /// overwrite the outer one.
    /// </summary>
    private void BeginRounds(string[] values)
    {
        m_RepeatFrom = m_Next;
        m_Rounds = values;
        m_Round = 0;
    }

    /// <summary>
    /// While m_Kills is set, "again" belongs to it and not to "repeat" or "each".
    /// </summary>
    private IEnumerable<bool> BeginKills(int rounds, float luck)
    {
        m_Kills = new(this, rounds, luck, options.Seed!.Value);
        return Now(m_Kills.Begin);
    }

    /// <summary>
    /// Acts on the first MoveNext and then takes one frame, so the game has seen the deed before
    /// the next command begins.
    /// </summary>
    private static IEnumerable<bool> Now(Action what)
    {
        what();
        yield return true;
    }

    /// <summary>
    /// The test comes before the clock: what already holds takes no frame, and a limit of zero
    /// still allows one look. The small tolerance keeps rounding in the sum of frame times from
    /// adding a frame.
    /// </summary>
    private IEnumerable<bool> Await(Func<bool> test, float seconds, Func<string> failure)
    {
        for (double until = Time.RealNow + seconds; !test(); )
        {
            if (Time.RealNow >= until - 1e-6)
                throw new JourneyException(failure());
            // The game may have closed during this frame, and then waiting on would be in vain.
            yield return true;
            if (!WantsGame)
                throw Closed();
        }
    }

    private IEnumerable<bool> Proofread(string picture)
    {
        // Time stands still while the same moment is pictured under several names. A value here
        // also keeps Step from proofreading these frames.
        FrameSeconds = 0;
        foreach (string? name in m_Proofs.Take(picture, m_Log.Guide ?? throw new JourneyException("this scene has no languages")))
        {
            Picture = name;
            yield return true;
        }
        FrameSeconds = null;
        // The picture takes a frame in every run.
        yield return true;
    }

    /// <summary>
    /// Unlike Await, it ends quietly when the game closes, so a script can wait for a quit and then
    /// say "start".
    /// </summary>
    private IEnumerable<bool> Wait(float seconds) => Finger.Rest(seconds).TakeWhile(_ => WantsGame);

    private IEnumerable<bool> Tap(string name)
    {
        Vector2? point = null;
        // A look with an effect: as long as the node can't be pressed, each try scrolls to those
        // of that name, and a later frame may find the point.
        bool Find()
        {
            point = Sight.PressPoint(name);
            if (point is null)
                Sight.FindAll(name).ForEach(Sight.ScrollTo);
            return point is not null;
        }
        foreach (bool frame in Await(Find, Patience, () => $"{name} can't be pressed"))
            yield return frame;
        foreach (bool frame in Finger.Tap(point!.Value))
            yield return frame;
    }

    /// <summary>Whatever stands in the way is tapped.</summary>
    private IEnumerable<bool> GoThrough(string goal, float seconds, string[] ways)
    {
        // Each frame in which Await would wait is replaced by a tap on the first way that can be
        // pressed, in the order of the script, or by one empty frame. Goal and limit are looked at
        // again only after the tap and its rest, so the limit can be overrun by that much.
        foreach (bool _ in Await(() => Sight.Shows(goal), seconds, () => $"{goal} doesn't show"))
        foreach (bool frame in ways.Select(Sight.PressPoint).FirstOrDefault(p => p is not null) is { } point ? TapAndLook(point) : [true])
            yield return frame;
    }

    /// <summary>None of them need be there.</summary>
    private static IEnumerable<bool> TapAll(float seconds, string[] names)
    {
        for (double until = Time.RealNow + seconds; Time.RealNow < until; )
        {
            // The first name that can be pressed wins. If none can, the first node found is
            // scrolled to, for the next look. The time is always used up, and nothing found is no
            // failure.
            var point = names.Select(Sight.PressPoint).FirstOrDefault(p => p is not null);
            if (point is null && names.SelectMany(Sight.FindAll).FirstOrDefault() is { } hidden)
                Sight.ScrollTo(hidden);
            foreach (bool frame in point is { } pixel ? TapAndLook(pixel) : Finger.Rest(Glance))
                yield return frame;
        }
    }

    /// <summary>Nobody taps what has only just come to light.</summary>
    private static IEnumerable<bool> TapAndLook(Vector2 pixel) => Finger.Tap(pixel).Concat(Finger.Rest(Glance));

    private IEnumerable<bool> GoHome(float seconds)
    {
        // WantsGame is asked before each frame is handed on, so a game that closes on the way ends
        // the command with an error.
        foreach (bool frame in new WayHome(m_Log.Guide ?? throw new JourneyException("this scene has no home")).Go(seconds))
            yield return WantsGame ? frame : throw Closed();
    }

    private IEnumerable<bool> Turn(string name, string value)
    {
        foreach (bool frame in Await(() => DebugPanel.Find(name).Count > 0, Patience, () => $"the debug panel has no {name}"))
            yield return frame;
        // The name must fit exactly one option; otherwise the message lists the candidates with
        // their categories.
        var options = DebugPanel.Find(name);
        if (options is not [var option])
            throw new JourneyException($"say which: {string.Join(", ", options.Select(o => $"{o.Category}/{o.Name}"))}");
        if (!option.TrySet(value))
            throw new JourneyException($"{name} can't be \"{value}\"");
        yield return true;
    }

    /// <param name="how">By so many seconds, "each" by those of this round, or "back" from the last move.</param>
    private void MoveClock(string how)
    {
        // The move is remembered with its sign: after "clock 3600", "back" moves by -3600, and
        // another "back" by 3600 again. "each" needs rounds begun by "each", since those of
        // "repeat" hold no number.
        m_ClockMoved = how switch
        {
            "back" => -m_ClockMoved,
            "each" => TimeSpan.FromSeconds(Number(m_Rounds[m_Round])),
            _ => TimeSpan.FromSeconds(Number(how)),
        };
        Time.ShiftUtc(m_ClockMoved);
    }

    private void ChoosePlayer(string name) =>
        options.Player = m_WasOpened ? throw new JourneyException("the player is chosen before the game starts") : name;

    /// <param name="path">Such as "ads.rewarded".</param>
    private static void SetInFile(string file, string path, JToken value)
    {
        // A missing file counts as an empty object.
        var all = JObject.Parse(Files.Read(file) ?? "{}");
        string[] keys = path.Split('.');
        // Walks all keys but the last, making groups that are missing, and sets the last one:
        // "ads.rewarded" finds or makes "ads" and sets "rewarded" in it. A path without a dot is
        // set at the top.
        keys[..^1].Aggregate((JToken)all, (group, key) => group[key] ??= new JObject())[keys[^1]] = value;
        // Its readers tell a change by the file's time, which is coarser than two frames here.
        var before = File.GetLastWriteTimeUtc(Files.PathOf(file));
        Files.Replace(file, all.ToString());
        if (File.GetLastWriteTimeUtc(Files.PathOf(file)) <= before)
            File.SetLastWriteTimeUtc(Files.PathOf(file), before.AddMilliseconds(1));
    }

    /// <summary>
    /// "true" and "3" become a JSON truth value and number; a bare word such as "hello" doesn't
    /// parse and stays text.
    /// </summary>
    private static JToken JsonOrText(string value)
    {
        try
        {
            return JToken.Parse(value);
        }
        catch (JsonException)
        {
            return value;
        }
    }

    private void CompareOwned(string name)
    {
        // The first use of a name compares the possessions with themselves, so it can't fail and
        // only notes them.
        var now = m_Log.Guide?.Possessions ?? throw new JourneyException("this scene has no player");
        if (Kills.Differences(m_Owned.GetValueOrDefault(name, now), now) is { Length: > 0 } differences)
            throw new JourneyException($"he owns something else than at the last \"owns {name}\": {differences}");
        m_Owned[name] = now;
    }

    /// <summary>Each has its own data folder, and all have the same server.</summary>
    private void GoTo(string device)
    {
        // From "first", "device second" moves the data folder's entries to devices/first and then
        // those of devices/second into the data folder. A device not seen before starts with an
        // empty folder. The game must be closed, as its files move away.
        string shelf = Files.PathOf("devices");
        if (WantsGame)
            throw new JourneyException("the game is still open");
        Move(Files.DataFolder, Path.Combine(shelf, m_Device));
        Move(Path.Combine(shelf, device), Files.DataFolder);
        m_Device = device;

        void Move(string from, string to)
        {
            Directory.CreateDirectory(from);
            Directory.CreateDirectory(to);
            // The shelf can't be moved into itself, and "server" stays where it is, shared by all
            // devices.
            foreach (string path in Directory.GetFileSystemEntries(from).Where(path => path != shelf && Path.GetFileName(path) != "server"))
                Directory.Move(path, Path.Combine(to, Path.GetFileName(path)));
        }
    }

    private void CompareMemory(float mostGrowth)
    {
        // Finalizers may let go of more objects, so the count comes after them and after another
        // full collection.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        double now = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        Console.WriteLine($"{now:F1} MB in use");
        // Growth is measured from the last "memory", not from the first, which only notes its
        // value.
        if (m_Memory > 0 && now > m_Memory + mostGrowth)
            throw new JourneyException($"{now - m_Memory:F1} MB more than before");
        m_Memory = now;
    }

    private static IEnumerable<bool> Idle(float seconds)
    {
        // The lists of a page that was never drawn have to grow first.
        Renderer.Prepare();
        // The count only grows and covers this thread alone. It is taken after Prepare, so that
        // what the lists needed at first isn't held against the frames; from then on a single byte
        // fails.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (double begin = Time.RealNow; Time.RealNow < begin + seconds; )
        {
            yield return true;
            Renderer.Prepare();
            if (GC.GetAllocatedBytesForCurrentThread() - before is > 0 and var bytes)
                throw new JourneyException($"a frame allocated {bytes} bytes, after {Time.RealNow - begin:0.00} s");
        }
    }

    /// <summary>* stands for anything.</summary>
    private static bool Says(string name, string text) =>
        TextOf(name) is { } shown && System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(text, shown.Replace('\n', ' '), ignoreCase: false);

    /// <summary>
    /// Of several nodes with this name the first one counts; null when there is none, which Says
    /// takes as no match.
    /// </summary>
    private static string? TextOf(string name) => Sight.FindAll(name) is [var first, ..] ? Sight.TextOf(first) : null;

    /// <summary>
    /// Words are joined by single spaces, so wider gaps in the line shrink to one. With no words
    /// left the result is empty, and no word is reported missing.
    /// </summary>
    private static string From(string[] words, int first) => string.Join(' ', words.Skip(first));

    private static bool IsOn(string word) =>
        word switch
        {
            "on" => true,
            "off" => false,
            _ => throw new FormatException($"'{word}' is neither on nor off"),
        };

    /// <summary>
    /// Read without regard to the machine's language, so that "0.5" means the same everywhere.
    /// </summary>
    private static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float n) ? n : throw new FormatException($"'{word}' is no number");
}
