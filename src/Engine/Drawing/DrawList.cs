using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>What one picture shows, gathered into as few calls as possible. Needs no window.</summary>
public sealed class DrawList
{
    private readonly record struct Film(float Distance, Batch Batch, int Copy);

    private readonly List<Film> m_Films = [];
    private Vector4[] m_Run = [];

    private readonly List<Batch> m_Solids = [],
        m_Marks = [],
        m_FilmBatches = [];

    internal DrawList() { }

    public List<Batch> Solids => m_Solids;

    public List<Batch> Marks => m_Marks;

    /// <summary>See-through things: drawn one by one, the farthest first.</summary>
    public IReadOnlyList<Batch> Films => m_FilmBatches;

    internal Frustum View { get; private set; }

    internal int Layers { get; private set; }

    internal Vector3 Eye { get; private set; }

    /// <summary>The camera's axes, for what faces it.</summary>
    internal Vector3 Right { get; private set; }

    internal Vector3 Up { get; private set; }

    private Vector3 Forward { get; set; }

    private float m_Zoom;

    /// <summary>How much of the picture's height a thing of that height takes there.</summary>
    internal float SizeOf(Vector3 place, float height) => height * m_Zoom / MathF.Max(Vector3.Dot(place - Eye, Forward), 0.01f);

    /// <summary>Crowds and particles have no place in the sun's picture.</summary>
    internal bool IsForShadows { get; private set; }

    internal void Begin(Camera camera, in Matrix4x4 viewProjection, bool isForShadows = false)
    {
        IsForShadows = isForShadows;
        Empty();
        View = new Frustum(viewProjection);
        Eye = camera.Position + camera.Shaken;
        m_Zoom = 0.5f / MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        Right = camera.Right;
        Up = camera.Up;
        Forward = camera.Forward;
        Layers = camera.Layers;
    }

    /// <summary>Takes in everything, wherever it is.</summary>
    internal void BeginMeasuring()
    {
        Empty();
        View = default;
        Layers = -1;
    }

    /// <summary>Shadows don't count.</summary>
    internal bool Measure(in Matrix4x4 axes, out Vector3 min, out Vector3 max)
    {
        min = new(float.MaxValue);
        max = new(float.MinValue);
        foreach (var batch in m_Solids)
            batch.Measure(axes, ref min, ref max);
        foreach (var batch in m_FilmBatches)
            batch.Measure(axes, ref min, ref max);
        return min.X <= max.X;
    }

    private void Empty()
    {
        foreach (var batch in m_Solids)
            batch.Clear();
        foreach (var batch in m_Marks)
            batch.Clear();
        foreach (var batch in m_FilmBatches)
            batch.Clear();
        m_Solids.Clear();
        m_Marks.Clear();
        m_FilmBatches.Clear();
        m_Films.Clear();
    }

    /// <summary>Adds a copy without asking whether it is in view.</summary>
    internal void Add(Batch batch, in Matrix4x4 place, ReadOnlySpan<Vector4> values)
    {
        var phase = batch.Material.Phase;
        if (batch.Count == 0)
            (
                phase switch
                {
                    DrawPhase.Solid => m_Solids,
                    DrawPhase.Mark => m_Marks,
                    _ => m_FilmBatches,
                }
            ).Add(batch);
        if (phase == DrawPhase.Film)
            m_Films.Add(new(Vector3.Dot(Vector3.Transform(batch.Mesh.Centre, place) - Eye, Forward), batch, batch.Count));
        batch.Add(place, values);
    }

    /// <summary>Small things first: they hide most of the ground, which then costs nothing.</summary>
    internal void Sort()
    {
        m_Solids.Sort(static (a, b) => a.Mesh.Radius.CompareTo(b.Mesh.Radius));
        m_Films.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
    }

    /// <summary>Equal for lists that draw the same solid things in the same places.</summary>
    internal int Fingerprint()
    {
        var hash = new HashCode();
        foreach (var batch in m_Solids)
        {
            hash.Add(batch);
            hash.AddBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(batch.Copies));
        }
        return hash.ToHashCode();
    }

    /// <summary>See-through copies, the farthest first; neighbours with one mesh and material go together.</summary>
    internal void DrawFilms(Action<Material> use)
    {
        for (int i = 0; i < m_Films.Count; )
        {
            var batch = m_Films[i].Batch;
            int length = 0;
            for (; i < m_Films.Count && m_Films[i].Batch == batch; i++)
            {
                var copy = batch.CopyAt(m_Films[i].Copy);
                if (length + copy.Length > m_Run.Length)
                    Array.Resize(ref m_Run, Math.Max(64, (length + copy.Length) * 2));
                copy.CopyTo(m_Run.AsSpan(length));
                length += copy.Length;
            }
            use(batch.Material);
            if (batch.Material.NearestOnly)
            {
                Rlgl.ColorMask(false, false, false, false);
                Rlgl.EnableDepthMask();
                batch.Draw(m_Run.AsSpan(0, length));
                Rlgl.DisableDepthMask();
                Rlgl.ColorMask(true, true, true, true);
            }
            batch.Draw(m_Run.AsSpan(0, length));
        }
    }
}
