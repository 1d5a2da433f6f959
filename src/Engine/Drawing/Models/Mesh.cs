/*
 * Keeps triangles in growing arrays on the processor's side and copies them to OpenGL buffers on
 * demand. Filling methods only write the arrays and raise Version through Touch; Upload compares
 * that number with the one it sent last, and Measure works out the surrounding ball again when it
 * is asked for. Upload has to run before Bind, which describes the buffers to the bound vertex
 * array. Batches, one for each pair of material and mirroring, are made by BatchOf and watch
 * BufferVersion to learn that buffers were replaced. Dispose empties the mesh and frees its
 * buffers, after which it can be filled again.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>Triangles with their colours. They are seen from the side where they run clockwise. Goes to the graphics card when it is first drawn.</summary>
public sealed unsafe class Mesh : IDisposable
{
    /// <summary>
    /// Scratch room for 16-bit indices that all meshes share, so uploads must run one after
    /// another. It only grows.
    /// </summary>
    private static ushort[] s_Narrow = new ushort[1024];

    private readonly List<Batch> m_Batches = [];
    private ModelVertex[] m_Vertices = [];
    private Vector2[] m_Points = [];
    private int[] m_Indices = [];
    private int m_VertexCount,
        m_IndexCount;
    private Vector3 m_Centre;
    private float m_Radius;
    private bool m_IsMeasured,
        m_HasPoints;

    /// <summary>
    /// 0 means that there is no such buffer.
    /// </summary>
    private uint m_VertexBuffer,
        m_PointBuffer,
        m_IndexBuffer;
    /// <summary>
    /// Room on the graphics card: corners for the first, bytes for the second, so that a change
    /// from 16 to 32 bits counts as growth. Version starts at 0, so -1 makes the first Upload run.
    /// </summary>
    private int m_VertexRoom,
        m_IndexRoom,
        m_UploadedVersion = -1;

    public Mesh() { }

    internal Mesh(ModelMesh source)
    {
        // The vertex array is the model's own, not a copy, while the indices are widened into a
        // new array. Filling this mesh anew would therefore write into the model's corners.
        m_Vertices = source.Vertices;
        m_VertexCount = source.Vertices.Length;
        m_Indices = Array.ConvertAll(source.Indices, i => (int)i);
        m_IndexCount = m_Indices.Length;
    }

    /// <summary>A model is shared, so none of those who show it knows when he is the last.</summary>
    ~Mesh()
    {
        // Finalizers run on a thread of the garbage collector, where no OpenGL context is current,
        // so nothing can be deleted here; the buffers are handed on instead.
        foreach (var batch in m_Batches)
            batch.Abandon();
        foreach (uint buffer in (ReadOnlySpan<uint>)[m_VertexBuffer, m_PointBuffer, m_IndexBuffer])
            Leftovers.Add(Leftovers.Kind.Buffer, buffer);
    }

    public int VertexCount => m_VertexCount;

    public int TriangleCount => m_IndexCount / 3;

    /// <summary>
    /// A view of the array itself, cut to the used part; adding triangles may move the mesh to a
    /// larger array and leave this view on the old one.
    /// </summary>
    public ReadOnlySpan<int> Triangles => m_Indices.AsSpan(0, m_IndexCount);

    internal ReadOnlySpan<ModelVertex> Vertices => m_Vertices.AsSpan(0, m_VertexCount);

    internal int IndexCount => m_IndexCount;

    /// <summary>Indices need 32 bits.</summary>
    internal bool IsWide { get; private set; }

    /// <summary>Grows with every change of its corners.</summary>
    internal int Version { get; private set; }

    /// <summary>Batches that hold this mesh set up their buffers anew when this changes.</summary>
    internal int BufferVersion { get; private set; }

    /// <summary>The ball around it, for seeing whether it is in view.</summary>
    internal Vector3 Centre
    {
        get
        {
            Measure();
            return m_Centre;
        }
    }

    internal float Radius
    {
        get
        {
            Measure();
            return m_Radius;
        }
    }

    public Vector3 PositionOf(int vertex) => m_Vertices[vertex].Position;

    // Filling

    /// <summary>Empties it and keeps its room.</summary>
    public void Clear()
    {
        m_VertexCount = 0;
        m_IndexCount = 0;
        m_HasPoints = false;
        Touch();
    }

    /// <summary>Gives the number of the new corner. The colour is as the eye sees it.</summary>
    public int AddCorner(Vector3 position, Vector3 normal, Vector2 texturePoint = default, Rgba? colour = null)
    {
        if (m_VertexCount == m_Vertices.Length)
            Array.Resize(ref m_Vertices, Math.Max(16, m_VertexCount * 2));
        var c = (colour ?? Rgba.White).ToLight();
        m_Vertices[m_VertexCount] = new ModelVertex
        {
            Position = position,
            NormalX = Signed(normal.X),
            NormalY = Signed(normal.Y),
            NormalZ = Signed(normal.Z),
            R = Part(c.R),
            G = Part(c.G),
            B = Part(c.B),
            A = Part(c.A),
            Open = 255,
        };
        // Texture points cost nothing until a corner brings one other than zero. From then on each
        // corner stores its own, zeros too, which also keeps that array as long as the vertices.
        if (texturePoint != default || m_HasPoints)
            SetPoint(m_VertexCount, texturePoint);
        Touch();
        return m_VertexCount++;

        // A normal's -1 to 1 becomes -127 to 127, a colour's 0 to 1 becomes 0 to 255; clamping
        // first keeps the casts from overflowing.
        static sbyte Signed(float v) => (sbyte)MathF.Round(Math.Clamp(v, -1, 1) * 127);
        static byte Part(float v) => (byte)MathF.Round(Math.Clamp(v, 0, 1) * 255);
    }

    public void AddTriangle(int a, int b, int c)
    {
        if (m_IndexCount + 3 > m_Indices.Length)
            Array.Resize(ref m_Indices, Math.Max(48, m_Indices.Length * 2));
        m_Indices[m_IndexCount] = a;
        m_Indices[m_IndexCount + 1] = b;
        m_Indices[m_IndexCount + 2] = c;
        m_IndexCount += 3;
        Touch();
    }

    /// <summary>Four corners in order, either way round; it is seen from the side that the normal points to.</summary>
    public void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Rgba? colour = null)
    {
        // Swapping b and d turns the winding round and keeps the diagonal from a to c. With a =
        // (0,0,0), b = (1,0,0), c = (1,0,1) and the normal up, the cross product is (0,-1,0), so
        // they are swapped.
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), normal) < 0)
            (b, d) = (d, b);
        int first = m_VertexCount;
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c, d])
            AddCorner(corner, normal, default, colour);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>Replaces all. Normals and texture points may be empty.</summary>
    public void Set(ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector3> normals, ReadOnlySpan<Vector2> texturePoints, ReadOnlySpan<int> triangles)
    {
        Clear();
        // Corners beyond the end of a shorter list get an upward normal and a zero texture point.
        for (int i = 0; i < positions.Length; i++)
            AddCorner(positions[i], i < normals.Length ? normals[i] : Vector3.UnitY, i < texturePoints.Length ? texturePoints[i] : default);
        // One or two indices left over at the end are dropped: 7 indices make 2 triangles.
        for (int i = 0; i + 2 < triangles.Length; i += 3)
            AddTriangle(triangles[i], triangles[i + 1], triangles[i + 2]);
    }

    private void SetPoint(int vertex, Vector2 point)
    {
        if (m_Points.Length < m_Vertices.Length)
            Array.Resize(ref m_Points, m_Vertices.Length);
        // The array may still hold points from before Clear, and corners added earlier without a
        // point must read as zero.
        if (!m_HasPoints)
            Array.Clear(m_Points);
        m_HasPoints = true;
        m_Points[vertex] = point;
    }

    private void Touch()
    {
        Version++;
        m_IsMeasured = false;
    }

    private void Measure()
    {
        if (m_IsMeasured)
            return;
        m_IsMeasured = true;
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (ref readonly var v in Vertices)
        {
            min = Vector3.Min(min, v.Position);
            max = Vector3.Max(max, v.Position);
        }
        // The middle of the bounding box, then the farthest corner from it: corners at x = 0 and x
        // = 4 give centre 2 and radius 2. An empty mesh gets a zero ball.
        m_Centre = m_VertexCount == 0 ? default : (min + max) / 2;
        m_Radius = 0;
        foreach (ref readonly var v in Vertices)
            m_Radius = MathF.Max(m_Radius, Vector3.Distance(v.Position, m_Centre));
    }

    // Drawing

    /// <summary>All copies with one material are drawn in one go; mirrored ones show their other side, so they go apart.</summary>
    internal Batch BatchOf(Material material, bool isMirrored)
    {
        // Only a miss goes on to the clean-up below, so a known pair costs no more than this
        // search.
        foreach (var batch in m_Batches)
            if (batch.Material == material && batch.IsMirrored == isMirrored)
                return batch;
        // Materials come and go; who still holds an old batch can go on drawing with it.
        m_Batches.RemoveAll(static b =>
        {
            if (b.IsInUse)
                return false;
            b.Dispose();
            return true;
        });
        var added = new Batch(this, material, isMirrored);
        m_Batches.Add(added);
        return added;
    }

    /// <summary>Brings the buffers up to date. Call it before a vertex array is bound.</summary>
    internal void Upload()
    {
        if (m_UploadedVersion == Version)
            return;
        m_UploadedVersion = Version;
        // 65536 corners are numbered 0 to 65535 and still fit 16 bits; one more needs 32.
        IsWide = m_VertexCount > ushort.MaxValue + 1;
        int indexBytes = m_IndexCount * (IsWide ? 4 : 2);
        // Buffers are replaced when the data outgrows them or the first texture points appear;
        // otherwise they are overwritten in place, and vertex arrays that refer to them stay
        // valid.
        bool isNew = m_VertexCount > m_VertexRoom || indexBytes > m_IndexRoom || (m_HasPoints && m_PointBuffer == 0);
        if (!IsWide)
        {
            if (s_Narrow.Length < m_IndexCount)
                s_Narrow = new ushort[m_IndexCount * 2];
            for (int i = 0; i < m_IndexCount; i++)
                s_Narrow[i] = (ushort)m_Indices[i];
        }
        fixed (ModelVertex* vertices = m_Vertices)
        fixed (Vector2* points = m_Points)
        fixed (int* wide = m_Indices)
        fixed (ushort* small = s_Narrow)
        {
            void* indices = IsWide ? wide : small;
            if (isNew)
            {
                FreeBuffers();
                // The index buffer's binding belongs to the vertex array, so binding one here
                // would change whichever array was left bound.
                Rlgl.DisableVertexArray();
                m_VertexRoom = m_VertexCount;
                m_IndexRoom = indexBytes;
                m_VertexBuffer = Rlgl.LoadVertexBuffer(vertices, m_VertexCount * sizeof(ModelVertex), false);
                m_PointBuffer = m_HasPoints ? Rlgl.LoadVertexBuffer(points, m_VertexCount * sizeof(Vector2), false) : 0;
                m_IndexBuffer = Rlgl.LoadVertexBufferElement(indices, indexBytes, false);
                BufferVersion++;
                return;
            }
            Rlgl.DisableVertexArray();
            if (m_VertexCount > 0)
                Gl.Update(m_VertexBuffer, vertices, m_VertexCount * sizeof(ModelVertex));
            if (m_HasPoints)
                Gl.Update(m_PointBuffer, points, m_VertexCount * sizeof(Vector2));
            if (indexBytes > 0)
                Rlgl.UpdateVertexBufferElements(m_IndexBuffer, indices, indexBytes, 0);
        }
    }

    /// <summary>Attributes 0 to 4 of the bound vertex array.</summary>
    internal void Bind()
    {
        // Offsets follow the layout of ModelVertex: 12 bytes of position, then three groups of
        // four bytes. A change to its fields must be repeated here.
        int stride = Marshal.SizeOf<ModelVertex>();
        Rlgl.EnableVertexBuffer(m_VertexBuffer);
        Gl.Attribute(0, 3, Gl.Float, stride, 0);
        Gl.Attribute(1, 4, Gl.SignedByte, stride, 12);
        Gl.Attribute(2, 4, Gl.Byte, stride, 16);
        Gl.Attribute(3, 4, Gl.Byte, stride, 20);
        if (m_PointBuffer != 0)
        {
            // Attributes take their data from the buffer bound at that moment, so this one is
            // bound only after the first four are described.
            Rlgl.EnableVertexBuffer(m_PointBuffer);
            Gl.Attribute(4, 2, Gl.Float, sizeof(Vector2), 0);
        }
        Rlgl.EnableVertexBufferElement(m_IndexBuffer);
    }

    private void FreeBuffers()
    {
        if (m_VertexBuffer != 0)
            Rlgl.UnloadVertexBuffer(m_VertexBuffer);
        if (m_PointBuffer != 0)
            Rlgl.UnloadVertexBuffer(m_PointBuffer);
        if (m_IndexBuffer != 0)
            Rlgl.UnloadVertexBuffer(m_IndexBuffer);
        m_VertexBuffer = 0;
        m_PointBuffer = 0;
        m_IndexBuffer = 0;
    }

    public void Dispose()
    {
        Clear();
        // Without a window there is no OpenGL context to free anything in.
        if (!Window.IsOpen)
            return;
        foreach (var batch in m_Batches)
            batch.Dispose();
        m_Batches.Clear();
        FreeBuffers();
        // With no room left and no version sent, the next Upload of a refilled mesh makes new
        // buffers.
        m_VertexRoom = 0;
        m_IndexRoom = 0;
        m_UploadedVersion = -1;
    }
}
