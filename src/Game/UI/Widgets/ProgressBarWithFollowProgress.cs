namespace Tumbrix.UI;

/// <summary>A bar with something that rides on its end. Full, it looks another way.</summary>
public sealed class ProgressBarWithFollowProgress : Component
{
    public string Full = "leaf",
        NotFull = "brick";

    private Panel m_FillProgress = null!;

    /// <summary>Stretches to the end of the fill: what it holds at its right side rides along.</summary>
    private Node m_Follow = null!;

    private Particles m_CanvasParticles = null!;
    private float m_PreviousProgress;

    protected override void Build(Builder b) =>
        b.Panel("bar")
            .Child("Inside", c =>
                c.Fill(6)
                    .Panel(out m_FillProgress, "bar-fill", p => (p.Face, p.Fill) = (Palette.Of(NotFull), 0))
                    .Child(out m_Follow, f => f.Child("End", e => e.Size(0, 0).Pin(Align.Right).Particles(out m_CanvasParticles, "fx/bar-sparks")))
            );

    protected override void OnCreate() => SetProgress(m_PreviousProgress);

    protected override void OnEnable() => m_CanvasParticles.Stop();

    /// <summary>The end of the fill sparkles until the bar is put away.</summary>
    public void EnableParticles() => m_CanvasParticles.Play();

    public void DisableParticles() => m_CanvasParticles.Stop();

    public void SetProgress(float progress)
    {
        m_PreviousProgress = Num.Clamp01(progress);
        m_FillProgress.Fill = m_PreviousProgress;
        m_FillProgress.Face = Palette.Of(m_PreviousProgress >= 1 ? Full : NotFull);
        m_Follow.Rect.AnchorMin = default;
        m_Follow.Rect.AnchorMax = new(m_PreviousProgress, 1);
        m_Follow.Rect.SizeDelta = default;
    }
}
