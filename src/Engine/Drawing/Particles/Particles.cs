/*
 * Simulates and draws the particles of one effect. Play and Emit lead to Start, which enters the
 * object in the static list s_Running. RunAll steps the entries that are on, and drops one,
 * raising Stopped, once it is off or has neither a play nor living particles. A step moves the old
 * particles and then adds new ones through Make, which keeps the living packed at the front of
 * m_Items. Gather turns them into copies in the draw list, unless Start found a Canvas above and
 * left the drawing to a ParticleGraphic. Child effects become child Particles, which follow Play,
 * Stop and Clear by default.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Many small things with a short life, as an <see cref="Engine.Effect"/> describes them.</summary>
public sealed class Particles : Visual
{
    /// <summary>
    /// Holds those that play or still have living particles; m_IsRunning keeps one from being added
    /// twice.
    /// </summary>
    private static readonly List<Particles> s_Running = [];

    // Their own luck: what is only seen must not change what a seed gives the game.
    private static Rng s_Rng = new(1);
    private static readonly ShaderValue s_Color = new("_Color"),
        s_TeamColor = new("_TeamColor");

    private readonly List<Particles> m_Children = [];
    private Particle[] m_Items = [];
    private ParticleGraphic? m_OnCanvas;
    /// <summary>
    /// m_Clock is the time into the current round and negative during the delay; m_Due carries the
    /// fraction of a particle that the rate still owes.
    /// </summary>
    private float m_Clock,
        m_Due;
    /// <summary>
    /// The first m_Count entries of m_Items are alive, and m_Bursts is the index of the next burst
    /// of this round.
    /// </summary>
    private int m_Count,
        m_Bursts;
    private bool m_IsRunning,
        m_HasStopped = true;

    /// <summary>A file under content.</summary>
    public string File = "";

    public Effect Effect = null!;

    /// <summary>The effect's own, if nobody sets another.</summary>
    public Sprite? Picture
    {
        get => field ?? Effect.Picture;
        set
        {
            // Empties Slots, so that the next Gather or Prepare builds them with the new picture.
            field = value;
            Slots = [];
        }
    }

    /// <summary>Off: particles come only from <see cref="Emit(int)"/>.</summary>
    public bool Emits = true;

    /// <summary>Times the effect's own rate.</summary>
    public float RateScale = 1;

    /// <summary>The last one of a play is gone.</summary>
    public event Action? Stopped;

    /// <summary>One met the ground, there.</summary>
    public event Action<Vector3>? Collided;

    /// <summary>From Play to Stop, or until a play that doesn't loop has run out.</summary>
    public bool IsPlaying { get; private set; }

    public int Count => m_Count;

    /// <summary>The living ones; the newest are last. Places are in the world, or in the node's own space if the effect moves along.</summary>
    public Span<Particle> Items => m_Items.AsSpan(0, m_Count);

    /// <summary>
    /// On a canvas, places are in the node's own space whatever the effect says.
    /// </summary>
    private bool IsLocal => Effect.MovesAlong || m_OnCanvas is not null;

    protected internal override void Build(Builder b)
    {
        // An effect that was set beforehand wins over File. If the file gives nothing, Max = 0
        // makes Make refuse, so the object stays usable and empty.
        Effect ??= Content.Get<Effect>(File) ?? new Effect { Max = 0 };
        foreach (var child in Effect.Children)
        {
            b.Particles(out var part, p => p.Effect = child);
            m_Children.Add(part);
        }
    }

    /// <summary>Takes the room that its first particles would take.</summary>
    public void Prepare()
    {
        if (m_Items.Length == 0)
            Grow();
        if (Slots.Length == 0)
            MakeSlots();
        foreach (var child in m_Children)
            child.Prepare();
    }

    /// <summary>
    /// Doubles the room between 16 and Effect.Max: with a Max of 40 it goes 16, 32, 40. The inner
    /// Math.Max keeps Clamp from throwing when Max is below 16; the limit itself is held by Make,
    /// not by the array's length.
    /// </summary>
    private void Grow() => Array.Resize(ref m_Items, Math.Clamp(m_Count * 2, 16, Math.Max(16, Effect.Max)));

    // Play

    public void Play(bool children = true)
    {
        // A second Play during a play leaves its clock and bursts alone. After a Stop it begins a
        // new round, while older particles live on.
        if (!IsPlaying)
        {
            IsPlaying = true;
            m_Clock = -Effect.Delay;
            m_Due = 0;
            m_Bursts = 0;
        }
        Start();
        if (children)
            foreach (var child in m_Children)
                child.Play();
    }

    /// <summary>No new ones come; the living ones finish.</summary>
    public void Stop(bool children = true)
    {
        IsPlaying = false;
        if (children)
            foreach (var child in m_Children)
                child.Stop();
    }

    /// <summary>Takes all away at once, and stops.</summary>
    public void Clear(bool children = true)
    {
        IsPlaying = false;
        m_Count = 0;
        if (children)
            foreach (var child in m_Children)
                child.Clear();
    }

    /// <summary>Also while stopped. Gives how many there was room for.</summary>
    public int Emit(int count)
    {
        int before = m_Count;
        // Ends at the first refusal, when the effect is full.
        for (int i = 0; i < count && Make(); i++) { }
        return m_Count - before;
    }

    /// <summary>One from a place of its own, with a velocity of its own.</summary>
    public int Emit(Vector3 place, Vector3 velocity)
    {
        if (!Make())
            return 0;
        // Taken only after Make, because Grow may have replaced the array. Place and velocity are
        // in the same space as Items; life and seed stay as Make drew them.
        ref var p = ref m_Items[m_Count - 1];
        p.Position = place;
        p.Velocity = velocity;
        return 1;
    }

    // Life

    protected override void OnEnable()
    {
        base.OnEnable();
        // Children are left out, as the OnEnable of each follows its own effect's AutoPlay.
        if (Effect.AutoPlay)
            Play(children: false);
        // A Play or Emit from while this was off left a play or particles behind, but RunAll may
        // have dropped the object from the list since.
        if (m_Count > 0 || IsPlaying)
            Start();
    }

    /// <summary>
    /// Only empties the state; if it was running, the next RunAll finds it off, takes it from the
    /// list and raises Stopped.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        m_Count = 0;
        IsPlaying = false;
    }

    private void Start()
    {
        m_HasStopped = false;
        if (m_IsRunning)
            return;
        m_IsRunning = true;
        // Kept once made, so a later start doesn't add a second graphic.
        if (m_OnCanvas is null && Above<Canvas>() is not null)
            m_OnCanvas = ParticleGraphic.AddTo(Node, this);
        s_Running.Add(this);
    }

    /// <summary>In phase 6, after what moves their nodes.</summary>
    internal static void RunAll()
    {
        // Goes by index, because a handler may start others: they are appended during the loop and
        // still get their turn in it.
        for (int i = 0; i < s_Running.Count; i++)
        {
            var one = s_Running[i];
            if (one.IsOn)
                one.Advance(one.Effect.OnRealTime ? Time.RealDelta : Time.Delta);
            // Also after the step that took the last particle, so that the graphic hears of the
            // empty state.
            one.m_OnCanvas?.Touch();
            if (one.IsOn && (one.IsPlaying || one.m_Count > 0))
                continue;
            s_Running.RemoveAt(i--);
            one.m_IsRunning = false;
            if (one.m_HasStopped)
                continue;
            // The list and the flags are settled before the handlers run, so one that calls Play
            // puts the object back into the list.
            one.m_HasStopped = true;
            try
            {
                one.Stopped?.Invoke();
            }
            catch (Exception e)
            {
                Log.Exception(e, one);
            }
        }
    }

    private void Advance(float dt)
    {
        // Old particles move first, so that new ones aren't aged by the step that made them.
        Move(dt);
        if (!IsPlaying)
            return;
        m_Clock += dt;
        if (m_Clock < 0)
            return;
        if (Emits)
        {
            // Bursts have to be in order of At, since the loop halts at the first that isn't due.
            // The small tolerance keeps rounding in the summed clock from putting one off to the
            // next step.
            while (m_Bursts < Effect.Bursts.Count && Effect.Bursts[m_Bursts].At <= m_Clock + 1e-4f)
                Emit(Effect.Bursts[m_Bursts++].Count);
            // Only time after the delay counts: a clock of -0.1 and a step of 0.25 give 0.15. At a
            // rate of 50, a step of 0.03 owes 1.5: one comes now and 0.5 is carried, so the next
            // such step makes two. What finds no room isn't owed later.
            m_Due += MathF.Min(dt, m_Clock) * Effect.Rate * RateScale;
            int due = (int)m_Due;
            m_Due -= due;
            Emit(due);
        }
        if (m_Clock < Effect.Duration)
            return;
        if (Effect.Loop)
        {
            // Keeps the overshoot, so that rounds don't drift: 2.1 with a duration of 2 goes on at
            // 0.1. A duration of 0 would make % give NaN, so there the clock just returns to 0.
            m_Clock = Effect.Duration <= 0 ? 0 : m_Clock % Effect.Duration;
            m_Bursts = 0;
        }
        else if (m_Count == 0 || !HasMoreToCome())
            IsPlaying = false;
    }

    /// <summary>
    /// Lets a play that doesn't loop outlast its duration for bursts still ahead, as long as
    /// particles are alive.
    /// </summary>
    private bool HasMoreToCome() => m_Bursts < Effect.Bursts.Count && Emits;

    private void Move(float dt)
    {
        var fall = new Vector3(0, -Effect.Gravity * dt, 0);
        // Not below 0, or a long step would turn the velocity round: a drag of 2 keeps 0.8 in a
        // step of 0.1, but would give -0.2 in one of 0.6.
        float keep = MathF.Max(0, 1 - Effect.Drag * dt);
        int alive = 0;
        for (int i = 0; i < m_Count; i++)
        {
            ref var p = ref m_Items[i];
            p.TimeLeft -= dt;
            if (p.TimeLeft <= 0)
                continue;
            p.Velocity = (p.Velocity + fall) * keep;
            p.Position += p.Velocity * dt;
            // Only while falling, so a particle already on its way up isn't turned again. Bounce
            // scales the whole velocity, sideways too: (2, -4, 0) with 0.5 becomes (1, 2, 0).
            // Ground is a height in the space of Items, so for local particles it goes with the
            // node.
            if (Effect.Bounce > 0 && p.Position.Y < Effect.Ground && p.Velocity.Y < 0)
            {
                p.Position.Y = Effect.Ground;
                p.Velocity = p.Velocity with { Y = -p.Velocity.Y } * Effect.Bounce;
                Collided?.Invoke(IsLocal ? Node.ToWorld(p.Position) : p.Position);
            }
            // Closes the gaps in place and keeps the order, which is what holds the newest last in
            // Items.
            if (alive != i)
                m_Items[alive] = p;
            alive++;
        }
        m_Count = alive;
    }

    private bool Make()
    {
        if (m_Count >= Effect.Max)
            return false;
        if (m_Count == m_Items.Length)
            Grow();
        // Has to come before Origin and IsLocal: the first start may find a canvas, and that
        // decides the space of the new particle and how a ring stands.
        Start();
        var (from, way) = Origin();
        var velocity = way * Effect.Speed.At(0, s_Rng.NextFloat());
        float life = Effect.Life.At(0, s_Rng.NextFloat());
        // In the world, a place takes the node's whole transform but a velocity only its rotation,
        // so a scaled node doesn't throw particles faster.
        var world = Node.World;
        m_Items[m_Count++] = new Particle
        {
            Position = IsLocal ? from : Vector3.Transform(from, world),
            Velocity = IsLocal ? velocity : Vector3.Transform(velocity, Node.WorldRotation),
            Life = life,
            TimeLeft = life,
            Seed = (uint)s_Rng.NextInt(0, int.MaxValue),
        };
        return true;
    }

    /// <summary>A place of the effect's shape and the way that leads out of it.</summary>
    private (Vector3 From, Vector3 Way) Origin()
    {
        var disc = s_Rng.NextInDisc();
        switch (Effect.Shape)
        {
            case EmitShape.Cone:
                // The tilt grows with the distance from the middle: with an angle of 30, a place
                // halfway out leans by 15 degrees and one at the centre goes straight up. The
                // centre has no side to lean to, and normalizing it would give NaN, hence UnitX.
                var (sin, cos) = MathF.SinCos(Effect.Angle * MathF.PI / 180 * disc.Length());
                var side = disc == default ? Vector2.UnitX : Vector2.Normalize(disc);
                return (new Vector3(disc.X, 0, disc.Y) * Effect.Radius, new(side.X * sin, cos, side.Y * sin));
            case EmitShape.Ball:
                // An even y and an even turn spread the directions evenly over the sphere. The
                // cube root does the same for the depth, or places would crowd at the centre:
                // 0.125 lands at half the radius.
                float y = s_Rng.NextFloat(-1, 1),
                    turn = s_Rng.NextFloat(0, MathF.Tau),
                    flat = MathF.Sqrt(1 - y * y);
                var way = new Vector3(flat * MathF.Cos(turn), y, flat * MathF.Sin(turn));
                return (way * (Effect.Radius * MathF.Cbrt(s_Rng.NextFloat())), way);
            case EmitShape.Ring:
                float at = s_Rng.NextFloat(0, MathF.Tau);
                // A ring lies on the ground, and on a canvas it stands upright.
                var rim = m_OnCanvas is null ? new Vector3(MathF.Cos(at), 0, MathF.Sin(at)) : new Vector3(MathF.Cos(at), MathF.Sin(at), 0);
                return (rim * Effect.Radius, rim);
            case EmitShape.Box:
                return (new Vector3(s_Rng.NextFloat(-1), s_Rng.NextFloat(-1), s_Rng.NextFloat(-1)) * Effect.Box, Vector3.UnitY);
            default:
                return (default, Vector3.UnitY);
        }
    }

    // Look

    internal float SizeOf(in Particle p) => Effect.Size.At(0, p.Luck(1)) * Effect.Growth.At(p.Age, p.Luck(2));

    /// <summary>
    /// The numbers 1 to 9 given to Luck each belong to one trait, from size to tumbling axis; a new
    /// trait needs a number of its own to vary apart from them.
    /// </summary>
    internal Rgba ColorOf(in Particle p)
    {
        // Luck has to stay below 1 for the index to fit: 0.7 with three colours gives 2, the last.
        var colour = Effect.Colors.Count == 0 ? Rgba.White : Effect.Colors[(int)(p.Luck(3) * Effect.Colors.Count)];
        return colour.WithAlpha(colour.A * Effect.Alpha.At(p.Age, p.Luck(4)));
    }

    /// <summary>Degrees.</summary>
    internal float TurnOf(in Particle p) => (Effect.Tumbles ? p.Luck(5) * 360 : 0) + Effect.Spin.At(0, p.Luck(6)) * (p.Life - p.TimeLeft);

    internal override void Gather(DrawList list)
    {
        if (m_Count == 0 || m_OnCanvas is not null || (list.Layers & 1 << Node.Layer) == 0 || list.IsForShadows)
            return;
        // If the model isn't found, Slots stays empty and the next Gather looks again.
        if (Slots.Length == 0 && !MakeSlots())
            return;
        var own = Node.DrawnWorld;
        // Particles in the world don't pass through the node's matrix, so its scale is brought in
        // by hand.
        float scale = IsLocal ? 1 : Node.ScaleInWorld.X;
        var picture = Picture ?? SpriteRenderer.Plain;
        bool isModel = Effect.Model.Length > 0,
            faces = !isModel || Effect.FacesCamera;
        foreach (ref readonly var p in Items)
        {
            var colour = ColorOf(p);
            float size = SizeOf(p) * scale;
            // What is solid can't fade: it shrinks.
            if (isModel)
                size *= colour.A;
            if (size <= 0 || colour.A <= 0 || !list.View.Sees(IsLocal ? Vector3.Transform(p.Position, own) : p.Position, size * 2))
                continue;
            var place = faces ? Towards(list, TurnOf(p)) : Tumbled(p);
            // The size of a picture is its height, whatever its pixels say.
            var scales = Effect.Proportions * (isModel ? size : size * picture.PixelsPerUnit / picture.Size.Y);
            // The rows are the particle's axes, so this scales along them whatever the turn. A
            // picture 64 pixels high at 100 a unit has a mesh 0.64 high; size 2 gives a scale of
            // 3.125 and so a height of 2.
            place.X *= scales.X;
            place.Y *= scales.Y;
            place.Z *= scales.Z;
            place.Translation = p.Position;
            if (IsLocal)
                place *= own;
            bool isFar = list.SizeOf(place.Translation, size) < Quality.Current.CoarseCrowdBelow;
            foreach (var slot in Slots)
            {
                slot.IsFar = isFar;
                if (!isModel)
                    AddCopy(list, slot, place, s_Color, Material.Numbers(colour));
                else
                    AddCopy(list, slot, place, s_TeamColor, Effect.Colors.Count == 0 ? default : Material.Numbers(colour.WithAlpha(1)));
            }
        }
    }

    private static Matrix4x4 Towards(DrawList list, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // At 0 degrees x is the camera's right and y its up; at 90 x points up and y left, so a
        // growing angle turns the picture anticlockwise.
        Vector3 x = list.Right * cos + list.Up * sin,
            y = list.Up * cos - list.Right * sin,
            z = Vector3.Cross(x, y);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }

    private Matrix4x4 Tumbled(in Particle p)
    {
        // With Luck from 0 upwards, the added 0.1 keeps the axis from being zero, which can't be
        // normalized.
        var axis = Effect.Tumbles ? Vector3.Normalize(new(p.Luck(7) - 0.5f, p.Luck(8) + 0.1f, p.Luck(9) - 0.5f)) : Vector3.UnitY;
        return Matrix4x4.CreateFromAxisAngle(axis, TurnOf(p) * MathF.PI / 180);
    }

    private bool MakeSlots()
    {
        if (Effect.Model.Length == 0)
            Slots = [SpriteRenderer.SlotFor(Picture ?? SpriteRenderer.Plain)];
        else if (ModelAsset.Find(Effect.Model) is { } model)
            Slots =
            [
                .. model.File.Meshes.Select((m, i) => new Slot(model.Meshes[i], Material.Standard(m.SeeThrough)) { Coarse = model.CoarseTwin(i) }),
            ];
        return Slots.Length > 0;
    }

    internal static new void Reset()
    {
        s_Running.Clear();
        // The same seed again, so that the draws repeat after a reset.
        s_Rng = new(1);
    }
}

public sealed partial class Builder
{
    public Builder Particles(
        out Particles particles,
        string file,
        Action<Particles>? values = null,
        [CallerArgumentExpression(nameof(particles))] string name = ""
    ) => AddChild(out particles, name, p =>
        {
            // Set first, so that values may still change it.
            p.File = file;
            values?.Invoke(p);
        });

    /// <summary>
    /// The empty name is given outright, or the compiler would fill in the text of the discarded
    /// argument.
    /// </summary>
    public Builder Particles(string file, Action<Particles>? values = null) => Particles(out _, file, values, "");

    internal Builder Particles(out Particles particles, Action<Particles> values) => AddChild(out particles, "", values);
}
