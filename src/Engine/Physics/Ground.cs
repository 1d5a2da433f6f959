/*
 * Carries the ground bodies through one step: takes the places they want, pushes them out of
 * shapes and each other, hands the results back and tells triggers who newly touched. Step does
 * this in a fixed order over static arrays, in which one index stands for one body until the next
 * step. Begin fills and sorts them, FindMeetings and FindPairs collect who may touch, and the
 * passes change only s_At. LookForJumps belongs before anything moves in a step and EndStep after
 * it, since fixed bodies tell a jump from a movement by them.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tumbrix.Engine;

/// <summary>
/// Moves all ground bodies a step on. Whoever could meet is found once, then overlaps are pushed apart in several passes.
/// The bodies stand in rows ordered by z, since a crowd stretches along the arena: partners are neighbours in these rows.
/// </summary>
internal static class Ground
{
    /// <summary>Bodies this much nearer than touching, in parts of their radius, are watched: a pass may push them together.</summary>
    private const float Slack = 0.2f;

    /// <summary>How far a body may go at once, in parts of its radius, without its middle getting behind a side.</summary>
    private const float Stride = 0.9f;

    /// <summary>So many rows are compared at once.</summary>
    private static int Lanes => Vector128<float>.Count;

    /// <summary>
    /// A and B are rows, A the earlier one. Reach is the sum of their radii, ShareA the part of a
    /// push that A takes. Side, unless default, points from A to B.
    /// </summary>
    private record struct Pair(int A, int B, float Reach, float ShareA, Vector2 Side);

    /// <summary>Next leads to the body's next meeting, -1 ends.</summary>
    private record struct Meeting(int Body, GroundShape Shape, bool Pushes, int Next);

    /// <summary>A shape that pushes, and the rows among which its meetings are.</summary>
    private record struct Pusher(GroundShape Shape, int First, int Last);

    /// <summary>
    /// Key joins the numbers of both, so that the same two are found again in the next step,
    /// whatever their rows.
    /// </summary>
    private record struct Touch(ulong Key, Component A, Component B);

    /// <summary>
    /// Begin writes the order of the rows back into it, so that the next step starts nearly sorted.
    /// </summary>
    private static readonly List<GroundBody> s_Bodies = [];
    private static readonly List<GroundShape> s_Shapes = [];
    private static readonly List<Pair> s_Pairs = [];
    /// <summary>
    /// Rows of two bodies near each other of which at least one is not solid and at least one
    /// listens.
    /// </summary>
    private static readonly List<(int A, int B)> s_Reports = [];
    private static readonly List<Meeting> s_Meetings = [];
    private static readonly List<Pusher> s_Pushers = [];
    /// <summary>
    /// The touches of this step and of the one before. Report swaps the lists instead of making new
    /// ones.
    /// </summary>
    private static List<Touch> s_Touches = [],
        s_Before = [];
    private static readonly List<Touch> s_Entered = [];
    private static readonly Comparison<Touch> s_ByAge = (a, b) => a.Key.CompareTo(b.Key);
    private static int s_Numbers,
        s_Count;
    private static float s_WidestRadius;

    // A row for each value, in order of z.
    private static GroundBody[] s_Row = [];
    private static Vector3[] s_Target = [];
    /// <summary>
    /// Places on the ground, with the world's z as Y: at the start of the step, now, and before the
    /// passes pushed.
    /// </summary>
    private static Vector2[] s_From = [],
        s_At = [],
        s_Free = [];
    /// <summary>
    /// s_Low and s_High bound a body's way along z, s_Middle and s_Half along x, with radius and
    /// slack included.
    /// </summary>
    private static float[] s_Low = [],
        s_High = [],
        s_Middle = [],
        s_Half = [],
        s_Radius = [],
        s_Height = [];
    /// <summary>
    /// Into how many pieces a body's way is cut, and the index of its first meeting in s_Meetings,
    /// or -1.
    /// </summary>
    private static int[] s_Pieces = [],
        s_FirstMeeting = [];

    public static IReadOnlyList<GroundShape> Shapes => s_Shapes;

    public static int NextNumber() => s_Numbers++;

    public static void Add(GroundBody body)
    {
        // A body switched off and on again between two steps is still in s_Bodies, and would
        // otherwise stand there twice.
        if (body.IsInRow)
            return;
        body.IsInRow = true;
        s_Bodies.Add(body);
    }

    public static void Add(GroundShape shape) => s_Shapes.Add(shape);

    /// <summary>It stays in its row until the next step, since a whole wave may end at once.</summary>
    public static void Remove(GroundBody body) => Forget(body);

    public static void Remove(GroundShape shape)
    {
        s_Shapes.Remove(shape);
        Forget(shape);
    }

    public static void LookForJumps()
    {
        foreach (var body in s_Bodies)
            body.LookForJump();
        foreach (var shape in s_Shapes)
            shape.LookForJump();
    }

    public static void EndStep()
    {
        foreach (var body in s_Bodies)
            body.EndStep();
        foreach (var shape in s_Shapes)
            shape.EndStep();
    }

    public static void Reset()
    {
        s_Bodies.Clear();
        s_Shapes.Clear();
        s_Touches.Clear();
        // Otherwise the rows would keep the old bodies in memory.
        Array.Clear(s_Row);
    }

    /// <summary>
    /// The time must be above 0, since pushed bodies divide by it to get their resistance.
    /// </summary>
    public static void Step(float time)
    {
        foreach (var shape in s_Shapes)
            shape.Begin();
        Begin(time);
        FindMeetings();
        MoveFast();
        // Must follow MoveFast, because pairs are chosen by the places in s_At.
        FindPairs();
        for (int pass = 0; pass < Quality.SolverIterations; pass++)
        {
            PushPairs(isBackwards: pass % 2 == 1);
            // Shapes come after bodies in each pass, so that a crowd's push into a wall is undone
            // before the pass ends.
            PushFromShapes();
        }
        End(time);
        Report();
    }

    // Where everybody wants to go

    private static void Begin(float time)
    {
        int countBefore = s_Count;
        s_Count = 0;
        s_WidestRadius = 0;
        // Behind the last body there must be room for Lanes more rows, which end the search in
        // FindPairs. Ten bodies need 14 rows, and Grow then makes 28.
        if (s_Row.Length < s_Bodies.Count + Lanes)
            Grow((s_Bodies.Count + Lanes) * 2);
        foreach (var body in CollectionsMarshal.AsSpan(s_Bodies))
        {
            if (!body.IsOn)
            {
                // This is where a body that was switched off leaves the list. From now on Add
                // takes it in again.
                body.IsInRow = false;
                continue;
            }
            var to = body.Begin(time);
            // The lowest z on its way, with slack: radius 0.5 and a way from z 3 to z 2 give 2 -
            // 0.6 = 1.4.
            float radius = body.Radius * MathF.Abs(body.WorldScale.X),
                low = MathF.Min(body.At.Z, to.Z) - radius * (1 + Slack);
            // Nearly in order since the last step, so this moves little.
            int at = s_Count++;
            for (; at > 0 && s_Low[at - 1] > low; at--)
            {
                // Only these four arrays are filled so far and have to move along. The others are
                // filled below, when the order is final.
                s_Low[at] = s_Low[at - 1];
                s_Row[at] = s_Row[at - 1];
                s_Target[at] = s_Target[at - 1];
                s_Radius[at] = s_Radius[at - 1];
            }
            s_WidestRadius = MathF.Max(s_WidestRadius, radius);
            s_Low[at] = low;
            s_Row[at] = body;
            s_Target[at] = to;
            s_Radius[at] = radius;
        }
        // A single body behind the end of the row would keep its whole level in memory.
        if (s_Count < countBefore)
            Array.Clear(s_Row, s_Count, countBefore - s_Count);
        // Cutting the tail loses nobody, since the loop below writes all s_Count rows into the
        // list.
        if (s_Count < s_Bodies.Count)
            CollectionsMarshal.SetCount(s_Bodies, s_Count);
        for (int i = 0; i < s_Count; i++)
        {
            var body = s_Bodies[i] = s_Row[i];
            Vector2 from = new(body.At.X, body.At.Z),
                to = new(s_Target[i].X, s_Target[i].Z);
            float radius = s_Radius[i] * (1 + Slack);
            s_From[i] = from;
            s_At[i] = s_Free[i] = to;
            s_High[i] = MathF.Max(from.Y, to.Y) + radius;
            s_Middle[i] = (from.X + to.X) / 2;
            // From x 2 to x 4 with radius 0.5, the middle is 3 and the half 1 + 0.6 = 1.6.
            s_Half[i] = MathF.Abs(from.X - to.X) / 2 + radius;
            s_Height[i] = s_Target[i].Y;
            s_Pieces[i] = 1;
            s_FirstMeeting[i] = -1;
        }
        // What is compared together with the last rows must not count.
        s_Low.AsSpan(s_Count, Lanes).Fill(float.PositiveInfinity);
        // PushFromShapes looks at two rows at once and may reach this one when the count is odd.
        // Without meetings it is not pushed.
        s_FirstMeeting[s_Count] = -1;
    }

    /// <summary>
    /// All row arrays have the same length, so a new one must be resized here, too.
    /// </summary>
    private static void Grow(int size)
    {
        Array.Resize(ref s_Row, size);
        Array.Resize(ref s_Target, size);
        Array.Resize(ref s_From, size);
        Array.Resize(ref s_At, size);
        Array.Resize(ref s_Free, size);
        Array.Resize(ref s_Low, size);
        Array.Resize(ref s_High, size);
        Array.Resize(ref s_Middle, size);
        Array.Resize(ref s_Half, size);
        Array.Resize(ref s_Radius, size);
        Array.Resize(ref s_Height, size);
        Array.Resize(ref s_Pieces, size);
        Array.Resize(ref s_FirstMeeting, size);
    }

    // Shapes

    private static void FindMeetings()
    {
        s_Meetings.Clear();
        s_Pushers.Clear();
        foreach (var shape in s_Shapes)
        {
            int first = -1,
                last = -1;
            ref readonly GroundShape.Outline from = ref shape.From,
                to = ref shape.To;
            // The sweep is the way of the shape's place plus the change of its Side times its
            // reach. It counts below as if the body had gone that much farther.
            float reach = MathF.Max(from.Reach, to.Reach),
                sweep = Vector2.Distance(from.At, to.At) + Vector2.Distance(from.Side, to.Side) * reach;
            if (reach <= 0)
                continue;
            var least = Vector2.Min(from.At, to.At) - new Vector2(reach);
            var most = Vector2.Max(from.At, to.At) + new Vector2(reach);
            // Rows are ordered by s_Low, so the first that begins behind the shape ends the
            // search. s_High has no order and can only skip a single row.
            for (int i = 0; i < s_Count && s_Low[i] < most.Y; i++)
            {
                if (s_High[i] < least.Y || s_Middle[i] + s_Half[i] < least.X || s_Middle[i] - s_Half[i] > most.X)
                    continue;
                // A body takes up the height from its place to twice its radius above it. Just
                // touching is no meeting: radius 0.5 at height 1 stays clear of a shape whose Low
                // is 2.
                if (s_Height[i] >= to.High || s_Height[i] + 2 * s_Radius[i] <= to.Low)
                    continue;
                var body = s_Row[i];
                bool pushes = shape.Solid && body.Solid;
                // Two solid ones matter unless the body is fixed, any others only if one of them
                // listens. So a meeting either pushes or reports.
                if (pushes ? body.Fixed : !shape.IsListening && !body.IsListening)
                    continue;
                if (body.Node == shape.Node || Physics.IsIgnored(body.Node.OwnLayer, shape.Node.OwnLayer))
                    continue;
                // The new meeting goes to the head of the body's list and leads on to the former
                // head.
                s_Meetings.Add(new(i, shape, pushes, s_FirstMeeting[i]));
                s_FirstMeeting[i] = s_Meetings.Count - 1;
                float way = Vector2.Distance(s_From[i], s_At[i]) + sweep,
                    stride = s_Radius[i] * Stride;
                // With radius 0.5 the stride is 0.45, and a way of 2 makes 5 pieces. The limit is
                // applied before the cast, so that a radius of 0, which gives infinity, ends at
                // 1000.
                if (way > stride)
                    s_Pieces[i] = Math.Max(s_Pieces[i], (int)MathF.Min(MathF.Ceiling(way / stride), 1000));
                if (!pushes)
                    continue;
                // Not every row from first to last meets the shape; Push looks that up.
                first = first < 0 ? i : first;
                last = i;
            }
            if (first >= 0)
                s_Pushers.Add(new(shape, first, last));
        }
    }

    /// <summary>Who is too fast for the passes goes piece by piece, so that no wall is jumped.</summary>
    private static void MoveFast()
    {
        for (int i = 0; i < s_Count; i++)
            if (s_Pieces[i] > 1)
                s_At[i] = Walk(i, s_At[i], s_Pieces[i]);
        // What walls did to the fast ones counts as their free way. End measures pushes from here.
        s_At.AsSpan(0, s_Count).CopyTo(s_Free);
    }

    private static Vector2 Walk(int i, Vector2 to, int pieces)
    {
        var meetings = CollectionsMarshal.AsSpan(s_Meetings);
        var at = s_From[i];
        var piece = (to - at) / pieces;
        // Starts at 1, so that the last piece is tested against the shape where it ends the step.
        // A push stays in the place, and the remaining pieces go on from there, along a wall
        // rather than into it.
        for (int k = 1; k <= pieces; k++)
        {
            at += piece;
            for (int m = s_FirstMeeting[i]; m >= 0; m = meetings[m].Next)
                if (meetings[m].Pushes)
                    at += meetings[m].Shape.Between((float)k / pieces).WayOut(at, s_Radius[i]);
        }
        return at;
    }

    /// <summary>Most of a crowd is far from any wall, and so is only looked at, two bodies at once.</summary>
    private static void PushFromShapes()
    {
        // One vector holds two rows, as x, z, x, z.
        var twos = MemoryMarshal.Cast<Vector2, Vector128<float>>(s_At);
        foreach (var (shape, first, last) in s_Pushers)
        {
            // The widest radius serves for all bodies, so this test may let through too many, but
            // WayOut decides.
            Vector2 at = shape.To.At,
                most = shape.To.Extent + new Vector2(s_WidestRadius);
            Vector128<float> middle = Vector128.Create(at.X, at.Y, at.X, at.Y),
                reach = Vector128.Create(most.X, most.Y, most.X, most.Y);
            // Rows 3 to 6 are covered by the twos 1 to 3, which are rows 2 to 7. The extra ones
            // have no pushing meeting with this shape and stay put.
            for (int two = first / 2; two <= last / 2; two++)
            {
                // One bit for each number, the lowest for the x of the first row. A body is near
                // only if both its x and its z are.
                uint isNear = Vector128.LessThan(Vector128.Abs(twos[two] - middle), reach).ExtractMostSignificantBits();
                if ((isNear & 0b0011) == 0b0011)
                    Push(shape, two * 2);
                if ((isNear & 0b1100) == 0b1100)
                    Push(shape, two * 2 + 1);
            }
        }
    }

    private static void Push(GroundShape shape, int body)
    {
        var meetings = CollectionsMarshal.AsSpan(s_Meetings);
        for (int m = s_FirstMeeting[body]; m >= 0; m = meetings[m].Next)
            if (meetings[m].Shape == shape && meetings[m].Pushes)
                s_At[body] += shape.To.WayOut(s_At[body], s_Radius[body]);
    }

    // Bodies

    private static void FindPairs()
    {
        s_Pairs.Clear();
        s_Reports.Clear();
        for (int i = 0; i < s_Count; i++)
        {
            Vector128<float> high = Vector128.Create(s_High[i]),
                middle = Vector128.Create(s_Middle[i]),
                half = Vector128.Create(s_Half[i]);
            // Rows before i have met it already. The infinite s_Low behind the last row ends the
            // loop, even when it strides past the end by some rows.
            for (int j = i + 1; s_Low[j] < s_High[i]; j += Lanes)
            {
                // The loop has compared only the first of these rows by z, so the others are
                // tested here. The lower end of i needs no test, as later rows do not begin before
                // it.
                var isNear =
                    Vector128.LessThan(Vector128.Create(s_Low, j), high)
                    & Vector128.LessThan(Vector128.Abs(Vector128.Create(s_Middle, j) - middle), Vector128.Create(s_Half, j) + half);
                // Takes the set bits from the lowest up, each time clearing the one just used:
                // 0b1010 gives j + 1, then j + 3.
                for (uint near = isNear.ExtractMostSignificantBits(); near != 0; near &= near - 1)
                    Pairing(i, j + BitOperations.TrailingZeroCount(near));
            }
        }
    }

    private static void Pairing(int a, int b)
    {
        float reach = s_Radius[a] + s_Radius[b];
        // Passes do not change heights, so two this far apart in height cannot meet in this step.
        if (MathF.Abs(s_Height[a] - s_Height[b]) >= reach)
            return;
        GroundBody one = s_Row[a],
            other = s_Row[b];
        if (Physics.IsIgnored(one.Node.OwnLayer, other.Node.OwnLayer))
            return;
        if (!one.Solid || !other.Solid)
        {
            if (one.IsListening || other.IsListening)
                s_Reports.Add((a, b));
            return;
        }
        if (one.Fixed && other.Fixed)
            return;
        // The part that a takes: with masses 1 and 3 it is 0.75 and the heavier one moves by 0.25.
        // A fixed one takes nothing.
        float share =
            one.Fixed ? 0
            : other.Fixed ? 1
            : other.Mass / (one.Mass + other.Mass);
        var side = Side(a, b, reach);
        float watched = reach * (1 + Slack);
        // With two radii of 0.5, those up to 1.2 apart are kept, and farther ones only if they ran
        // into each other on the way.
        if (side == default && Vector2.DistanceSquared(s_At[a], s_At[b]) > watched * watched)
            return;
        s_Pairs.Add(new(a, b, reach, share, side));
    }

    /// <summary>Where two would run through each other within the step: the direction in which they meet. Each must stay on its side.</summary>
    private static Vector2 Side(int a, int b, float reach)
    {
        // Seen from a, which is taken to stand still while b goes the whole way of both.
        Vector2 apart = s_From[b] - s_From[a],
            way = s_At[b] - s_At[a] - apart;
        float length = way.LengthSquared();
        // Two that start apart and move less than half their reach cannot get past each other's
        // middle, so the plain push still has the right direction.
        if (length < reach * reach / 4)
            return default;
        // The terms of length*t*t + 2*closing*t + gap = 0, whose smaller root is the time of the
        // first touch.
        float closing = Vector2.Dot(apart, way),
            gap = apart.LengthSquared() - reach * reach,
            root = closing * closing - length * gap;
        // They move apart or pass by without touching.
        if (closing >= 0 || root < 0)
            return default;
        // They overlap from the start, so the direction between them then is the one to keep.
        if (gap <= 0)
            return Num.Unit(apart);
        // For apart (3, 0), way (-4, 0) and reach 1, the root is 16 and the time 0.5. They are
        // then (1, 0) apart, which is the side. A time above 1 lies behind this step.
        float time = (-closing - MathF.Sqrt(root)) / length;
        return time <= 1 ? (apart + way * time) / reach : default;
    }

    private static void PushPairs(bool isBackwards)
    {
        var pairs = CollectionsMarshal.AsSpan(s_Pairs);
        var at = s_At;
        for (int i = 0; i < pairs.Length; i++)
        {
            // There and back, so that no direction is preferred.
            ref readonly var pair = ref pairs[isBackwards ? pairs.Length - 1 - i : i];
            var apart = at[pair.B] - at[pair.A];
            Vector2 push;
            // Measured along the side, not by distance: when b has got 1 behind a and the reach is
            // 1, the push is 2 and brings it back to its own side.
            if (pair.Side != default)
                push = pair.Side * MathF.Max(pair.Reach - Vector2.Dot(apart, pair.Side), 0);
            else
            {
                float square = apart.LengthSquared();
                if (square >= pair.Reach * pair.Reach)
                    continue;
                float distance = MathF.Sqrt(square);
                // The push is as long as the overlap: 0.8 apart with a reach of 1 gives 0.8 * 0.25
                // = 0.2. Almost on one spot there is no direction to divide out.
                push = distance > 1e-5f ? apart * (pair.Reach / distance - 1) : AnyWay(pair) * pair.Reach;
            }
            // Both shares add up to the whole push. It is written at once, so later pairs in the
            // same pass see the new places.
            at[pair.A] -= push * pair.ShareA;
            at[pair.B] += push * (1 - pair.ShareA);
        }
    }

    /// <summary>Two at the very same place part in a direction that depends on them alone, so that a battle can be repeated.</summary>
    private static Vector2 AnyWay(in Pair pair) =>
        Vector2.Normalize(new((pair.A * 7 + pair.B * 13) % 16 - 7.5f, (pair.A * 5 + pair.B * 11) % 16 - 7.5f));

    private static void End(float time)
    {
        for (int i = 0; i < s_Count; i++)
        {
            // A crowd that was put on one spot bursts apart, but not in an instant, and never through a wall.
            var way = s_At[i] - s_From[i];
            // At most the free way and one stride more: radius 0.5 and a free way of 0.1 allow
            // 0.55.
            float stride = s_Radius[i] * Stride,
                most = Vector2.Distance(s_Free[i], s_From[i]) + stride,
                length = way.Length();
            if (length > most)
                s_At[i] = s_From[i] + way * (most / length);
            // The passes may have carried it across a wall, so it walks the way again from its
            // start. A length of 1 with stride 0.45 takes at least 3 pieces.
            if (length > stride && s_FirstMeeting[i] >= 0)
                s_At[i] = Walk(i, s_At[i], Math.Max(s_Pieces[i], (int)(length / stride) + 1));
        }
        // Shortening a way may have left a body inside a shape.
        PushFromShapes();
        for (int i = 0; i < s_Count; i++)
        {
            // Both sides are squares, so a shift counts from a hundredth of the free way on. For
            // one that wanted to stand still, any shift counts.
            bool isPushed = Vector2.DistanceSquared(s_At[i], s_Free[i]) > 1e-4f * Vector2.DistanceSquared(s_Free[i], s_From[i]);
            s_Row[i].End(new(s_At[i].X, s_Height[i], s_At[i].Y), isPushed, time);
        }
    }

    // Who enters

    private static void Report()
    {
        (s_Before, s_Touches) = (s_Touches, s_Before);
        // After the swap this is the list from two steps ago, no longer needed.
        s_Touches.Clear();
        foreach (var (a, b) in s_Reports)
        {
            float reach = s_Radius[a] + s_Radius[b];
            // Two that ran through each other within the step are apart again at its end, but Side
            // still finds them.
            if (Vector2.DistanceSquared(s_At[a], s_At[b]) < reach * reach || Side(a, b, reach) != default)
                Add(s_Row[a], s_Row[a].Number, s_Row[b], s_Row[b].Number);
        }
        foreach (ref readonly var meeting in CollectionsMarshal.AsSpan(s_Meetings))
            if (!meeting.Pushes && HasTouched(meeting))
                Add(s_Row[meeting.Body], s_Row[meeting.Body].Number, meeting.Shape, meeting.Shape.Number);
        if (s_Touches.Count == 0)
            return;

        // Puts both lists in the same order, since s_Before was sorted a step ago and removals
        // keep its order.
        s_Touches.Sort(s_ByAge);
        int old = 0;
        foreach (var touch in s_Touches)
        {
            // Both lists are gone through once, side by side. With keys 3 and 7 before and 5 and 7
            // now, only 5 has entered.
            while (old < s_Before.Count && s_Before[old].Key < touch.Key)
                old++;
            if (old == s_Before.Count || s_Before[old].Key != touch.Key)
                s_Entered.Add(touch);
        }
        // Told only after the loop over s_Touches, because a trigger may switch a part off, and
        // Forget then takes entries out of that list.
        for (int i = 0; i < s_Entered.Count; i++)
        {
            var (_, a, b) = s_Entered[i];
            Tell(a, b);
            Tell(b, a);
        }
        s_Entered.Clear();

        // The smaller number goes into the upper half of the key, so 2 and 5 make the same key as
        // 5 and 2.
        static void Add(Component a, int numberA, Component b, int numberB) =>
            s_Touches.Add(numberA < numberB ? new((ulong)numberA << 32 | (uint)numberB, a, b) : new((ulong)numberB << 32 | (uint)numberA, b, a));
    }

    private static bool HasTouched(in Meeting meeting)
    {
        int i = meeting.Body,
            pieces = s_Pieces[i];
        // Looks at as many points of the way as FindMeetings found needed, body and shape each at
        // the same part of the step. With 4 pieces these are 0.25, 0.5, 0.75 and 1.
        for (int k = 1; k <= pieces; k++)
        {
            float part = (float)k / pieces;
            if (meeting.Shape.Between(part).WayOut(Vector2.Lerp(s_From[i], s_At[i], part), s_Radius[i]) != default)
                return true;
        }
        return false;
    }

    private static void Tell(Component who, Component other)
    {
        // An earlier call may have ended one of them.
        for (int i = 0; who.IsOn && other.IsOn && i < who.Node.Parts.Count; i++)
        {
            if (who.Node.Parts[i] is not ITrigger trigger)
                continue;
            // An error in one trigger must not keep the others from hearing, nor break off the
            // step.
            try
            {
                trigger.OnEnter(other);
            }
            catch (Exception e)
            {
                Log.Exception(e, who);
            }
        }
    }

    /// <summary>Who comes back has to enter again.</summary>
    private static void Forget(Component part)
    {
        // Goes backwards, since removing an entry moves up those behind it. What is left here is
        // what the next Report takes as already touching.
        for (int i = s_Touches.Count - 1; i >= 0; i--)
            if (s_Touches[i].A == part || s_Touches[i].B == part)
                s_Touches.RemoveAt(i);
    }
}
