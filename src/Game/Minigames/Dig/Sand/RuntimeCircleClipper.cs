/*
 * OnUpdate passes the touches to Follow, which projects them onto the plane of the sand's front
 * and cuts from where that finger cut last. CutRoundedLine and CutBoxHoleAt can also be called
 * directly, as the hollows of a level do. Both let physics find the pieces in reach, cut them with
 * one outline in clipping units, have the sand drop its crumbs, and then tell the view where the
 * hollow is. Init has to come before the first cut, because it supplies the sand and the view.
 */
namespace Tumbrix.Minigames;

/// <summary>Turns what the fingers do into cuts in the sand: a disc where one lands, a rounded line where it moves.</summary>
public sealed class RuntimeCircleClipper : Component
{
    /// <summary>
    /// The layer that Poly puts itself on; the cuts count on finding a Poly on whatever they hit.
    /// </summary>
    private const int SandOnly = 1 << LayerNumber.Grass;

    /// <summary>Square metres: a cut that takes less from a piece throws no crumbs.</summary>
    private const float SmallestCut = 0.005f;

    public float Diameter = 1.2f;

    /// <summary>Metres that a finger moves before it cuts again.</summary>
    public float TouchMoveDistance = 0.1f;

    /// <summary>Crumbs fly only this far from the last ones, unless those are so many seconds old.</summary>
    public float DistanceBetweenFX = 0.1f,
        TimeToIgnoreDistanceBetweenFx = 0.35f;

    private readonly List<Hit2D> m_Hits = [];
    private readonly List<Collider2D> m_InBox = [];
    /// <summary>
    /// Where the last line took sand, as a share of the way from its start to its end.
    /// </summary>
    private readonly List<float> m_Factors = [];
    private readonly List<Graphic> m_Graphics = [];

    /// <summary>Where each finger cut last.</summary>
    private readonly Dictionary<int, Vector2> m_FromPos = [];
    private DiggableSand m_Sand = null!;
    private SandView m_View = null!;
    private SandCrumbs m_Crumbs = null!;
    private Node m_Ring = null!;
    /// <summary>
    /// Infinitely far away, so that the first crumbs are not held back by DistanceBetweenFX.
    /// </summary>
    private Vector2 m_LastFxPos = new(float.PositiveInfinity);
    private double m_LastFxTime;

    public float Radius => Diameter / 2;

    public void Init(DiggableSand sand, SandView view)
    {
        m_Sand = sand;
        m_View = view;
        // Raised from within DropCrumbs, so Crumble runs in the middle of a cut, before the view
        // hears of the cut itself.
        sand.Crumbled += Crumble;
    }

    /// <summary>Gives the square metres of sand that it took.</summary>
    public float CutRoundedLine(Vector2 from, Vector2 to, float radius, bool playFxAlongTheLine)
    {
        // The hits are collected before anything is cut, so the pieces that CutHole adds are not
        // cut a second time.
        Physics2D.Sweep(from, to, radius, SandOnly, m_Hits);
        var cutter = CapsuleOf(from, to, radius);
        float cutArea = 0;
        m_Factors.Clear();
        foreach (var hit in m_Hits)
        {
            float area = m_Sand.CutHole(hit.Collider.Get<Poly>()!, cutter);
            // What is skipped here is missing from the returned area too, though the sand is gone.
            if (area <= SmallestCut)
                continue;
            cutArea += area;
            // The hit projected onto the line: from (0, 0) to (2, 0), a hit at (0.5, 0.3) gives
            // 0.25. A disc has no length to divide by, so it takes 0.
            m_Factors.Add(from == to ? 0 : Vector2.Dot(hit.Point - from, to - from) / Vector2.DistanceSquared(from, to));
        }
        // Only after the loop, since it destroys pieces that later hits may still refer to.
        m_Sand.DropCrumbs();
        m_View.HollowLine(from, to, radius);
        if (playFxAlongTheLine)
            ThrowCrumbs(from, to, radius);
        return cutArea;
    }

