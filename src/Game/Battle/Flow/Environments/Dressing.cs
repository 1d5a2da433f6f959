namespace Tumbrix.Battle;

/// <summary>What makes an environment a place: its road, and what is scattered beside it.</summary>
public sealed class Dressing
{
    /// <summary>A model of 6 metres, whose first surface is the floor and whose second the kerbs.</summary>
    public string Road = "road";

    /// <summary>The sea, or the land in its place, and the colour of the fog around an arena. Without them, and always around the base at home, those of the environment.</summary>
    public Material? Ground;
    public Rgba? Haze;

    /// <summary>The height of the sea or the land around.</summary>
    public float Level = -3.1f;

    /// <summary>Placed in this order, so the large things come first, while there is room for them.</summary>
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

    /// <summary>Each thing stands on this model, such as an islet, whose size is so many times that of the thing. Empty: on nothing.</summary>
    public string On = "";
    public float OnSize = 1;

    /// <summary>Metres above the level at size 1.</summary>
    public float Lift;

    /// <summary>Degrees: left of the road, and right of it. Without them, any way.</summary>
    public List<float> Turn = [];
}
