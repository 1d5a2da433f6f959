using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>The options of the debug panel as a list. F1 opens and closes it in a development build.</summary>
internal sealed class DebugPanelView : Component
{
    private const int OverEverything = 30_000;

    private static DebugPanelView? s_Open;

    private Button m_Close = null!;

    /// <summary>Once a frame, after the keys are known.</summary>
    public static void Poll()
    {
        if (!Device.IsDevelopment || !Keys.Down(Key.F1) || Scenes.Active is not { } scene)
            return;
        if (s_Open.IsAlive())
            s_Open.Destroy();
        else
            s_Open = scene.Instantiator.Create<DebugPanelView>();
    }

    public static void Reset() => s_Open = null;

    protected internal override void Build(Builder b) =>
        b.Canvas(
            c =>
                c.Child("Sheet", s =>
                    s.Fill(36)
                        .Panel("paper")
                        .Text("paper-title", "Debug panel", size: new(700, 70), at: new(0, -40), pin: Align.Top)
                        .Button(out m_Close, "close", icon: "icons/close", at: new(-30, -24), pin: Align.TopRight)
                        .Scroll(out _, Rows, size: new(940, 1560), at: new(0, 50), pin: Align.Bottom)
                ),
            order: OverEverything
        );

    protected override void OnCreate() => m_Close.OnClick(Destroy);

    private static void Rows(Builder b) =>
        b.Column(
            c =>
            {
                string category = "";
                foreach (var option in DebugPanel.Options)
                {
                    if (option.Category != category)
                        c.Text("paper-heading", category = option.Category, size: new(880, 70));
                    c.Child(option.Name, r => Row(r.Size(900, 110), option));
                }
            },
            gap: 10
        );

    private static void Row(Builder b, DebugOption option)
    {
        var place = new Vector2(-10, 0);
        if (option.Type == typeof(void))
        {
            b.Button(out var press, "neutral", option.Name, size: new(880, 100));
            press.OnClick(() => option.Set!(null));
            return;
        }
        b.Text(out _, "label", t => (t.Value, t.Align) = (option.Name, Align.Left), size: new(500, 60), at: new(20, 0), pin: Align.Left);
        if (option.Type == typeof(bool))
        {
            b.Toggle(out var toggle, (bool)option.Get()!, t => t.Interactable = option.Set is not null, at: place, pin: Align.Right);
            toggle.Changed += on => option.Set!(on);
        }
        else if (option.Set is null)
            b.Text("label", Shown(option), size: new(360, 60), at: place, pin: Align.Right);
        else if (option.Type.IsEnum)
        {
            b.Button(out var next, "tin", Shown(option), size: new(360, 100), at: place, pin: Align.Right);
            next.OnClick(() =>
            {
                var values = Enum.GetValues(option.Type);
                option.Set(values.GetValue((Array.IndexOf(values, option.Get()) + 1) % values.Length));
                next.Caption = Shown(option);
            });
        }
        else
        {
            b.TextInput(out var input, values: t => t.Value = Shown(option), size: new(360, 100), at: place, pin: Align.Right);
            input.Changed += text =>
            {
                // Half a number is none yet.
                try
                {
                    option.Set(Convert.ChangeType(text, option.Type, CultureInfo.InvariantCulture));
                }
                catch (Exception e) when (e is FormatException or OverflowException) { }
            };
        }
    }

    private static string Shown(DebugOption option) => Convert.ToString(option.Get(), CultureInfo.InvariantCulture) ?? "";
}