    public void CutBoxHoleAt(Vector2 centre, Vector2 size, float angle)
    {
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(angle));
        Vector2[] corners = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];
        // A size of (2, 1) puts the first corner at (1, 0.5) from the centre before the turn. The
        // corners run counter-clockwise, as the paths of the pieces do.
        var cutter = Array.ConvertAll(corners, corner => m_Sand.ToClipping(centre + Vector2.Transform(corner * size / 2, turn)));
        Physics2D.InBox(centre, size, angle, SandOnly, m_InBox);
        foreach (var collider in m_InBox)
            m_Sand.CutHole(collider.Get<Poly>()!, cutter);
        m_Sand.DropCrumbs();
        m_View.HollowBox(centre, size, angle);
    }

    protected override void Build(Builder b) => b.Use(out m_Crumbs).Child(out m_Ring, ring => ring.Inactive().Use<DigRing>(r => r.Radius = Radius));

    protected override void OnDisable() => m_Ring.Active = false;

    protected override void OnUpdate()
    {
        // Fingers are forgotten here, together, once the last one is up.
        if (Input.TouchCount == 0)
            m_FromPos.Clear();
        m_Ring.Active = m_FromPos.Count > 0 && Time.Scale > 0;
        for (int i = 0; i < Input.TouchCount; i++)
            Follow(Input.Touch(i));
    }

    private void Follow(Touch touch)
    {
        var ray = Camera.Main!.Ray(touch.Position);
        if (!ray.Meets(new Plane(-Vector3.UnitZ, m_Sand.Origin.Z), out float distance))
            return;
        var place = ray.At(distance).AsVector2();
        // One unit nearer to the camera than the sand, so that the ring is not buried in it.
        m_Ring.Position = ray.At(distance - 1);
        if (touch.Phase == TouchPhase.Began && !IsOverButton(touch.Position))
            m_FromPos[touch.Id] = place;
        // A finger on a button digs nothing, nor one that was down before the level began.
        if (!m_FromPos.TryGetValue(touch.Id, out var from))
            return;
        // Something over the level asks the player, or he comes back to it with this touch.
        if (Time.Scale == 0)
        {
            // Keeps up with the finger, or the first cut after the pause would run all the way
            // from the old place.
            m_FromPos[touch.Id] = place;
            return;
        }
        // A touch that has just begun passes with both ends equal and cuts a disc. Otherwise the
        // distance counts from the last cut, so three moves of 0.04 one way cut at the third.
        if (touch.Phase != TouchPhase.Began && (touch.Phase != TouchPhase.Moved || Vector2.Distance(from, place) <= TouchMoveDistance))
            return;
        CutRoundedLine(from, place, Radius, playFxAlongTheLine: true);
        m_FromPos[touch.Id] = place;
    }

    private bool IsOverButton(Vector2 point)
    {
        m_Graphics.Clear();
        return Ui.Hits(point, m_Graphics) is [var top, ..] && top.Above<Button>() is not null;
    }

    /// <summary>
    /// Walks counter-clockwise: half the corners go round the start, the other half round the end,
    /// beginning at a right angle to the line. A radius of 0.6 gives 8 corners to a half. With both
    /// ends equal the halves close to a circle.
    /// </summary>
    private IntPoint[] CapsuleOf(Vector2 from, Vector2 to, float radius)
    {
        int half = (int)(radius * 4 / 0.6f) + 4;
        float start = MathF.Atan2(to.Y - from.Y, to.X - from.X) + MathF.PI / 2;
        var outline = new IntPoint[2 * half];
        for (int i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(start + i * MathF.PI / half);
            outline[i] = m_Sand.ToClipping((i < half ? from : to) + radius * new Vector2(cos, sin));
        }
        return outline;
    }

    private void ThrowCrumbs(Vector2 from, Vector2 to, float radius)
    {
        // The spacing below compares with the last throw only, so the places have to come in order
        // along the line.
        m_Factors.Sort();
        foreach (float factor in m_Factors)
        {
            var place = Num.Lerp(from, to, factor);
            if (Time.Now - m_LastFxTime < TimeToIgnoreDistanceBetweenFx && Vector2.Distance(place, m_LastFxPos) < DistanceBetweenFX)
                continue;
            m_LastFxPos = place;
            m_LastFxTime = Time.Now;
            m_Crumbs.Throw(place, radius, Num.Unit(to - from));
            Sound.Post("dig", this);
        }
    }

    private void Crumble(Vector2 place)
    {
        // The island may lie outside the cut that freed it, so the map needs a hollow of its own
        // here.
        m_View.HollowLine(place, place, 0.4f);
        m_Crumbs.Throw(place, 0.2f, default);
        Sound.Post("digCrumble", this);
    }
}
