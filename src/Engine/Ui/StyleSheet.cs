using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>
/// All styles by name: those of content/style/interface.json, and the panels, texts, buttons and gradients of every sheet that a feature
/// lays beside it. A style can name another that it is like, of any sheet, and tells only what differs.
/// </summary>
public sealed class StyleSheet : Asset
{
    private const string Folder = "style",
        Common = "style/interface";

    public sealed class PressFeel
    {
        public float Drop = 8,
            Scale = 0.96f,
            Down = 0.08f,
            Up = 0.18f;

        /// <summary>The ring that spreads where a whole screen is tapped.</summary>
        public float RippleRadius = 96,
            RippleStroke = 12,
            RippleTime = 0.32f;

        /// <summary>Of a press whose listener posts no sound.</summary>
        public string TapSound = "tap";

        /// <summary>What a greyed button answers: it shakes its head.</summary>
        public string DenySound = "deny";
        public float Shake = 14,
            ShakeTime = 0.22f;

        /// <summary>The sounds of switches, and of a slider at each tenth of its way.</summary>
        public string OnSound = "tap",
            OffSound = "tapBack",
            SlideSound = "notch";
    }

    public Dictionary<string, string> Fonts = [];

    /// <summary>Asked in this order for letters that a font lacks.</summary>
    public List<string> Fallback = [];

    /// <summary>Pictures that texts name by number.</summary>
    public List<string> Sprites = [];

    /// <summary>Pictures that rich texts show in place of a letter.</summary>
    public Dictionary<char, string> Signs = [];

    /// <summary>A button is hit as if it were at least so wide and high.</summary>
    public float MinTouch = 96;

    public PressFeel Press = new();
    public JObject Panels = [],
        Texts = [],
        Buttons = [],
        Gradients = [];

    private static StyleSheet? s_Current;
    private readonly Dictionary<(Type, string), object> m_Styles = [];
    private StyleSheet[]? m_Sheets;

    public static StyleSheet Current => s_Current ??= (Content.Exists(Common + ".json") ? Content.Get<StyleSheet>(Common) : null) ?? new();

    private StyleSheet[] Sheets => m_Sheets ??= [.. Content.AllIn<StyleSheet>(Folder)];

    public PanelStyle Panel(string name) => Find<PanelStyle>(s => s.Panels, name);

    public TextStyle Text(string name) => Find<TextStyle>(s => s.Texts, name);

    public ButtonStyle Button(string name) => Find<ButtonStyle>(s => s.Buttons, name);

    public bool HasGradient(string name) => SheetOf(s => s.Gradients, name) is not null;

    /// <summary>Two colours, from the top.</summary>
    public (Rgba Upper, Rgba Lower) Gradient(string name)
    {
        if (SheetOf(s => s.Gradients, name)?.Gradients[name] is JArray { Count: 2 } pair)
            return (Palette.Of((string)pair[0]!), Palette.Of((string)pair[1]!));
        Log.Error($"No gradient is named '{name}'.");
        return (Rgba.White, Rgba.White);
    }

    private StyleSheet? SheetOf(Func<StyleSheet, JObject> kind, string name)
    {
        foreach (var sheet in Sheets)
            if (kind(sheet).ContainsKey(name))
                return sheet;
        return null;
    }

    private T Find<T>(Func<StyleSheet, JObject> kind, string name)
        where T : class, new()
    {
        if (m_Styles.TryGetValue((typeof(T), name), out object? known))
            return (T)known;
        var style = new T();
        if (SheetOf(kind, name) is { } sheet)
            ContentJson.Populate(Whole(kind, sheet, name), style, sheet.Path + ".json");
        else
            Log.Error($"No {typeof(T).Name} is named '{name}'.");
        m_Styles[(typeof(T), name)] = style;
        return style;
    }

    private JObject Whole(Func<StyleSheet, JObject> kind, StyleSheet sheet, string name, int depth = 0)
    {
        var written = kind(sheet)[name]!;
        var own = (JObject)written.DeepClone();
        if ((string?)own["like"] is not { } like)
            return own;
        own.Remove("like");
        if (SheetOf(kind, like) is not { } other || depth > 8)
        {
            string fault = depth > 8 ? "is like it in turn" : "is missing";
            Content.Report(sheet.Path + ".json", Content.LineOf(written), $"the style '{name}' is like '{like}', which {fault}");
            return own;
        }
        var whole = Whole(kind, other, like, depth + 1);
        whole.Merge(own, new() { MergeArrayHandling = MergeArrayHandling.Replace });
        return whole;
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var kind in new Func<StyleSheet, JObject>[] { s => s.Panels, s => s.Texts, s => s.Buttons, s => s.Gradients })
        foreach (var (name, _) in kind(this))
            if (SheetOf(kind, name) is { } first && first != this)
                yield return $"the style '{name}' is in {first.Path}.json too";
        foreach (var (name, _) in Panels)
            Panel(name);
        foreach (var (name, _) in Texts)
            if (!Current.Fonts.ContainsKey(Text(name).Font))
                yield return $"text style '{name}' names no font";
        foreach (var (name, _) in Buttons)
            if (Button(name) is var b && (Lacks(s => s.Panels, b.Panel) || Lacks(s => s.Panels, b.Disabled) || Lacks(s => s.Texts, b.Text)))
                yield return $"button style '{name}' names a missing style";
        foreach (string file in Fonts.Values.Concat(Fallback))
            if (!Content.Exists(file))
                yield return $"font {file} is missing";

        bool Lacks(Func<StyleSheet, JObject> kind, string name) => SheetOf(kind, name) is null;
    }

    internal static void Reset() => s_Current = null;
}
