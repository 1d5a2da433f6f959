namespace Tumbrix.Engine;

public enum EmitShape
{
    Point,

    /// <summary>Upwards and outwards, within <see cref="Effect.Angle"/> of straight up.</summary>
    Cone,

    /// <summary>From anywhere in a ball, outwards.</summary>
    Ball,

    /// <summary>From the rim of a lying ring, outwards.</summary>
    Ring,

    /// <summary>From anywhere in a box, upwards.</summary>
    Box,
}

/// <summary>How particles come, move and look: a file under content/fx. Curves run over a particle's life.</summary>
public sealed class Effect : Asset
{
    // When

    /// <summary>Seconds for which it emits; a loop begins again.</summary>
    public float Duration = 1;

    public float Delay;

    public bool Loop;

    /// <summary>Plays whenever its node becomes active.</summary>
    public bool AutoPlay;

    /// <summary>Particles a second.</summary>
    public float Rate;

    /// <summary>So many at once, at a time after the start.</summary>
    public List<Burst> Bursts = [];

    public int Max = 1000;

    /// <summary>Slow motion leaves it alone.</summary>
    public bool OnRealTime;

    // Where from

    public EmitShape Shape;

    public float Angle = 25,
        Radius;

    /// <summary>Half the size of the box.</summary>
    public Vector3 Box;

    // How they move

    public MinMax Life = 1,
        Speed = 1;

    public float Gravity,
        Drag;

    /// <summary>Places are kept in the node's space, so that they move along with it.</summary>
    public bool MovesAlong;

    /// <summary>They bounce at this height and keep so much of their speed; 0 lets them fall through.</summary>
    public float Ground,
        Bounce;

    // How they look

    /// <summary>A model under content/models, or else a picture that always faces the camera; without both a plain square.</summary>
    public string Model = "";

    public Sprite? Picture;

    public MinMax Size = 0.2f;

    /// <summary>Times the size, over a particle's life.</summary>
    public MinMax Growth = 1;

    /// <summary>Each takes one of these; without any it keeps its own.</summary>
    public List<Rgba> Colors = [];

    /// <summary>Stretches a model in width, height and depth.</summary>
    public Vector3 Proportions = Vector3.One;

    /// <summary>Models show the camera their back, which is where flat ones have their picture.</summary>
    public bool FacesCamera;

    /// <summary>How solid it is, over its life; models shrink instead.</summary>
    public MinMax Alpha = 1;

    /// <summary>Degrees a second.</summary>
    public MinMax Spin = 0;

    /// <summary>Begins turned any way.</summary>
    public bool Tumbles = true;

    /// <summary>Played and stopped together with it.</summary>
    public List<Effect> Children = [];

    public override IEnumerable<string> Validate()
    {
        if (Model.Length > 0 && !Content.Exists($"models/{Model}.toy"))
            yield return $"there is no model '{Model}'";
        if (Rate <= 0 && Bursts.Count == 0 && Loop)
            yield return "a loop without Rate or Bursts emits nothing";
    }
}

public sealed class Burst
{
    public float At;
    public int Count = 10;
}
