using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>
/// Shows an exported model, or a mesh from code. The moving parts of an exported one are nodes below it, under their names in the file.
/// </summary>
public sealed class Model : Visual
{
    private Matrix4x4 m_RootPose = Matrix4x4.Identity;
    private Node[] m_Parts = [];

    /// <summary>A model under content/models.</summary>
    public string File = "";

    /// <summary>The radius of the soft oval under it where the air has no real shadows, in metres; 0 for none.</summary>
    public float Shadow;

    /// <summary>Decoration that the lowest quality does without.</summary>
    public bool IsExtra;

    /// <summary>Whether the sun's light stops at it.</summary>
    public bool ThrowsShadow = true;

    public ModelAsset? Asset { get; private set; }

    /// <summary>The first slot's mesh.</summary>
    public Mesh? Mesh => Slots.Length > 0 ? Slots[0].Mesh : null;

    public IReadOnlyList<ModelClip> Clips => Asset?.File.Clips ?? [];

    protected internal override void Build(Builder b)
    {
        if (File.Length > 0)
            Show(File);
    }

    /// <summary>A closed screen may still refer to a scene that has gone; its meshes need not stay for that.</summary>
    protected override void OnDestroy()
    {
        Asset = null;
        Slots = [];
    }

    public void Show(Mesh mesh, Material material)
    {
        Drop();
        Slots = [new Slot(mesh, material)];
    }

    /// <summary>Puts another model in its place.</summary>
    public void Show(string file)
    {
        Drop();
        File = file;
        Asset = ModelAsset.Find(file);
        if (Asset is null)
            return;
        var nodes = Asset.File.Nodes;
        // One node needs no part of its own: most things of the scenery are like that.
        if (nodes.Length > 1)
        {
            m_Parts = new Node[nodes.Length];
            for (int i = 0; i < nodes.Length; i++)
                m_Parts[i] = new Node(nodes[i].Name, nodes[i].Parent < 0 ? Node : m_Parts[nodes[i].Parent])
                {
                    Layer = Node.Layer,
                    LocalPosition = nodes[i].Position,
                    LocalRotation = nodes[i].Rotation,
                };
        }
        else
            m_RootPose = Asset.File.Rest(0);
        var source = Asset.File.Meshes;
        Slots = new Slot[source.Length];
        for (int i = 0; i < source.Length; i++)
            Slots[i] = new Slot(Asset.Meshes[i], Material.Standard(source[i].SeeThrough))
            {
                Part = m_Parts.Length > 0 ? m_Parts[source[i].Node] : null,
                Coarse = Asset.CoarseTwin(i),
            };
    }

    /// <summary>Poses the model as one of its own clips has it at that time.</summary>
    public void Pose(string clip, float seconds)
    {
        if (Asset?.File.Clip(clip) is not { } found)
            return;
        foreach (var track in found.Tracks)
        {
            var pose = track.At(found, seconds);
            if (m_Parts.Length == 0)
            {
                m_RootPose = pose.Matrix;
                continue;
            }
            var part = m_Parts[track.Node];
            part.LocalPosition = pose.Position;
            part.LocalRotation = pose.Rotation;
            part.Scale = pose.Scale;
        }
    }

    internal override void Gather(DrawList list)
    {
        if ((list.Layers & 1 << Node.Layer) == 0 || IsExtra && !Quality.Current.Extras || list.IsForShadows && !ThrowsShadow)
            return;
        if (Shadow > 0 && !list.IsForShadows && !Air.Current.ThrowsShadows)
            GroundShadows.Add(list, Node, Shadow);
        var own = Node.DrawnWorld;
        bool isFar = Vector3.Distance(own.Translation, list.Eye) > Quality.Current.CoarseModelsBeyond;
        foreach (var slot in Slots)
        {
            slot.IsFar = isFar;
            if (slot.Part is { } part)
            {
                if (part.ActiveInTree)
                    Gather(list, slot, part.DrawnWorld);
            }
            else
                Gather(list, slot, m_RootPose * own);
        }
    }

    private void Drop()
    {
        if (m_Parts.Length > 0)
            m_Parts[0].DestroyNow();
        m_Parts = [];
        m_RootPose = Matrix4x4.Identity;
        Asset = null;
    }
}

public sealed partial class Builder
{
    public Builder Model(out Model model, string file, Action<Model>? values = null, [CallerArgumentExpression(nameof(model))] string name = "") =>
        AddChild(out model, name, m =>
        {
            m.File = file;
            values?.Invoke(m);
        });

    public Builder Model(string file, Action<Model>? values = null) => Model(out _, file, values, "");

    public Builder Model(
        out Model model,
        Mesh mesh,
        Material material,
        Action<Model>? values = null,
        [CallerArgumentExpression(nameof(model))] string name = ""
    ) => AddChild(out model, name, m =>
        {
            m.Show(mesh, material);
            values?.Invoke(m);
        });

    public Builder Model(Mesh mesh, Material material, Action<Model>? values = null) => Model(out _, mesh, material, values, "");
}
