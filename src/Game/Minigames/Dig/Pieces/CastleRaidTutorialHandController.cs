/*
 * Build lays out a hidden hint with a text and a finger, and Init starts the coroutine Swipe on
 * the chunk that holds this node. After the delay Swipe loops: the finger pops up, glides along
 * the chunk's safe way and shrinks, and MoveFinger turns the steps of the glide into digging or
 * crumbs. The detector ends it through DeactivateHand, which stops the loop and hides the hint.
 */
using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>A hand shows the first stroke again and again, until a unit has left the hollow that it starts in.</summary>
public sealed class CastleRaidTutorialHandController : Component, ICastleRaidInitializable
{
    private const float SwipeSeconds = 1.5f,
        PopSeconds = 0.2f;

    /// <summary>Where a teaching level shows it at once, a later one waits for a player who hesitates.</summary>
    public float HandDelay;
    public CastleRaidUnitDetector HideHandDetector = null!;

    /// <summary>It really digs, with this radius; else it only throws crumbs, so far apart.</summary>
    public bool CutGrassOrJustParticles;
    public float Radius = 0.9f,
        DistanceBetweenFX = 0.3f;

    private RuntimeCircleClipper m_Clipper = null!;
    private SandCrumbs m_Crumbs = null!;
    private Node m_Hint = null!,
        m_Finger = null!;
    /// <summary>
    /// Starts far off, so that the first step of the first stroke is beyond DistanceBetweenFX and
    /// throws crumbs.
    /// </summary>
    private Vector2 m_LastFXPosition = new(-1e6f);

    public void Init(CastleRaidMinigameController controller)
    {
        m_Clipper = controller.RuntimeCircleClipper;
        HideHandDetector.OnUnitEntered += _ => DeactivateHand();
        // Needs a chunk above this node, and that chunk needs a SafeWay, or Swipe has no path to
        // follow.
        Run(Swipe(Above<CastleRaidChunk>()!));
    }

    protected override void Build(Builder b) =>
        b.Use(out m_Crumbs)
            .Child(out m_Hint, hint =>
                hint.Inactive()
                    .Canvas(c => c.Scale(0.01f).Text("title", Localization.GetTranslation("Dig_Hint"), size: new(940, 120)), world: true)
                    .Child(out m_Finger, finger =>
                        finger
                            .Use<DigRing>(ring => ring.Radius = Radius)
                            .Canvas(
                                c => c.At(0, 0, -0.2f).Scale(0.01f).Image("icons/hand", size: new(220, 220), at: new(40, -85)),
                                order: 1,
                                world: true
                            )
                    )
            );

    private void DeactivateHand()
    {
        StopAll();
        m_Hint.Active = false;
    }

    private IEnumerator<Wait> Swipe(CastleRaidChunk chunk)
    {
        var way = chunk.SafeWay!;
        m_Finger.Scale = default;
        yield return Wait.Seconds(HandDelay);
        m_Hint.Active = true;
        while (true)
        {
            // The depth set here lasts for the whole stroke, as MoveFinger changes only x and y.
            m_Finger.Position = chunk.ToWorld(way.Point(0) with { Z = -1.5f });
            yield return m_Finger.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
            // The stroke ends at 0.8 of the way, not at its end.
            yield return Tween
                .Value(0, 0.8f, SwipeSeconds, part => MoveFinger(chunk.ToWorld(way.Point(part)).AsVector2()), owner: this)
                .Ease(Ease.InOutSine);
            yield return m_Finger.ScaleTo(0, PopSeconds);
            yield return Wait.Seconds(0.3f);
        }
    }

    private void MoveFinger(Vector2 place)
    {
        // Once the hint is hidden, a late step of the glide must not dig.
        if (!m_Hint.Active)
            return;
        m_Finger.Position = new(place, m_Finger.Position.Z);
        if (CutGrassOrJustParticles)
            m_Clipper.CutRoundedLine(place, place, Radius, playFxAlongTheLine: true);
        else if (Vector2.Distance(place, m_LastFXPosition) >= DistanceBetweenFX)
        {
            // Measured from the last throw and not from the last step, so that short steps add up
            // until they reach DistanceBetweenFX.
            m_LastFXPosition = place;
            m_Crumbs.Throw(place, Radius, Vector2.UnitY);
        }
    }
}
