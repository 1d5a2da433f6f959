/*
 * Shows a share from 0 to 1 as a vertical fill with a bright edge at its surface. UpdateProgress
 * sets fill, edge and sparks together and starts a countdown, which OnUpdate runs down until it
 * stops the sparks. Hide only switches the node off, and the next UpdateProgress above zero brings
 * it back.
 */
namespace Tumbrix.Armory;

/// <summary>What is paid of a card's next level rises in the card like a liquid, and sparkles while it rises.</summary>
public sealed class CardProgressEffect : Component
{
    public float UpdateProgressParticlesDuration = 0.2f;

    private Node m_Progress = null!,
        m_Edge = null!;
    private Image m_FillProgressImage = null!;
    private Particles m_Sparks = null!;
    /// <summary>
    /// Seconds that the sparks still have; below zero no countdown runs.
    /// </summary>
    private float m_ElapsedUpdateProgressParticlesDuration = -1;

    protected override void Build(Builder b) => b.Child(out m_Progress, c => c.Fill()
                .Image(out m_FillProgressImage, values: i =>
                {
                    i.Color = Rgba.White.WithAlpha(0.4f);
                    i.FillWay = FillWay.Vertical;
                    i.Radius = 26;
                    i.CatchesHits = false;
                })
                .Child(out m_Edge, e =>
                    e.Strip(Align.Bottom, 6, 10, 10)
                        .Image(values: i => (i.Color, i.CatchesHits) = (Rgba.White.WithAlpha(0.8f), false))
                        .Particles(out m_Sparks, "fx/card-sparks")
                )
                .Inactive());

    protected override void OnCreate() => m_FillProgressImage.Rect.Fill();

    /// <summary>
    /// Drops a countdown left from before the component was disabled.
    /// </summary>
    protected override void OnEnable() => StopSparks();

    protected override void OnUpdate()
    {
        if (m_ElapsedUpdateProgressParticlesDuration < 0)
            return;
        m_ElapsedUpdateProgressParticlesDuration -= Time.Delta;
        if (m_ElapsedUpdateProgressParticlesDuration < 0)
            StopSparks();
    }

    public void UpdateProgress(float progress, bool emitParticles)
    {
        progress = Num.Clamp01(progress);
        // At zero the whole node goes, or the edge would still show as a line at the bottom.
        m_Progress.Active = progress > 0;
        m_FillProgressImage.Fill = progress;
        // The edge is pinned to the bottom, so its height is the filled part: 0.25 of a height of
        // 200 puts it at 50.
        m_Edge.Rect.Anchored = new(0, m_Progress.Rect.Height * progress);
        m_ElapsedUpdateProgressParticlesDuration = emitParticles ? UpdateProgressParticlesDuration : -1;
        if (emitParticles)
            m_Sparks.Play();
        else
            m_Sparks.Clear();
    }

    public void Hide() => m_Progress.Active = false;

    private void StopSparks()
    {
        m_ElapsedUpdateProgressParticlesDuration = -1;
        m_Sparks.Stop();
    }
}
