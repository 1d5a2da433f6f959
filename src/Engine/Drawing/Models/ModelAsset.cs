namespace Tumbrix.Engine;

/// <summary>An exported model, shared by all that show it: its file, and the meshes for the graphics card.</summary>
public sealed class ModelAsset : Asset
{
    private Matrix4x4[][]? m_Frames;

    private ModelAsset(ModelFile file)
    {
        File = file;
        Meshes = [.. file.Meshes.Select(m => new Mesh(m))];
    }

    public ModelFile File { get; }

    internal Mesh[] Meshes { get; }

    /// <summary>The same with fewer triangles, for where nobody sees the difference: the file of its name with "-far". It may have such a twin itself.</summary>
    internal ModelAsset? Far { get; private init; }

    /// <summary>What stands in for one of its meshes there.</summary>
    internal Mesh? CoarseTwin(int mesh) => Far?.Meshes.Length == Meshes.Length ? Far.Meshes[mesh] : null;

    /// <summary>What it costs at the lowest quality.</summary>
    public int FewestTriangles => (Far ?? this).Meshes.Sum(mesh => mesh.TriangleCount);

    internal static ModelAsset FromFile(string name, string path) =>
        new(ModelFile.Load(path)) { Path = name, Far = Content.Exists(name + "-far.toy") ? Content.Get<ModelAsset>(name + "-far") : null };

    /// <summary>A missing model is reported once and gives null.</summary>
    internal static ModelAsset? Find(string name) => Content.Get<ModelAsset>("models/" + name);

    /// <summary>For crowds: clip by clip, frame by frame, the place of each mesh in the space of the model.</summary>
    internal Matrix4x4[][] Frames => m_Frames ??= Bake();

    /// <summary>How far the soft shadow reaches under a toy that stands on the ground.</summary>
    internal float ShadowRadius => 0.9f * MathF.Max(MathF.Max(File.Max.X, -File.Min.X), MathF.Max(File.Max.Z, -File.Min.Z));

    private Matrix4x4[][] Bake()
    {
        var clips = new Matrix4x4[File.Clips.Length][];
        var places = new Matrix4x4[File.Nodes.Length];
        for (int c = 0; c < clips.Length; c++)
        {
            var clip = File.Clips[c];
            clips[c] = new Matrix4x4[clip.Frames * Meshes.Length];
            for (int frame = 0; frame < clip.Frames; frame++)
            {
                for (int n = 0; n < places.Length; n++)
                {
                    var node = File.Nodes[n];
                    var track = Array.Find(clip.Tracks, t => t.Node == n);
                    var own = track is null ? new ModelPose(node.Position, node.Rotation, Vector3.One) : track.Poses[frame];
                    places[n] = node.Parent < 0 ? own.Matrix : own.Matrix * places[node.Parent];
                }
                for (int m = 0; m < Meshes.Length; m++)
                    clips[c][frame * Meshes.Length + m] = places[File.Meshes[m].Node];
            }
        }
        return clips;
    }
}
