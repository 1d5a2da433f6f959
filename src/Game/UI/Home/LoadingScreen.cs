namespace Tumbrix.UI;

/// <summary>Two halves of a brick wall close over everything, so that the level can make room for the base behind them, or an answer can be waited for.
/// It covers and blocks from the moment it is opened.</summary>
public sealed class LoadingScreen : UIScreen
{
    private const float Course = 264,
        Height = 8 * Course,
        Away = 6 * Course;
    private const float Meets = 0.24f,
        Rebound = 24;

    private Routine? m_Intro;

    public override bool HoldsInput => true;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("InputBlocker", c => c.HitArea(out _))
            .Child("Upper", c => Half(c, lower: false))
            .Child("Lower", c => Half(c, lower: true))
            .Use<Logo>(x => x.Scale = new(0.9f))
            .Clip("In", 0.36f, k =>
                k.On(Clock.Real)
                    .AnchorTo("Upper", default, Ease.InQuad, from: new(0, Away), seconds: Meets)
                    .AnchorTo("Lower", default, Ease.InQuad, from: new(0, -Away), seconds: Meets)
                    .PunchPosition("Upper", new(0, Rebound, 0), 1, at: Meets, seconds: 0.12f)
                    .PunchPosition("Lower", new(0, -Rebound, 0), 1, at: Meets, seconds: 0.12f)
                    .ScaleTo("Logo", 0.9f, Ease.OutBack, from: 0, at: 0.18f)
            )
            .Clip("Out", 0.3f, k =>
                k.On(Clock.Real)
                    .ScaleTo("Logo", 0, Ease.InBack, seconds: 0.16f)
                    .AnchorTo("Upper", new(0, Away), Ease.InQuad, at: 0.06f)
                    .AnchorTo("Lower", new(0, -Away), Ease.InQuad, at: 0.06f)
            );

    /// <summary>The rows lie from the middle outwards, and reach beyond what is safe to touch.</summary>
    private static void Half(Builder b, bool lower)
    {
        b.Size(0, Height).With<Image>(i => (i.Sprite, i.Tiled) = (Content.Sprite("pictures/wall"), true));
        var rect = b.Node.Rect;
        rect.AnchorMin = new(0, 0.5f);
        rect.AnchorMax = new(1, 0.5f);
        rect.Pivot = new(0.5f, lower ? 1 : 0);
        rect.SizeDelta = new(120, Height);
    }

    protected override void OnOpening() => m_Intro = Run(Intro());

    /// <summary>Tells when nothing behind it can be seen any more.</summary>
    public void Show(Action? onSuccess) => Run(ShowRoutine(onSuccess));

    /// <summary>The way in is always seen whole.</summary>
    public void Hide(Action? hiddenCallback) => Run(HideRoutine(hiddenCallback));

    private IEnumerator<Wait> Intro()
    {
        Sound.Post("curtainIn", this);
        yield return Anim.Play("In");
    }

    private IEnumerator<Wait> ShowRoutine(Action? onSuccess)
    {
        yield return Wait.For(m_Intro);
        onSuccess?.Invoke();
    }

    private IEnumerator<Wait> HideRoutine(Action? hiddenCallback)
    {
        yield return Wait.For(m_Intro);
        Sound.Post("curtainOut", this);
        yield return Anim.Play("Out");
        // Closed first: who hears of it may open it again.
        UI_Close();
        hiddenCallback?.Invoke();
    }
}
