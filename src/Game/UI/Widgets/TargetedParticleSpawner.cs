using System.Runtime.InteropServices;

namespace Tumbrix.UI;

/// <summary>
/// Lets small icons fly to a place on the screen, and tells when each has landed. Whoever waits for them is never left waiting: when this is
/// switched off, all that is still on its way counts as landed.
/// </summary>
public sealed class TargetedParticleSpawner : Component
{
    /// <summary>The frame of screens draws at 10,000.</summary>
    private const int OverScreens = 10_100;

    public Flight Flight = null!;

    /// <summary>They fly over everything else, if not told otherwise.</summary>
    public int Order = OverScreens;

    /// <summary>Where they go if nobody says otherwise.</summary>
    public Thing? Target;

    /// <summary>What flies, in place of the effect's picture.</summary>
    public Sprite? Picture
    {
        set => m_Particles.Picture = value;
    }

    private readonly List<Piece> m_InTheAir = [];
    private readonly List<Stream> m_Streams = [];
    private Particles m_Particles = null!;

    /// <summary>A landing may count in a fight, so the time in the air must not depend on the dice that all effects share.</summary>
    private readonly Rng m_Luck = new(1);

    protected override void Build(Builder b) => b.Canvas(c => c.Particles(out m_Particles, Flight.Effect, p => p.Emits = false), order: Order);

    protected override void OnUpdate()
    {
        float dt = m_Particles.Effect.OnRealTime ? Time.RealDelta : Time.Delta;
        for (int i = m_Streams.Count - 1; i >= 0 && i < m_Streams.Count; i--)
            if (m_Streams[i] is var stream && stream.Flow(dt))
                m_Streams.Remove(stream);
        for (int i = 0; i < m_InTheAir.Count; i++)
        {
            ref var piece = ref CollectionsMarshal.AsSpan(m_InTheAir)[i];
            piece.Left -= dt;
            if (piece.Left > 0)
                continue;
            var landed = piece.Landed;
            m_InTheAir.RemoveAt(i--);
            landed?.Invoke();
        }
    }

    protected override void OnLateUpdate()
    {
        foreach (ref var p in m_Particles.Items)
            Steer(ref p);
    }

    protected override void OnDisable() => Clear();

    /// <summary>Places are those of the interface: window pixels.</summary>
    public void EmitParticleAtPositionToTarget(Vector3 from, Vector3 to, int amount, Action? onParticleDead = null, Action? onAllParticlesDead = null)
    {
        var landed = onAllParticlesDead is null ? onParticleDead : Counting(amount, onParticleDead, onAllParticlesDead);
        for (int i = 0; i < amount; i++)
            Launch(from, to, landed);
        if (amount <= 0)
            onAllParticlesDead?.Invoke();
    }

    public void EmitParticleAtPosition(Vector3 from, int amount, Action? onParticleDead = null, Action? onAllParticlesDead = null) =>
        EmitParticleAtPositionToTarget(from, Target!.Rect.Center, amount, onParticleDead, onAllParticlesDead);

    /// <summary>An amount on its way, piece by piece. Each piece tells what it carries when it leaves and when it lands; the end comes after the last one.</summary>
    public void Send(Vector3 from, Vector3 to, int amount, Action<int>? onLeave = null, Action<int>? onLand = null, Action? onDone = null)
    {
        if (amount <= 0 || !ActiveInTree)
        {
            if (amount > 0)
            {
                onLeave?.Invoke(amount);
                onLand?.Invoke(amount);
            }
            onDone?.Invoke();
            return;
        }
        m_Streams.Add(new(this, from, to, amount, onLeave, onLand, onDone));
    }

    /// <summary>Everything lands at once.</summary>
    public void Clear()
    {
        // What had not set out yet leaves now, and lands with the others.
        DoAllDelayedCalls();
        m_Particles.Clear();
    }

    /// <summary>Counts everything as landed; what is seen flies on.</summary>
    public void DoAllDelayedCalls()
    {
        foreach (var stream in m_Streams.ToArray())
            stream.Flow(float.PositiveInfinity);
        m_Streams.Clear();
        var landing = m_InTheAir.ToArray();
        m_InTheAir.Clear();
        foreach (var piece in landing)
            piece.Landed?.Invoke();
    }

    private static Action Counting(int flying, Action? onEach, Action onLast) =>
        () =>
        {
            onEach?.Invoke();
            if (--flying == 0)
                onLast();
        };

    private void Launch(Vector3 from, Vector3 to, Action? landed)
    {
        float seconds = 0;
        if (m_Particles.Emit(1) == 1)
        {
            ref var p = ref m_Particles.Items[^1];
            float angle = ((p.Seed % 1000 / 1000f - 0.5f) * Flight.ShapeAngle + Flight.ShapeDirection) * MathF.PI / 180;
            p.Position = m_Particles.ToLocal(from);
            p.Velocity = new(MathF.Cos(angle), MathF.Sin(angle), 0);
            seconds = m_Particles.Effect.Life.At(0, m_Luck.NextFloat());
            if (Flight.LifetimeDependingOnDistance)
                seconds *= Vector3.Distance(p.Position, m_Particles.ToLocal(to));
            p.TimeLeft = p.Life = seconds;
            p.First = new(from, 0);
            p.Second = new(to, 0);
        }
        m_InTheAir.Add(new() { Left = seconds, Landed = landed });
    }

    /// <summary>From its age alone, so that a slow frame bends no path.</summary>
    private void Steer(ref Particle p)
    {
        var from = m_Particles.ToLocal(new(p.First.X, p.First.Y, p.First.Z));
        var to = m_Particles.ToLocal(new(p.Second.X, p.Second.Y, p.Second.Z));
        float luck = p.Seed % 100 / 100f,
            way = Vector3.Distance(from, to) * Flight.SpeedFactor.At(p.Age, luck) * p.Age;
        var free = from + (p.Velocity == default ? default : Vector3.Normalize(p.Velocity)) * way;
        p.Position = Vector3.Lerp(free, to, Num.Clamp01(Flight.AttractionCurve.At(p.Age, luck)));
    }

    private struct Piece
    {
        public float Left;
        public Action? Landed;
    }

    /// <summary>What has not set out yet, and what is still in the air.</summary>
    private sealed class Stream(
        TargetedParticleSpawner spawner,
        Vector3 from,
        Vector3 to,
        int amount,
        Action<int>? onLeave,
        Action<int>? onLand,
        Action? onDone
    )
    {
        private readonly int m_AmountPerPiece = spawner.Flight.AmountPerPiece(amount);
        private int m_Waiting = amount,
            m_Flying;
        private float m_ToNext;

        /// <summary>True when the last piece has left.</summary>
        public bool Flow(float dt)
        {
            for (m_ToNext -= dt; m_ToNext <= 0 && m_Waiting > 0; m_ToNext += spawner.Flight.Gap)
            {
                int carried = Math.Min(m_Waiting, m_AmountPerPiece);
                m_Waiting -= carried;
                m_Flying++;
                Play(spawner.Flight.LeaveSound);
                onLeave?.Invoke(carried);
                spawner.Launch(from, to, () => Land(carried));
            }
            return m_Waiting == 0;
        }

        private void Land(int carried)
        {
            m_Flying--;
            Play(spawner.Flight.ArriveSound);
            Haptics.Play(Haptic.Medium);
            onLand?.Invoke(carried);
            if (m_Waiting == 0 && m_Flying == 0)
                onDone?.Invoke();
        }

        private void Play(string sound)
        {
            if (sound.Length > 0)
                Sound.Post(sound, spawner);
        }
    }
}
