/*
 * Collects the copies of one mesh in an array and draws them with one instanced call. Clear starts
 * a new list and Add appends to it; Draw then uploads the mesh, has Send put the copies into a
 * vertex buffer and DrawSent issue the call. Send leaves in m_First where its copies begin, so
 * DrawSent must come right after it. Each copy takes m_Size vectors, three for its place and the
 * rest for shader values, in the array as in the buffer.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>All copies of one mesh with one material in one picture: they are drawn by one call.</summary>
public sealed unsafe class Batch
{
    private const int Rows = 3,
        FramesKept = 1200;

    private readonly int m_Size;
    private Vector4[] m_Copies = [];
    private uint m_Array,
        m_Buffer;
    private void* m_Open;
    /// <summary>
    /// Room and Taken are bytes of the buffer; First counts whole copies.
    /// </summary>
    private int m_Room,
        m_Taken,
        m_First,
        m_BufferVersion = -1;
    private long m_Picture,
        m_LastUse = Time.Frame;

    internal Batch(Mesh mesh, Material material, bool isMirrored)
    {
        Mesh = mesh;
        Material = material;
        IsMirrored = isMirrored;
        m_Size = Rows + material.Shader.Defaults.Length;
    }

    public Mesh Mesh { get; }

    public Material Material { get; }

    /// <summary>Mirrored copies show the other side of their triangles, so they go apart.</summary>
    public bool IsMirrored { get; }

    public int Count { get; private set; }

    /// <summary>
    /// Creation and Clear set the last use, Draw does not; 1200 frames after it this turns false.
    /// </summary>
    internal bool IsInUse => Time.Frame - m_LastUse < FramesKept;

    /// <summary>A value of one copy, as its shader gets it.</summary>
    public Vector4 ValueOf(int copy, ShaderValue name) => Material.Shader.Read(CopyAt(copy)[Rows..], name);

    /// <summary>Equal while the mesh and its copies stay as they are, in any order.</summary>
    internal int Fingerprint { get; private set; }

    /// <summary>How often in a row it was watched and had not changed.</summary>
    internal int Rest { get; private set; }

    internal void Watch()
    {
        int seen = Mesh.Version;
        for (int i = 0; i < Count; i++)
        {
            var hash = new HashCode();
            hash.AddBytes(MemoryMarshal.AsBytes(CopyAt(i)));
            // A sum comes out the same in whatever order the copies were added; one running hash
            // over them would not.
            seen += hash.ToHashCode();
        }
        Rest = seen == Fingerprint ? Rest + 1 : 0;
        Fingerprint = seen;
    }

    /// <summary>
    /// The array keeps its length and its old vectors, which Add writes over.
    /// </summary>
    internal void Clear()
    {
        Count = 0;
        m_LastUse = Time.Frame;
    }

    /// <summary>
    /// The values must fill the copy's remaining m_Size - 3 vectors: more would throw, fewer would
    /// leave what an earlier copy had there.
    /// </summary>
    internal void Add(in Matrix4x4 place, ReadOnlySpan<Vector4> values)
    {
        int at = Count++ * m_Size;
        // The length stays a multiple of m_Size, so doubling makes enough room: with 5 vectors a
        // copy it goes 0, 5, 10, 20.
        if (at + m_Size > m_Copies.Length)
            Array.Resize(ref m_Copies, Math.Max(m_Size, m_Copies.Length * 2));
        var copy = m_Copies.AsSpan(at, m_Size);
        // Matrix4x4 keeps the translation in its fourth row. Transposed, it lies in the W of the
        // first three, and the fourth, 0 0 0 1, can be left out.
        var rows = Matrix4x4.Transpose(place);
        MemoryMarshal.CreateReadOnlySpan(ref System.Runtime.CompilerServices.Unsafe.As<Matrix4x4, Vector4>(ref rows), Rows).CopyTo(copy);
        values.CopyTo(copy[Rows..]);
    }

    internal ReadOnlySpan<Vector4> Copies => m_Copies.AsSpan(0, Count * m_Size);

    internal ReadOnlySpan<Vector4> CopyAt(int index) => m_Copies.AsSpan(index * m_Size, m_Size);

    /// <summary>Widens the box by all corners, as they lie along the given axes.</summary>
    internal void Measure(in Matrix4x4 axes, ref Vector3 min, ref Vector3 max)
    {
        // Undoes the packing of Add and transforms each vertex of each copy, so the cost is their
        // product. The box only grows; the caller provides its start.
        for (int copy = 0; copy < Count; copy++)
        {
            var rows = CopyAt(copy);
            var place =
                Matrix4x4.Transpose(
                    new(
                        rows[0].X,
                        rows[0].Y,
                        rows[0].Z,
                        rows[0].W,
                        rows[1].X,
                        rows[1].Y,
                        rows[1].Z,
                        rows[1].W,
                        rows[2].X,
                        rows[2].Y,
                        rows[2].Z,
                        rows[2].W,
                        0,
                        0,
                        0,
                        1
                    )
                ) * axes;
            foreach (ref readonly var vertex in Mesh.Vertices)
            {
                var at = Vector3.Transform(vertex.Position, place);
                min = Vector3.Min(min, at);
                max = Vector3.Max(max, at);
            }
        }
    }

    internal void Draw()
    {
        // Comes first, so that IndexCount and the BufferVersion that Send compares are read after
        // the upload.
        Mesh.Upload();
        if (Mesh.IndexCount == 0 || Count == 0)
            return;
        Send(Copies);
        DrawSent(Count);
    }

    /// <summary>Draws a run of see-through copies, already in order.</summary>
    internal void Draw(ReadOnlySpan<Vector4> copies)
    {
        Mesh.Upload();
        if (Mesh.IndexCount == 0)
            return;
        Send(copies);
        // The span must hold whole copies: 15 vectors at 5 each make 3.
        DrawSent(copies.Length / m_Size);
    }

    private void DrawSent(int count)
    {
        Rlgl.EnableVertexArray(m_Array);
        Gl.DrawCopies(Mesh.IndexCount, Mesh.IsWide, m_First, count);
        Rlgl.DisableVertexArray();
        Renderer.Count(count * Mesh.TriangleCount);
    }

    /// <summary>Where the game writes by itself, what it sent for the same picture may not have been read yet, and stays.</summary>
    private void Send(ReadOnlySpan<Vector4> copies)
    {
        int bytes = copies.Length * sizeof(Vector4);
        // Once another picture has been shown, writing starts over at the front; until then each
        // Send goes behind the last.
        if (m_Picture != Window.Shown)
            m_Taken = 0;
        m_Picture = Window.Shown;
        // MakeRoom resets m_Taken. With 160 bytes taken of 160 and 160 more to send, the new
        // buffer has at least 320, and these copies go to its front.
        if (m_Taken + bytes > m_Room || m_BufferVersion != Mesh.BufferVersion)
            MakeRoom(Math.Max(m_Taken + bytes, m_Copies.Length * sizeof(Vector4)));
        // Without mapped memory the copies are handed to Gl.Update, and m_First stays 0 as
        // MakeRoom left it.
        if (m_Open is null)
        {
            fixed (Vector4* data = copies)
                Gl.Update(m_Buffer, data, bytes);
            return;
        }
        copies.CopyTo(new((byte*)m_Open + m_Taken, copies.Length));
        // Divides evenly, as only whole copies are sent: 160 bytes taken at 80 a copy make 2.
        m_First = m_Taken / (m_Size * sizeof(Vector4));
        m_Taken += bytes;
    }

    private void MakeRoom(int bytes)
    {
        Dispose();
        m_BufferVersion = Mesh.BufferVersion;
        m_Array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(m_Array);
        // The vertex array must be bound here and for the attributes below, since it records both.
        Mesh.Bind();
        m_Room = bytes;
        m_Buffer = Rlgl.LoadVertexBuffer(null, bytes, true);
        m_Open = Gl.Open(bytes);
        // One attribute for each vector of a copy, read from the buffer that LoadVertexBuffer left
        // bound.
        for (int i = 0; i < m_Size; i++)
            Gl.Attribute(Shader.FirstRow + i, 4, Gl.Float, m_Size * sizeof(Vector4), i * sizeof(Vector4), perCopy: true);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Its mesh is gone.</summary>
    internal void Abandon()
    {
        Leftovers.Add(Leftovers.Kind.Buffer, m_Buffer);
        Leftovers.Add(Leftovers.Kind.VertexArray, m_Array);
    }

    /// <summary>
    /// An id of 0 means there is none, so a repeated call does no harm. With m_Room at 0 the next
    /// Send that has copies builds anew.
    /// </summary>
    internal void Dispose()
    {
        if (m_Buffer != 0)
            Rlgl.UnloadVertexBuffer(m_Buffer);
        if (m_Array != 0)
            Rlgl.UnloadVertexArray(m_Array);
        m_Buffer = 0;
        m_Array = 0;
        m_Open = null;
        m_Room = 0;
        m_Taken = 0;
        m_First = 0;
    }
}
