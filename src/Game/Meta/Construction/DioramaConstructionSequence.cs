/*
 * Runs the brick counter above a base under construction. IntroSequence flies the counter in and
 * stores the tap callback; a press anywhere on the hit area leads to StartConstruction, which uses
 * up that callback. Whoever spends the bricks then drives the display through
 * SetResourceCounterText and EmitParticleFromResourceDisplayToTarget, and ends with OutroSequence.
 * The component is built inactive, and IntroSequence is what makes it visible.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The counter of bricks that flies in, the tap that lets them loose, and their flight.</summary>
public sealed class DioramaConstructionSequence : Component
{
    /// <summary>Where the counter starts its flight.</summary>
    public enum ResourcesTransition
    {
        /// <summary>
        /// The counter starts where it will rest, so its flight covers no distance.
        /// </summary>
        None,
        FromSuccessScreen,
        FromMiddle,
    }

    /// <summary>Bricks fly over the world, but under what says how many are missing.</summary>
    private const int UnderSigns = -1;

    /// <summary>
    /// Resting place of the counter, 90 below the top edge it is pinned to.
    /// </summary>
    private static readonly Vector2 s_Target = new(0, -90);

    public ResourcesTransition Transition = ResourcesTransition.FromMiddle;

    /// <summary>Where the success screen shows the bricks that were won, from the middle of the window.</summary>
    public Vector2 OriginalResourcePlace = new(0, -140);
    public float CounterFlight = 0.7f;

    private PointerRelay m_Taps = null!;
    private Node m_Resources = null!,
        m_TapToBuild = null!,
        m_BuildingProgress = null!,
        m_WidgetsContainer = null!,
        m_Brick = null!;
    private Text m_ResourcesCounter = null!,
        m_SegmentsCounter = null!;
    private TargetedParticleSpawner m_Spawner = null!;
    /// <summary>
    /// Null when no tap is awaited: before an intro, after the tap, and after the outro.
    /// </summary>
    private Action? m_TapCallback;

    /// <summary>Where features put widgets of their own while the base is built.</summary>
    public Node WidgetsContainer => m_WidgetsContainer;

    /// <summary>
    /// Takes effect at the next UpdateSegmentsCount, not at once.
    /// </summary>
    public bool ShowsSegments { get; set; }

    protected override void Build(Builder b) =>
        b.Fill()
            .Inactive()
            .HitArea()
            .With(out m_Taps)
            .Child(out m_WidgetsContainer, c => c.Strip(Align.Top, 200, 40, 40).At(0, -230))
            // Beside the counter, for below it the bricks set out.
            .Child(out m_BuildingProgress, c =>
                c.Size(250, 84)
                    .Pin(Align.Top)
                    .At(330, -102)
                    .Panel("tile")
                    .Image("icons/blueprint", size: new(92, 92), at: new(-8, 4), pin: Align.Left)
                    .Text(out m_SegmentsCounter, "paper-heading", size: new(150, 56), at: new(-14, 0), pin: Align.Right)
            )
            .Child(out m_Resources, c =>
                c.Size(330, 108)
                    .Pin(Align.Top)
                    .Panel("pill", p => p.Radius = 54)
                    .Child(out m_Brick, i => i.Size(138, 138).Pin(Align.Left).At(-26, 4).Image("icons/brick", size: new(138, 138)))
                    .Text(out m_ResourcesCounter, "heading", size: new(200, 80), at: new(-22, 0), pin: Align.Right)
            )
            .Child(out m_TapToBuild, c =>
                c.Size(800, 150)
                    .Pin(Align.Bottom)
                    .At(0, 250)
                    .Text("title", Localization.GetTranslation("Construction_TapToBuild"), size: new(800, 150))
            )
            .Use(out m_Spawner, s => (s.Flight, s.Order) = (Content.Get<Flight>("ui/flights/building")!, UnderSigns));

    /// <summary>
    /// Presses reach StartConstruction during the intro as well, not only once the hint is shown.
    /// </summary>
    protected override void OnCreate() => m_Taps.Pressed += _ => StartConstruction();

    public IEnumerator<Wait> IntroSequence(int initialResources, Action tapCallback)
    {
        // Stored before the flight, so that an early tap finds it and starts the spending at once.
        m_TapCallback = tapCallback;
        Active = true;
        m_TapToBuild.Active = false;
        SetResourceCounterText(initialResources);
        m_Resources.Rect.Anchored = CounterStart();
        m_Resources.Scale = new(0.4f);
        // Not waited for: the counter grows to full size in the first half of its 0.7 s flight.
        m_Resources.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
        yield return m_Resources.AnchorTo(s_Target, CounterFlight).Ease(Ease.InOutCubic);
        // Who has tapped already need not be asked.
        if (m_TapCallback is null)
            yield break;
        m_TapToBuild.Active = true;
        m_TapToBuild.Scale = new(0.8f);
        // The hint pops in first and pulses after that; StartConstruction stops the tweens when
        // the tap comes.
        m_TapToBuild.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Then(() => m_TapToBuild.ScaleTo(1.05f, 0.5f).Ease(Ease.InOutSine).Loops(0, back: true));
    }

    /// <summary>Once for each intro.</summary>
    public void StartConstruction()
    {
        // Taken out of the field before it is called, so a second tap finds null and spends
        // nothing more. Clearing it afterwards would also wipe a callback that a new intro had
        // stored during the call.
        var callback = m_TapCallback;
        m_TapCallback = null;
        m_TapToBuild.StopTweens();
        m_TapToBuild.Active = false;
        callback?.Invoke();
    }

    public void UpdateSegmentsCount(int currentIndex, int segmentsCount)
    {
        // The count gives way to feature widgets. This is checked only here, so a widget added
        // later hides it at the next call.
        m_BuildingProgress.Active = ShowsSegments && m_WidgetsContainer.Children.Count == 0;
        // The index counts from 0: index 2 of 5 buildings reads 3/5.
        m_SegmentsCounter.Value = string.Create(CultureInfo.InvariantCulture, $"{currentIndex + 1}/{segmentsCount}");
    }

    public void SetResourceCounterText(int resources) => NumberAbbreviation.Write(m_ResourcesCounter, resources);

    /// <summary>Places are window pixels.</summary>
    public void EmitParticleFromResourceDisplayToTarget(Vector3 target, int amount, Action? onParticleDead)
    {
        m_Spawner.EmitParticleAtPositionToTarget(m_Brick.Position, target, amount, onParticleDead);
        // Particles can leave frame after frame, faster than a punch of 0.16 s ends, so a running
        // one is left to finish instead of being started over.
        if (!m_Brick.IsTweening)
            m_Brick.PunchScale(new(0.14f, 0.14f, 0), 0.16f, 1, 0);
    }

    /// <summary>Ends every flight; all that was under way has arrived.</summary>
    public void LandAll() => m_Spawner.Clear();

    public void OutroSequence()
    {
        // Drops a tap that never came, so that a later StartConstruction cannot start a spending
        // that has been closed.
        m_TapCallback = null;
        Active = false;
    }

    /// <summary>
    /// Start of the flight in the same terms as s_Target, measured from the top edge. It reads the
    /// current heights, so it follows the size of the window.
    /// </summary>
    private Vector2 CounterStart()
    {
        // Distance that brings the counter from the top edge to the middle: with a height of 1920
        // and a counter of 108 it is (108 - 1920) / 2 = -906, and from the success screen -1046.
        var middle = new Vector2(0, (m_Resources.Rect.Height - Rect.Height) / 2);
        return Transition switch
        {
            ResourcesTransition.None => s_Target,
            ResourcesTransition.FromSuccessScreen => middle + OriginalResourcePlace,
            ResourcesTransition.FromMiddle => middle,
            _ => throw new ArgumentOutOfRangeException(nameof(Transition)),
        };
    }
}
