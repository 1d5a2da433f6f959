/*
 * Wraps a DioramaConstructionSequence in a screen, with the star display in the corner, and passes
 * its widget container on to users of IConstructionScreen. The counter is set to start from the
 * place it has on the success screen.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Lies over the base while bricks are built in.</summary>
public sealed class DioramaConstructionScreen : UIScreen<DioramaConstructionScreenProperties>, IConstructionScreen
{
    private DioramaConstructionSequence m_DioramaConstructionSequence = null!;

    public DioramaConstructionSequence DioramaConstructionSequence => m_DioramaConstructionSequence;

    public Node WidgetsContainer => m_DioramaConstructionSequence.WidgetsContainer;

    protected override void Build(Builder b) =>
        b.Fill()
            .Use(out m_DioramaConstructionSequence, x => x.Transition = DioramaConstructionSequence.ResourcesTransition.FromSuccessScreen)
            .Child("Corners", c => c.FillMiddle()
                    .Use<CollectStarsDisplay>(x =>
                    {
                        x.Rect.Pin(Align.TopLeft);
                        x.Rect.Anchored = new(36, -72);
                    }));

    /// <summary>
    /// Missing properties count as no diorama. UpdateSegmentsCount reads this flag, so it must be
    /// set before the first count is written.
    /// </summary>
    protected override void OnOpening() => m_DioramaConstructionSequence.ShowsSegments = Properties is { Diorama: true };
}
