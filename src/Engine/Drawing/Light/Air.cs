using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

public enum FogKind
{
    None,
    Linear,
    Exponential,
    Squared,
}

/// <summary>The light and weather of a scene. The active scene's air is drawn.</summary>
public sealed class Air : Component
{
    private static readonly List<Air> s_All = [];
    private static readonly Air s_Usual = new();

    // Sun

    public bool SunOn = true;

    /// <summary>Towards the sun.</summary>
    public Vector3 Sun = new(0.45f, 1, -0.35f);

    public Rgba SunColor = new(0.977f, 0.950f, 0.902f);

    /// <summary>How dark shadows are, 0 to 1.</summary>
    public float Shadow = 0.27f;

    /// <summary>Models throw shadows of their own shape. Off: only soft ovals lie under them.</summary>
    public bool Shadows = true;

    /// <summary>Equal while solid things look the same in it.</summary>
    internal int Look =>
        HashCode.Combine(
            HashCode.Combine(SunOn, Sun, SunColor, Ambient, Ground, IsFlat, Reflections),
            HashCode.Combine(Fog, FogColor, FogStart, FogEnd, FogDensity)
        );

    internal bool ThrowsShadows => Shadows && Quality.Current.SunShadows;

    // What comes from all sides

    /// <summary>The light from above; from below it is <see cref="Ground"/>.</summary>
    public Rgba Ambient = new(0.60f, 0.635f, 0.66f);

    public Rgba Ground = new(0.35f, 0.35f, 0.35f);

    /// <summary>The same light on all sides: <see cref="Ambient"/>.</summary>
    public bool IsFlat;

    /// <summary>How strongly shiny things mirror the sky, 0 to 1.</summary>
    public float Reflections = 1;

    // Far away

    /// <summary>Off: the camera's background is behind the world.</summary>
    public bool SkyOn = true;

    /// <summary>Null: the open sea.</summary>
    public Material? Sky;

    public FogKind Fog = FogKind.Linear;

    public Rgba FogColor = new(0.646f, 0.903f, 0.978f);

    public float FogStart = 80,
        FogEnd = 260,
        FogDensity = 0.01f;

    /// <summary>The air of the active scene, or else of the last scene that has one.</summary>
    public static Air Current
    {
        get
        {
            for (int i = s_All.Count - 1; i >= 0; i--)
                if (s_All[i].Scene == Scenes.Active)
                    return s_All[i];
            return s_All.Count > 0 ? s_All[^1] : s_Usual;
        }
    }

    /// <summary>Lights a stage, never a scene.</summary>
    internal bool IsForStage { get; set; }

    protected override void OnEnable()
    {
        if (!IsForStage)
            s_All.Add(this);
    }

    protected override void OnDisable() => s_All.Remove(this);

    internal static void Reset() => s_All.Clear();
}

public sealed partial class Builder
{
    public Builder Air(out Air air, Action<Air>? values = null, [CallerArgumentExpression(nameof(air))] string name = "") =>
        AddChild(out air, name, values);

    public Builder Air(Action<Air>? values = null) => Air(out _, values, "");
}
