using System.Runtime.InteropServices;
using System.Text;

namespace Tumbrix.Engine;

/// <summary>
/// A model as the art scripts baked it: a tree of named nodes, the meshes that hang on them, and clips that move the nodes.
/// Metres, y up, facing +z; triangles run clockwise on the side that is seen. Loads without a window.
/// </summary>
public sealed class ModelFile
{
    private const string Magic = "TOY2";

    /// <summary>Parents come before their children; the first node is the root.</summary>
    public required ModelNode[] Nodes { get; init; }

    /// <summary>Solid meshes come before see-through ones. A node may have several meshes, or none.</summary>
    public required ModelMesh[] Meshes { get; init; }

    public required ModelClip[] Clips { get; init; }

    /// <summary>The box around all meshes in their resting places.</summary>
    public Vector3 Min { get; private set; }

    public Vector3 Max { get; private set; }

    /// <summary>The index of a node, or -1.</summary>
    public int Find(string node) => Array.FindIndex(Nodes, n => n.Name == node);

    public ModelClip? Clip(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name)
                return clip;
        return null;
    }

    /// <summary>From the space of a node, at rest, to that of the model.</summary>
    public Matrix4x4 Rest(int node)
    {
        var place = Matrix4x4.Identity;
        for (int i = node; i >= 0; i = Nodes[i].Parent)
            place *= new ModelPose(Nodes[i].Position, Nodes[i].Rotation, Vector3.One).Matrix;
        return place;
    }

    public static ModelFile Load(string path)
    {
        using var file = File.OpenRead(path);
        return Read(file, path);
    }

    public static ModelFile Read(Stream stream, string name = "model")
    {
        using var r = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        if (Encoding.ASCII.GetString(r.ReadBytes(Magic.Length)) != Magic)
            throw new InvalidDataException($"{name} is not a {Magic} model.");
        int nodes = r.ReadUInt16(),
            meshes = r.ReadUInt16(),
            clips = r.ReadUInt16();
        var model = new ModelFile
        {
            Nodes = Many(nodes, () => new ModelNode(r.ReadString(), r.ReadInt16(), Take<Vector3>(r), Take<Quaternion>(r))),
            Meshes = Many(meshes, () => ReadMesh(r)),
            Clips = Many(clips, () => ReadClip(r)),
        };
        model.Measure();
        return model;
    }

    private static ModelMesh ReadMesh(BinaryReader r)
    {
        int node = r.ReadUInt16();
        bool seeThrough = r.ReadBoolean();
        int vertices = r.ReadInt32(),
            indices = r.ReadInt32();
        return new(node, seeThrough, TakeMany<ModelVertex>(r, vertices), TakeMany<ushort>(r, indices));
    }

    private static ModelClip ReadClip(BinaryReader r)
    {
        string name = r.ReadString();
        float rate = r.ReadSingle();
        bool loops = r.ReadBoolean();
        int frames = r.ReadUInt16(),
            tracks = r.ReadUInt16();
        return new(name, rate, loops, frames, Many(tracks, () => new ModelTrack(r.ReadUInt16(), TakeMany<ModelPose>(r, frames))));
    }

    private void Measure()
    {
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (var mesh in Meshes)
        {
            var place = Rest(mesh.Node);
            foreach (ref readonly var vertex in mesh.Vertices.AsSpan())
            {
                var p = Vector3.Transform(vertex.Position, place);
                min = Vector3.Min(min, p);
                max = Vector3.Max(max, p);
            }
        }
        if (Meshes.Length > 0)
        {
            Min = min;
            Max = max;
        }
    }

    private static T[] Many<T>(int count, Func<T> read)
    {
        var list = new T[count];
        for (int i = 0; i < count; i++)
            list[i] = read();
        return list;
    }

    private static T Take<T>(BinaryReader r)
        where T : unmanaged => TakeMany<T>(r, 1)[0];

    private static T[] TakeMany<T>(BinaryReader r, int count)
        where T : unmanaged
    {
        var list = new T[count];
        r.BaseStream.ReadExactly(MemoryMarshal.AsBytes(list.AsSpan()));
        return list;
    }
}

/// <summary>A node with its place and turn below its parent (-1: none). Its origin is the pivot of what hangs on it.</summary>
public sealed record ModelNode(string Name, int Parent, Vector3 Position, Quaternion Rotation);

/// <summary>Goes to the graphics card as it is. See-through meshes are films, glass and ghosts: draw them last.</summary>
public sealed record ModelMesh(int Node, bool SeeThrough, ModelVertex[] Vertices, ushort[] Indices);

/// <summary>24 bytes: three floats, then twelve single bytes.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct ModelVertex
{
    public Vector3 Position;

    /// <summary>A direction in steps of 1/127.</summary>
    public sbyte NormalX,
        NormalY,
        NormalZ;

    /// <summary>127 for posts and cores of a building: they grow with its walls, while bricks come whole.</summary>
    public sbyte Grows;

    /// <summary>The colour in linear light, and how solid it is.</summary>
    public byte R,
        G,
        B,
        A;

    /// <summary>
    /// 0: the colour above. 1, 2, 3: the team's colour, its dark one, its light one; on roads the theme's ground, kerb and trim.
    /// The colour above then is the usual one.
    /// </summary>
    public byte Team;

    /// <summary>How much sky the place sees, 0 to 255: multiply the colour by it.</summary>
    public byte Open;

    /// <summary>When a building has this brick: 0 first, 255 last.</summary>
    public byte Order;

    /// <summary>How much it shines by itself, 0 to 255.</summary>
    public byte Glow;

    public readonly Vector3 Normal => Vector3.Normalize(new(NormalX, NormalY, NormalZ));
}

/// <summary>Moves some nodes; the others rest. A loop's last frame leads over to its first.</summary>
public sealed record ModelClip(string Name, float Rate, bool Loops, int Frames, ModelTrack[] Tracks)
{
    public float Length => (Loops ? Frames : Frames - 1) / Rate;
}

/// <summary>The places of one node below its parent, frame by frame: they replace those at rest.</summary>
public sealed record ModelTrack(int Node, ModelPose[] Poses)
{
    public ModelPose At(ModelClip clip, float seconds)
    {
        float frame = seconds * clip.Rate;
        frame = clip.Loops ? frame - MathF.Floor(frame / clip.Frames) * clip.Frames : Math.Clamp(frame, 0, clip.Frames - 1);
        int i = Math.Min((int)frame, clip.Frames - 1),
            next = clip.Loops ? (i + 1) % clip.Frames : Math.Min(i + 1, clip.Frames - 1);
        return ModelPose.Lerp(Poses[i], Poses[next], frame - i);
    }
}

[StructLayout(LayoutKind.Sequential)]
public readonly record struct ModelPose(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    public static ModelPose Lerp(in ModelPose a, in ModelPose b, float t) =>
        new(Vector3.Lerp(a.Position, b.Position, t), Quaternion.Slerp(a.Rotation, b.Rotation, t), Vector3.Lerp(a.Scale, b.Scale, t));
}
