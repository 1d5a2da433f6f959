namespace Tumbrix.UI;

/// <summary>What stands around the base: buttons of events on the left, widgets on the right, one progress widget above.</summary>
public sealed class TopLayout : Component
{
    private const float SideWidth = 148,
        SideTop = 390,
        SideGap = 30;

    private readonly List<HomeScreenWidget> m_HomeScreenWidgets = [];
    private HomeScreenProgressWidgetSelector m_ProgressSelector = null!;
    private Column m_EventButtonsRoot = null!;
    private Button m_UpButton = null!;
    private Action? m_OnUpButtonClicked;

    public HomeScreenProgressWidgetSelector ProgressSelector => m_ProgressSelector;

    protected override void Build(Builder b) =>
        b.Fill()
            .Use(out m_ProgressSelector, x =>
            {
                x.Rect.Pin(Align.Top);
                x.Rect.Anchored = new(0, -226);
            })
            .Column(
                out m_EventButtonsRoot,
                _ => { },
                gap: SideGap,
                align: Align.Top,
                size: new(SideWidth, 700),
                at: new(28, -SideTop),
                pin: Align.TopLeft
            )
            .Column(
                c =>
                {
                    foreach (var template in Content.Get<MainMenuSettings>("ui/main-menu")!.Widgets)
                    {
                        c.Use(out var widget, template, w => w.Active = false);
                        m_HomeScreenWidgets.Add(widget);
                    }
                },
                gap: SideGap,
                align: Align.Top,
                size: new(SideWidth, 700),
                at: new(-28, -SideTop),
                pin: Align.TopRight
            )
            .Button(out m_UpButton, "square", icon: "icons/up", at: new(0, -370), pin: Align.Top, values: u => u.Active = false);

    protected override void OnCreate() => m_UpButton.OnClick(() => m_OnUpButtonClicked?.Invoke());

    protected override void OnEnable()
    {
        foreach (var widget in m_HomeScreenWidgets)
            if (widget.IsVisible)
                widget.Show();
    }

    public void AddEventButton(Component eventButton) => eventButton.SetParent(m_EventButtonsRoot);

    public void SetNavigationVisibility(bool canGoUp, Action onUpButtonClicked)
    {
        m_UpButton.Active = canGoUp;
        m_OnUpButtonClicked = onUpButtonClicked;
    }
}
