namespace Tumbrix.Battle;

/// <summary>What makes an environment a place: its road, and what is scattered beside it.</summary>
public sealed class Dressing
{
    /// <summary>A model of 6 metres, whose first surface is the floor and whose second the kerbs.</summary>
    public string Road = "road";

    /// <summary>Around an arena they take the place of the environment's sea and fog, which its base at home keeps.</summary>
    public Material? Ground;
    public Rgba? Haze;

    /// <summary>The height of the sea or the land around.</summary>
    public float Level = -3.1f;

    /// <summary>Earlier rows get their places first: the large things go there.</summary>
    public List<PropRow> Props = [];

    /// <summary>What the props may cost at the lowest quality. A setting in which no rival's base stands can afford more.</summary>
    public int TrianglesPerMetre = 210;

    public IEnumerable<string> Models => Props.SelectMany(row => row.Models.Append(row.On)).Append(Road).Where(model => model.Length > 0);

    public void Apply(Air air)
    {
        air.Sky = Ground ?? air.Sky;
        air.FogColor = Haze ?? air.FogColor;
    }
}

/// <summary>Things of one sort along both sides of the road. Pairs are the least and the most of a random number.</summary>
public sealed class PropRow
{
    public List<string> Models = [];

    /// <summary>Metres from the middle of the road, and from one to the next.</summary>
    public Vector2 Aside = new(9, 12),
        Every = new(8, 14);
    public Vector2 Size = Vector2.One;

    /// <summary>Metres around one of size 1 that stay free.</summary>
    public float Room = 1;

    /// <summary>Each stands on this model, which has this size beside its own.</summary>
    public string On = "";
    public float OnSize = 1;

    /// <summary>Metres above the level at size 1.</summary>
    public float Lift;

    /// <summary>Degrees: left of the road, and right of it. Without them, any way.</summary>
    public List<float> Turn = [];
}
