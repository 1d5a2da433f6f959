namespace Tumbrix.UI;

/// <summary>A feature's whole page: its head in the upper third, and a sheet in its darker tone below, which grows with the window.</summary>
public sealed class FeaturePage : FeatureFrame
{
    private const float BottomMargin = 44,
        BeyondSafeArea = 300;

    internal string[] TabKeys = [];

    private Panel m_Sheet = null!;
    private PageWings m_Wings = null!;
    private Tabs m_Tabs = null!;

    /// <summary>They stand on the sheet's upper edge; none without keys.</summary>
    public Tabs Tabs => m_Tabs;

    protected override void Build(Builder b)
    {
        b.Fill()
            .Child("Sky", c => c.Strip(Align.Top, HeadHeight)
                    .With<Mask>()
                    .With(out m_Ground, x =>
                    {
                        x.Look = Look;
                        x.Overhang = HeadHeight * 0.2f;
                    }))
            .Child("Sheet", c =>
                c.Fill(new Edges(0, -BeyondSafeArea, 0, HeadHeight))
                    .Panel(out m_Sheet, "bare")
                    .Child("Dots", d => d.Fill().With<Image>(Dotted))
                    .Use(out m_Wings)
                    .Child("Line", l => l.Strip(Align.Top, Line).At(0, Line).Panel("frame", p => p.Radius = 0))
            )
            .Child("Page", c =>
            {
                c.Strip(Align.Center, KitLayout.PageWidth).Child("Head", BuildHead);
                c.Column(out m_Body, BodyContents!, gap: Gap, align: Align.Top);
                BuildCorners(c, new(Margin, -72));
            });
        m_Body.Rect.Fill(new Edges(0, 0, 0, HeadHeight));
        SetLook(FeatureLook.Named(Look));
    }

    protected override void OnCreate()
    {
        // A list at the end runs out to the window's edge, or behind the main menu's bar.
        bool endsInList = m_Body.Children is [.., var last] && last.Rect.Flexible.Y > 0;
        float bar = Screen is null ? Above<NavBarScreensController>()?.BarHeight ?? 0 : 0;
        m_Body.Pad = new(Margin, bar + (endsInList ? Gap : BottomMargin), Margin, Gap);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Screen is not null)
            m_Body.ComeFrom(0, -90);
    }

    public override void SetLook(FeatureLook look)
    {
        base.SetLook(look);
        m_Sheet.Face = look.Sheet;
        m_Sheet.Lower = look.SheetLower;
        m_Wings.Dye(look.Wing ?? Shaded(look.Sheet), look.WingLower ?? Shaded(look.SheetLower));
        m_Tabs.ClosedColor = look.Deep;
    }

    /// <summary>For a low head with more on it: title and timer stand on the left, the hero and the middle of his rays on the right.</summary>
    public void PutHeroAside()
    {
        const float TitleWidth = 640,
            HeroLeft = 560;
        m_Hero.Rect.Fill(new Edges(HeroLeft + Margin, Tabs.Height + 8, 0, 150));
        m_Ground.MoveMiddle(HeroLeft / 2);
        m_Title.Align = Align.BottomLeft;
        m_Title.Rect.Place(new(TitleWidth, 120), new(Margin, -86), Align.TopLeft);
        m_Timer.Rect.Place(null, new(Margin + 4, -270), Align.TopLeft);
        m_Info.Rect.Place(null, new(-Margin, -60), Align.TopRight);
    }

    private void BuildHead(Builder b)
    {
        BuildHead(b.Strip(Align.Top, HeadHeight), new Edges(0, TabKeys.Length > 0 ? Tabs.Height : Line, 0, 220), "page-title", 116);
        b.TimerChip(out m_Timer, at: new(6, -176), pin: Align.Top).Tabs(out m_Tabs, TabKeys);
        m_Tabs.Rect.Strip(Align.Bottom, Tabs.Height, Margin, Margin);
        m_Tabs.Active = TabKeys.Length > 0;
    }

    private static Rgba Shaded(Rgba color) => color * new Rgba(0.78f, 0.78f, 0.86f, 1);

    private static void Dotted(Image image)
    {
        image.Sprite = Content.Sprite("pictures/dot");
        image.Tiled = true;
        image.Alpha = 0.05f;
    }
}
