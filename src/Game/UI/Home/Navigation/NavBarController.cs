namespace Tumbrix.UI;

/// <summary>The bar at the foot of the main menu. The open page's button stands on paper, which glides to the next one.</summary>
public sealed class NavBarController : Component
{
    public const float Height = 196,
        SmallHeight = 138;

    /// <summary>How far the open page's button stands out above the bar.</summary>
    public const float Raised = 34;

    /// <summary>On a wide window the buttons stay together.</summary>
    private const float MostWidth = 1056;
    private const float GlideSeconds = 0.32f;

    public bool IsSmall;

    private readonly List<NavBarButton> m_NavBarButtons = [];
    private NavBarButton? m_CurrentButtonSelected;
    private Node m_Paper = null!;
    private Tween? m_Glide;
    private float m_PaperPlace;

    public event Action<NavBarButton>? OnButtonSelected;

    private float OwnHeight => IsSmall ? SmallHeight : Height;

    protected override void Build(Builder b) =>
        b.Strip(Align.Bottom, OwnHeight)
            // It reaches below what is safe to touch, and beyond the sides of a wide window.
            .Child("Ground", c => c.Fill(new Edges(-40, -300, -40, 0)).Panel("nav"))
            .Child("Columns", c => c.Size(MostWidth, OwnHeight)
                    .Child(out m_Paper, p => p.Panel("nav-on"))
                    .Row(r =>
                    {
                        foreach (var page in Content.Get<MainMenuSettings>("ui/main-menu")!.Pages)
                        {
                            r.Use(out NavBarButton button, x => (x.Page, x.IsSmall) = (page, IsSmall));
                            button.Name = page.Button.ToString();
                            m_NavBarButtons.Add(button);
                        }
                    }));

    protected override void OnCreate()
    {
        foreach (var button in m_NavBarButtons)
            button.OnButtonClicked += OnNavBarButtonClicked;
    }

    public void SetButtonSelected(ENavBarButton type)
    {
        foreach (var button in m_NavBarButtons)
        {
            bool isIt = button.ButtonType == type;
            if (isIt || button.IsSelected)
                button.SetSelected(isIt);
            if (isIt)
                m_CurrentButtonSelected = button;
        }
        Arrange(glides: true);
    }

    /// <summary>As if the player had pressed it. False when it isn't there or closed.</summary>
    public bool TryToOpen(ENavBarButton type)
    {
        if (Find(type) is not { Active: true, ButtonEnabled: true } button)
            return false;
        button.OnBeingClicked();
        return true;
    }

    public NavBarButton? Find(ENavBarButton type) => m_NavBarButtons.Find(b => b.ButtonType == type);

    /// <summary>Which column a page has, for the side from which it comes.</summary>
    public int PlaceOf(ENavBarButton type) => m_NavBarButtons.FindIndex(b => b.ButtonType == type);

    internal void Arrange(bool glides = false)
    {
        var shown = m_NavBarButtons.FindAll(b => b.Active);
        int place = m_CurrentButtonSelected is null ? -1 : shown.IndexOf(m_CurrentButtonSelected);
        m_Paper.Active = place >= 0;
        if (place < 0)
            return;
        float width = 1f / shown.Count;
        m_Glide?.Kill();
        if (glides && ActiveInTree && m_PaperPlace > 0)
            m_Glide = Tween
                .Value(m_PaperPlace, (place + 0.5f) * width, GlideSeconds, at => PlacePaper(at, width), owner: this)
                .Ease(Ease.OutQuart)
                .On(Clock.Real);
        else
            PlacePaper((place + 0.5f) * width, width);
    }

    /// <summary>Counted in parts of the bar, so that it stays in its column whatever the window's width.</summary>
    private void PlacePaper(float middle, float width)
    {
        m_PaperPlace = middle;
        var rect = m_Paper.Rect;
        rect.AnchorMin = new(middle - width / 2, 0);
        rect.AnchorMax = new(middle + width / 2, 1);
        rect.SizeDelta = new(14, 10);
        rect.Anchored = new(0, Raised - rect.SizeDelta.Y / 2);
    }

    private void OnNavBarButtonClicked(NavBarButton navBarButton)
    {
        if (m_CurrentButtonSelected is { } current && current != navBarButton)
            current.SetSelected(false);
        m_CurrentButtonSelected = navBarButton;
        OnButtonSelected?.Invoke(navBarButton);
    }
}
