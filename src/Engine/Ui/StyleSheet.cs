using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>All styles by name, from content/style/interface.json. A style can name another that it is like, and tells only what differs.</summary>
public sealed class StyleSheet : Asset
{
    private const string File = "style/interface";

    public sealed class PressFeel
    {
        public float Drop = 8,
            Scale = 0.96f,
            Down = 0.08f,
            Up = 0.18f;

        /// <summary>What a greyed button answers: it shakes its head.</summary>
        public string DenySound = "deny";
        public float Shake = 14,
            ShakeTime = 0.22f;

        /// <summary>Of switches, and of a slider for each tenth of its way.</summary>
        public string OnSound = "tap",
            OffSound = "tapBack",
            SlideSound = "notch";
    }

    public Dictionary<string, string> Fonts = [];

    /// <summary>Asked in this order for letters that a font lacks.</summary>
    public List<string> Fallback = [];

    /// <summary>Pictures that texts name by number.</summary>
    public List<string> Sprites = [];

    /// <summary>A button is hit as if it were at least so wide and high.</summary>
    public float MinTouch = 96;

    public PressFeel Press = new();
    public JObject Panels = [],
        Texts = [],
        Buttons = [],
        Gradients = [];

    private static StyleSheet? s_Current;
    private readonly Dictionary<(Type, string), object> m_Styles = [];

    public static StyleSheet Current => s_Current ??= (Content.Exists(File + ".json") ? Content.Get<StyleSheet>(File) : null) ?? new();

    public PanelStyle Panel(string name) => Find<PanelStyle>(Panels, name);

    public TextStyle Text(string name) => Find<TextStyle>(Texts, name);

    public ButtonStyle Button(string name) => Find<ButtonStyle>(Buttons, name);

    /// <summary>Two colours, from the top.</summary>
    public (Rgba Upper, Rgba Lower) Gradient(string name)
    {
        if (Gradients[name] is JArray { Count: 2 } pair)
            return (Palette.Of((string)pair[0]!), Palette.Of((string)pair[1]!));
        Log.Error($"No gradient is named '{name}'.");
        return (Rgba.White, Rgba.White);
    }

    private T Find<T>(JObject styles, string name)
        where T : class, new()
    {
        if (m_Styles.TryGetValue((typeof(T), name), out object? known))
            return (T)known;
        var style = new T();
        if (styles[name] is null)
            Log.Error($"No {typeof(T).Name} is named '{name}'.");
        else
            ContentJson.Populate(Whole(styles, name), style, File + ".json");
        m_Styles[(typeof(T), name)] = style;
        return style;
    }

    private static JObject Whole(JObject styles, string name, int depth = 0)
    {
        var own = (JObject)styles[name]!.DeepClone();
        if ((string?)own["like"] is not { } like)
            return own;
        own.Remove("like");
        if (styles[like] is null || depth > 8)
        {
            Content.Report(
                File + ".json",
                Content.LineOf(styles[name]!),
                $"the style '{name}' is like '{like}', which {(depth > 8 ? "is like it in turn" : "is missing")}"
            );
            return own;
        }
        var whole = Whole(styles, like, depth + 1);
        whole.Merge(own, new() { MergeArrayHandling = MergeArrayHandling.Replace });
        return whole;
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var (name, _) in Panels)
            Panel(name);
        foreach (var (name, _) in Texts)
            if (!Fonts.ContainsKey(Text(name).Font))
                yield return $"text style '{name}' names no font";
        foreach (var (name, _) in Buttons)
            if (Button(name) is var b && (Panels[b.Panel] is null || Panels[b.Disabled] is null || Texts[b.Text] is null))
                yield return $"button style '{name}' names a missing style";
        foreach (string file in Fonts.Values.Concat(Fallback))
            if (!Content.Exists(file))
                yield return $"font {file} is missing";
    }

    internal static void Reset() => s_Current = null;
}
