namespace Tumbrix.Engine;

/// <summary>
/// Stops the time at each picture of a journey, and has it read in every shape of the window and every language.
/// With a window, each shape is also saved in English and German.
/// </summary>
internal sealed class Proofs
{
    private const int FramesToSettle = 3;

    private static readonly (string Name, int Width, int Height)[] s_Shapes = [("tall", 540, 960), ("tablet", 720, 960), ("wide", 1600, 960)];
    private static readonly string[] s_Pictured = ["EN", "DE"];

    /// <summary>Game seconds between two glances at what moves, and how many must find the same label bad: what is gone sooner nobody tries to read.</summary>
    private const float GlanceEvery = 0.2f;
    private const int GlancesToNotice = 4;

    private readonly List<(string Fault, string When)> m_Found = [];
    private Dictionary<Text, int> m_Doubtful = [];
    private double m_NextGlance;

    /// <summary>A window that holds every shape.</summary>
    public static (int Width, int Height) Room => (s_Shapes.Max(s => s.Width), s_Shapes.Max(s => s.Height));

    /// <summary>A line for each fault, with the shapes and languages in which it shows.</summary>
    public IEnumerable<string> Report => m_Found.GroupBy(f => f.Fault, f => f.When).Select(g => $"{g.Key} ({string.Join(", ", g.Distinct())})");

    /// <summary>Yields once for each frame: the name of its picture, or null.</summary>
    public IEnumerable<string?> Take(string picture, IJourneyGuide guide)
    {
        var (width, height) = (Window.Width, Window.Height);
        string name = $"{guide.TopScreen}.{Path.GetFileNameWithoutExtension(picture)}",
            before = guide.Language;
        foreach (var shape in s_Shapes)
        {
            Window.Pretend(shape.Width, shape.Height);
            for (int i = 0; i < FramesToSettle; i++)
                yield return null;
            foreach (string language in guide.Languages)
            {
                guide.Language = language;
                yield return Window.IsOpen && s_Pictured.Contains(language) ? $"{name}.{shape.Name}-{language}.png" : null;
                foreach (var (label, what) in Proofreader.Faults())
                    m_Found.Add(($"{name}: {PathOf(label.Node)} \"{label.Value.ReplaceLineEndings(" ")}\" {what}", $"{shape.Name} {language}"));
            }
        }
        guide.Language = before;
        Window.Pretend(width, height);
        for (int i = 0; i < FramesToSettle; i++)
            yield return null;
    }

    /// <summary>Between the pictures, while rewards fly, screens change and toys fight. Gives back the name of a picture of what it has found.</summary>
    public string? Watch(IJourneyGuide guide)
    {
        // A new start begins the time anew.
        if (Time.RealNow < m_NextGlance && m_NextGlance - Time.RealNow <= GlanceEvery)
            return null;
        m_NextGlance = Time.RealNow + GlanceEvery;
        string? picture = null;
        Dictionary<Text, int> doubtful = [];
        foreach (var (label, what) in Proofreader.Faults(inMotion: true))
        {
            int glances = m_Doubtful.GetValueOrDefault(label) + 1;
            if (!doubtful.TryAdd(label, glances) || glances != GlancesToNotice)
                continue;
            picture = $"{guide.TopScreen}.moving-{m_Found.Count}.png";
            m_Found.Add(($"{picture}: {PathOf(label.Node)} \"{label.Value.ReplaceLineEndings(" ")}\" {what}", $"at {Time.RealNow:0.0} s"));
        }
        m_Doubtful = doubtful;
        return picture;
    }

    private static string PathOf(Node node) => $"{node.ParentNode?.ParentNode?.OwnName}/{node.ParentNode?.OwnName}/{node.OwnName}";
}
