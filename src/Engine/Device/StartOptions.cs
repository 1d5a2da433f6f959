/*
 * Turns the words of the command line into one object that the run then reads. Parse takes the
 * words from a queue, and each option takes its own values from the same queue, so their order
 * matters within an option but not between different ones. Complete runs once all words are read,
 * because it judges combinations and fills in what was left open. The object stays in use
 * afterwards: Runner sets Data, clears Player and moves Date while it runs.
 */
using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>What the command line asks for.</summary>
internal sealed class StartOptions
{
    public const string Help = """
        --scene NAME          opens one scene alone; --scenes lists them
        --data FOLDER         keeps the player's data there
        --player NAME         starts as a prepared player: day-3, day-14, day-60
        --fixed SECONDS       every frame lasts so long and nothing waits
        --seed N              the same random numbers each time
        --date 2026-01-05     where the wall clock starts on fixed time
        --size WIDTH HEIGHT   of the window, in pixels
        --touches FILE        lines of: seconds, press|move|release, canvas point
        --shot FRAME FILE     a picture of that frame; the game ends after the last one
        --journey FILE        plays a script; its pictures go to --shots FOLDER
        --no-window           journeys need no screen and save no pictures; several may be named
        --proofread           a journey's pictures are read in three shapes of the window and all languages; a bad label fails it
        --record FILE.wav     writes what would be heard, and what was posted when
        --check               loads all content and tells what is wrong with it
        --profile             tells at the end where the time went
        """;

    private const float DefaultFrame = 1 / 60f;

    public string? Scene,
        Data,
        Touches,
        Journey,
        Record,
        Link;
    public List<string> Journeys = [];
    public string Shots = "shots";
    public bool ListsScenes,
        Checks,
        Profiles,
        HasNoWindow,
        Proofreads,
        Helps;

    /// <summary>
    /// Null is accepted because Runner clears the player after the first start. Another value
    /// passes only in a development build that has a folder of this name.
    /// </summary>
    public string? Player
    {
        get;
        set =>
            field =
                value is null || Device.IsDevelopment && Directory.Exists(Content.PathOf($"{App.PlayersFolder}/{value}"))
                    ? value
                    : throw new FormatException($"There is no player '{value}'. A development build has those of content/{App.PlayersFolder}.");
    }

    /// <summary>
    /// Null means a run in real time; a value makes Runner use the fixed loop or a journey.
    /// </summary>
    public float? Fixed;
    public int? Seed;
    /// <summary>
    /// Used only on fixed time. When a journey closes the game, Runner stores the clock here, so
    /// the next opening goes on from there.
    /// </summary>
    public DateTime Date = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
    /// <summary>
    /// Null lets a run in real time restore the window's last shape and store it at the end.
    /// </summary>
    public (int Width, int Height)? Size;
    /// <summary>
    /// Keyed by frame, so a second picture for the same frame replaces the first. The highest key
    /// ends a fixed run.
    /// </summary>
    public SortedDictionary<long, string> Pictures = [];

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static StartOptions Parse(string[] args)
    {
        var o = new StartOptions();
        var left = new Queue<string>(args);
        while (left.TryDequeue(out string? name))
        {
            switch (name)
            {
                case "--help":
                    o.Helps = true;
                    break;
                case "--scenes":
                    o.ListsScenes = true;
                    break;
                case "--check":
                    o.Checks = true;
                    break;
                case "--profile":
                    o.Profiles = true;
                    break;
                case "--scene":
                    o.Scene = Next();
                    break;
                case "--data":
                    o.Data = Next();
                    break;
                case "--player":
                    o.Player = Next();
                    break;
                case "--no-window":
                    o.HasNoWindow = true;
                    break;
                case "--proofread":
                    o.Proofreads = true;
                    break;
                case "--touches":
                    o.Touches = Next();
                    break;
                case "--journey":
                    o.Journey = Next();
                    // Journey holds the last one named, while the list keeps them all for the
                    // check in Complete.
                    o.Journeys.Add(o.Journey);
                    break;
                case "--record":
                    o.Record = Next();
                    break;
                case "--shots":
                    o.Shots = Next();
                    break;
                case "--fixed":
                    o.Fixed = (float)Number();
                    break;
                case "--seed":
                    o.Seed = (int)Number();
                    break;
                case "--size":
                    o.Size = ((int)Number(), (int)Number());
                    break;
                case "--shot":
                    // C# evaluates the index before the right side, so the frame is read first and
                    // the file second: 30 a.png stores a.png under 30.
                    o.Pictures[(long)Number()] = Next();
                    break;
                case "--date":
                    o.Date = ParseDate(Next());
                    break;
                default:
                    // A word that is no option may still be a link with the app's own scheme. The
                    // first such link is kept and later ones are passed over.
                    if (!App.HasScheme(name))
                        throw new FormatException($"Unknown option '{name}'.\n{Help}");
                    o.Link ??= name;
                    break;
            }

            // Takes the following word as it stands, even if it begins with dashes.
            string Next() => left.TryDequeue(out string? value) ? value : throw new FormatException($"{name} needs a value.");

            // The invariant culture makes 0.05 mean the same on every system. Negative numbers,
            // NaN and infinity are refused; callers that need whole numbers cut off the fraction,
            // so 7.9 becomes 7.
            double Number() =>
                double.TryParse(Next(), CultureInfo.InvariantCulture, out double n) && double.IsFinite(n) && n >= 0
                    ? n
                    : throw new FormatException($"{name} needs a number.");
        }
        o.Complete();
        return o;
    }

    /// <summary>
    /// A text without a zone counts as UTC, and one with an offset is converted:
    /// 2026-01-05T01:00+02:00 becomes 23:00 on January 4. A bare date means midnight, unlike the
    /// default, which is noon.
    /// </summary>
    private static DateTime ParseDate(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)
            ? date
            : throw new FormatException("--date takes a date such as 2026-01-05.");

    /// <summary>Refuses options that don't go together, and adds those that follow from others.</summary>
    private void Complete()
    {
        if (HasNoWindow && Journey is null)
            throw new FormatException("--no-window is for journeys.");
        // One shared folder would let a journey find what another has left. A single journey may
        // still name its folder.
        if (Journeys.Count > 1 && (!HasNoWindow || Data is not null))
            throw new FormatException("Several journeys need --no-window, and each has a data folder of its own.");
        // Pictures and scripts must come out the same each time.
        if (Pictures.Count > 0 || Touches is not null || Journey is not null || Record is not null)
            Fixed ??= DefaultFrame;
        // Must follow the step above, which may have just set Fixed. With only --shot 60 a.png,
        // the frame time becomes 1/60 s and the seed 1, so the picture shows the game after about
        // one second; values given by hand stay.
        if (Fixed is not null)
            Seed ??= 1;
    }
}
