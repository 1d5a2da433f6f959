using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>
/// One of a crowd. Its clip poses the whole toy, so a copy is no more than a place and a few values, and thousands are one draw call.
/// </summary>
public sealed class CrowdUnit : Visual
{
    private static readonly ShaderValue s_TintValue = new("_StateTint"),
        s_TeamValue = new("_TeamColor"),
        s_RageValue = new("_Rage"),
        s_Foot = new("_Foot"),
        s_Color = new("_Color");
    private static Rng s_Luck = new(1);

    /// <summary>The part of its height that darkens towards the ground, and by how much its size may differ from the usual one.</summary>
    private const float Foot = 0.9f,
        SizeSpread = 0.07f;

    /// <summary>How far beside its place it may be drawn, in its own size: bodies that press together stand in rows like a crystal.</summary>
    private const float Stray = 0.11f;

    private Rgba m_Tint = Rgba.Clear,
        m_TeamColor = Rgba.Clear;
    private float m_Rage,
        m_Phase,
        m_Brightness = 1,
        m_Size = 1;
    private Vector2 m_Stray;
    private int m_Clip;
    private double m_ClockAt;

    /// <summary>A model under content/models.</summary>
    public string File = "";

    /// <summary>How fast its clip plays; 1 is as it was made.</summary>
    public float Speed = 1;

    public bool HasShadow = true;

    /// <summary>Metres that it is drawn above its place; its shadow stays there.</summary>
    public float Lift;

    /// <summary>In the order of the file; all loop.</summary>
    public IReadOnlyList<ModelClip> Clips => Asset?.File.Clips ?? [];

    public ModelAsset? Asset { get; private set; }

    /// <summary>Covers the toy in that colour, the more the brighter it is; black leaves the toy as it is.</summary>
    public Rgba Tint
    {
        get => m_Tint;
        set
        {
            m_Tint = value;
            Set(s_TintValue, value);
        }
    }

    /// <summary>Replaces the colour of its side, as far as its alpha says.</summary>
    public Rgba TeamColor
    {
        get => m_TeamColor;
        set
        {
            m_TeamColor = value;
            Set(s_TeamValue, value);
        }
    }

    /// <summary>0 to 1.</summary>
    public float Rage
    {
        get => m_Rage;
        set
        {
            m_Rage = value;
            Set(s_RageValue, value);
        }
    }

    public int Clip => m_Clip;

    protected internal override void Build(Builder b)
    {
        if (File.Length > 0)
            Show(File);
    }

    public void Show(string file)
    {
        File = file;
        Asset = ModelAsset.Find(file);
        if (Asset is null)
        {
            Slots = [];
            return;
        }
        // The slots of the coarser models follow those of the fine one; all have the same parts.
        List<Mesh> meshes = [.. Asset.Meshes];
        for (var far = Asset.Far; far?.Meshes.Length == Asset.Meshes.Length && far.File.Clips.Length == Clips.Count; far = far.Far)
            meshes.AddRange(far.Meshes);
        Slots = [.. meshes.Select((mesh, i) => new Slot(mesh, Material.Standard(Asset.File.Meshes[i % Asset.Meshes.Length].SeeThrough)))];
        // Each toy rocks in its own time, or a crowd looks like one machine.
        m_Phase = s_Luck.NextFloat();
        // One flat colour would melt the crowd into a blob.
        m_Brightness = s_Luck.NextFloat(0.82f, 1.18f);
        Shine(0);
    }

    /// <summary>Adds so many times its own light. Unlike a tint, this leaves it its shape and its side's colour.</summary>
    public void Shine(float light) => Set(s_Color, new Vector4(m_Brightness * (1 + light)));

    /// <summary>For one that stands shoulder to shoulder with hundreds: a dark foot and rim, and a size and place of its own, so that it can be told from them.</summary>
    public void StandOut()
    {
        Set(s_Foot, Foot * (Asset?.File.Max.Y ?? 0));
        m_Size = 1 + s_Luck.NextFloat(-SizeSpread, SizeSpread);
        m_Stray = Stray * Vector2.Normalize(s_Luck.NextInDisc() + new Vector2(1e-4f));
    }

    public void Play(int clip)
    {
        if ((uint)clip >= (uint)Clips.Count)
        {
            if (Asset is not null)
                Log.Warn($"{File} has no clip {clip}.", this);
            return;
        }
        m_Clip = clip;
    }

    /// <summary>Where the model has several, such as "run" and "run-hop", one of them is drawn.</summary>
    public void Play(string clip)
    {
        int found = 0;
        for (int i = 0; i < Clips.Count; i++)
            if (Clips[i].Name.StartsWith(clip, StringComparison.Ordinal) && (++found == 1 || s_Luck.NextFloat() * found < 1))
                m_Clip = i;
        if (found == 0 && Asset is not null)
            Log.Warn($"{File} has no clip '{clip}'.", this);
    }

    internal override void Gather(DrawList list)
    {
        if (Asset is null || (list.Layers & 1 << Node.Layer) == 0 || list.IsForShadows)
            return;
        // Only a drawn unit's time runs on; nobody sees the others.
        m_Phase += (float)(Time.Now - m_ClockAt) * Speed;
        m_ClockAt = Time.Now;
        if (HasShadow)
            GroundShadows.Add(list, Node, Asset.ShadowRadius);
        var own = (Matrix4x4.CreateScale(m_Size) with { M41 = m_Stray.X, M43 = m_Stray.Y }) * Node.DrawnWorld;
        own.M42 += Lift;
        int parts = Asset.Meshes.Length;
        int first = parts * Coarseness(list.SizeOf(own.Translation, Asset.File.Max.Y * new Vector3(own.M21, own.M22, own.M23).Length()));
        if (Clips.Count == 0)
        {
            for (int i = 0; i < parts; i++)
                Gather(list, Slots[i], Asset.File.Rest(Asset.File.Meshes[i].Node) * own);
            return;
        }
        var clip = Asset.File.Clips[m_Clip];
        float at = m_Phase * clip.Rate % clip.Frames;
        if (at < 0)
            at += clip.Frames;
        int frame = Math.Min((int)at, clip.Frames - 1),
            next = (frame + 1) % clip.Frames;
        var frames = Asset.Frames[m_Clip];
        for (int i = 0; i < parts; i++)
            Gather(list, Slots[first + i], Matrix4x4.Lerp(frames[frame * parts + i], frames[next * parts + i], at - frame) * own);
    }

    /// <summary>Which of its models shows when it takes so much of the picture's height: 0 is the fine one.</summary>
    private int Coarseness(float size)
    {
        int wanted =
            size >= Quality.Current.CoarseCrowdBelow ? 0
            : size >= Quality.Current.PlainCrowdBelow ? 1
            : 2;
        return Math.Min(wanted, Slots.Length / Asset!.Meshes.Length - 1);
    }

    internal static new void Reset() => s_Luck = new(1);
}

public sealed partial class Builder
{
    public Builder CrowdUnit(
        out CrowdUnit unit,
        string file,
        Action<CrowdUnit>? values = null,
        [CallerArgumentExpression(nameof(unit))] string name = ""
    ) => AddChild(out unit, name, u =>
        {
            u.File = file;
            values?.Invoke(u);
        });

    public Builder CrowdUnit(string file, Action<CrowdUnit>? values = null) => CrowdUnit(out _, file, values, "");
}
