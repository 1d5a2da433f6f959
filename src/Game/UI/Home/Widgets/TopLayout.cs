using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.UI;

/// <summary>What stands around the base: buttons of events on the left, widgets on the right, one progress widget above.</summary>
public sealed class TopLayout : Component
{
    /// <summary>From the page's upper edge.</summary>
    public const float ProgressTop = 226,
        BelowProgress = 366;

    /// <summary>From the page's side to the inner edge of the buttons there.</summary>
    public const float ColumnWidth = SideMargin + SideButton.Width;

    private const float SideMargin = 30,
        SideTop = 240;

    /// <summary>In the city they take the place of the bricks' counter, and leave the sky to the town hall.</summary>
    private static readonly Vector2 s_ShieldsInCity = new(-172, -98);

    [Inject]
    private MetaProgress m_Progress = null!;

    private readonly List<HomeScreenWidget> m_HomeScreenWidgets = [];
    private HomeScreenProgressWidgetSelector m_ProgressSelector = null!;
    private SideColumn m_EventButtonsRoot = null!,
        m_WidgetsRoot = null!;
    private Row m_Shields = null!;
    private Button m_UpButton = null!;
    private Action? m_OnUpButtonClicked;

    public HomeScreenProgressWidgetSelector ProgressSelector => m_ProgressSelector;

    public bool ShowsProgress => m_ProgressSelector.ShowsAny;

    /// <summary>A single button in a corner is in nobody's way.</summary>
    public bool HasColumns => m_EventButtonsRoot.Shown > 1 || m_WidgetsRoot.Shown > 1;

    protected override void Build(Builder b) =>
        b.Fill()
            .Piece(out m_ProgressSelector, at: new(0, -ProgressTop), pin: Align.Top)
            .Piece(out m_EventButtonsRoot, at: new(SideMargin, -SideTop), pin: Align.TopLeft)
            .Piece(out m_WidgetsRoot, at: new(-SideMargin, -SideTop), pin: Align.TopRight)
            .Row(out m_Shields, _ => { }, align: Align.Left, size: new(200, 64), at: new(-150, -BelowProgress + 12), pin: Align.Top)
            .Button(out m_UpButton, "square", icon: "icons/up", at: new(0, -BelowProgress), pin: Align.Top, values: u => u.Active = false);

    protected override void OnCreate() => m_UpButton.OnClick(() => m_OnUpButtonClicked?.Invoke());

    protected override void OnEnable()
    {
        m_Shields.Scale = new(m_Progress.IsInCityMeta ? 1 : 0.68f);
        if (m_Progress.IsInCityMeta)
        {
            m_Shields.StopTweens();
            m_Shields.Rect.Pin(Align.TopRight);
            m_Shields.Rect.Anchored = s_ShieldsInCity;
        }
        foreach (var widget in m_HomeScreenWidgets)
            if (widget.IsVisible)
                widget.Show();
    }

    /// <summary>Above the base, or at the left of the play button.</summary>
    public void PlaceProgress(bool isBeside)
    {
        m_ProgressSelector.StopTweens();
        m_ProgressSelector.Rect.Pin(isBeside ? Align.Bottom : Align.Top);
        m_ProgressSelector.Rect.Anchored = isBeside ? new(-Footer.Beside, Footer.PlayLine + 6) : new(0, -ProgressTop);
    }

    public void Arrive()
    {
        m_ProgressSelector.ComeFrom(0, 160);
        m_Shields.ComeFrom(0, 160);
        m_EventButtonsRoot.ComeFrom(-150, 0);
        m_WidgetsRoot.ComeFrom(150, 0);
    }

    public void AddEventButton(Component eventButton, HomePlace place)
    {
        if (place == HomePlace.Shields)
            eventButton.SetParent(m_Shields);
        else
            (place < HomePlace.Race ? m_EventButtonsRoot : m_WidgetsRoot).Add(eventButton, place);
    }

    /// <summary>Wherever it stands, it is asked whether it shows each time the page comes.</summary>
    public void Watch(HomeScreenWidget widget) => m_HomeScreenWidgets.Add(widget);

    public void TryOpenWidget(DeepLink link)
    {
        foreach (var widget in m_HomeScreenWidgets)
            if (widget.IsVisible)
                widget.RunLink(link);
    }

    public void SetNavigationVisibility(bool canGoUp, Action onUpButtonClicked)
    {
        m_UpButton.Active = canGoUp;
        m_OnUpButtonClicked = onUpButtonClicked;
    }
}
