namespace Tumbrix.UI;

/// <summary>A feature's popup: a banner in its colour over paper, as high as what is written on it.</summary>
public sealed class EventPopup : FeatureFrame
{
    public const float Width = 984;

    /// <summary>A banner for the title alone.</summary>
    public const float LowBanner = 160;

    private const float Corner = 56,
        FreeAround = 110;

    private Node m_Paper = null!;

    protected override void Build(Builder b) => b.Fit(Axes.Vertical).Child(out m_Paper, BuildPaper);

    /// <summary>One that has grown too high for the window gets smaller, so that its close button stays within reach.</summary>
    protected override void OnLateUpdate()
    {
        if (Screen is null || Parent is not { } layer)
            return;
        var scale = new Vector3(MathF.Min(1, (layer.Rect.Height - FreeAround) / Rect.Height));
        if (m_Paper.Scale != scale)
            m_Paper.Scale = scale;
    }

    /// <summary>For one whose lowest button would lie over "Battle" on the home page: a second tap on it would begin a fight.</summary>
    public void StandAbovePlayButton()
    {
        Rect.Pin(Align.Bottom);
        Rect.Anchored = new(0, Footer.AboveWidget - 110);
    }

    private void BuildPaper(Builder b)
    {
        bool hasHero = HeadHeight > LowBanner;
        b.Panel("popup")
            .Child("Banner", c => c.Strip(Align.Top, HeadHeight)
                    .Ignore()
                    .With<Mask>()
                    .With(out m_Ground, x =>
                    {
                        x.Look = Look;
                        x.Radius = Corner;
                        x.Overhang = MathF.Max(Corner, HeadHeight * 0.3f);
                    }))
            .Child("Head", c =>
            {
                c.Strip(Align.Top, HeadHeight).Ignore();
                c.Child("Line", l => l.Strip(Align.Bottom, Line).At(0, -Line).Panel("frame", p => p.Radius = 0));
                BuildHead(c, new Edges(24, 14, 24, hasHero ? 126 : HeadHeight), "title", 80);
                c.TimerChip(out m_Timer, at: new(6, -33), pin: Align.Bottom);
                BuildCorners(c, new(-18, 26));
            })
            .Column(out m_Body, BodyContents!, gap: Gap, pad: new Edges(Margin + Line, 60, Margin + Line, HeadHeight + 54), align: Align.Top);
        SetLook(FeatureLook.Named(Look));
    }
}
