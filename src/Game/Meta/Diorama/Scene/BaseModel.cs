namespace Tumbrix.Meta;

/// <summary>A base as it stands on the sea: its ground, the buildings that rise brick by brick, and what appears around them.</summary>
public sealed class BaseModel : Component
{
    public const int Buildings = 5;

    private const int FewestDigits = 3;

    /// <summary>Metres from the middle, on either side.</summary>
    private const float BesideBanner = 5.9f;

    /// <summary>Stands for the segment after the digits.</summary>
    private const int Last = -1;

    /// <summary>Where the theme's five buildings stand around a number: place, turn, size, and the segment with which each rises.</summary>
    private static readonly (Vector3 Place, float Turn, float Size, int Segment)[] s_AroundNumber =
    [
        (new(-4.85f, 0, -0.9f), 150, 0.68f, 2),
        (new(4.85f, 0, -0.9f), 210, 0.68f, 0),
        (new(-3.7f, 0, 3), 160, 0.92f, 1),
        (new(3.7f, 0, 3), 200, 0.92f, 1),
        (new(0, 0, 2.7f), 180, 0.92f, Last),
    ];

    private static readonly ShaderValue s_Fill = new("_Fill"),
        s_Drop = new("_Drop"),
        s_TeamColor = new("_TeamColor");

    private readonly Building[] m_Buildings = new Building[Buildings];
    private readonly List<Model> m_Harbour = [];
    private bool m_IsInBattle;

    /// <summary>One of content/dioramas/themes; "soon" where no base is known yet.</summary>
    public string Theme = "bay";

    /// <summary>Above 0 the base is built in the shape of its number: units, tens, hundreds, thousands if it has any, and at last the theme's landmark. The other buildings rise beside them.</summary>
    public int Number;

    /// <summary>The models of the digits have this name, a hyphen and their figure.</summary>
    public string DigitLook = "digit";

    /// <summary>The colour of all that has none of its own: digits, and what waits beyond the last base.</summary>
    public Rgba Color = Rgba.Clear,
        GroundColor = Rgba.Clear;

    /// <summary>The arc on which the digits stand: its middle, its centre, and how large each of three is on it.</summary>
    public Vector3 NumberCenter = new(0, 0, -3.1f),
        NumberPivot = new(0, 0, 9);
    public float NumberWidth = 2.4f,
        NumberScale = 0.86f;

    /// <summary>Degrees by which the digits lean back: seen from above, upright ones would close their holes.</summary>
    public float NumberLean = 22;

    private int Digits => DigitsOf(Number);

    /// <summary>Small numbers are filled up with zeros.</summary>
    public static int DigitsOf(int number) => number < 1000 ? FewestDigits : FewestDigits + 1;

    protected override void Build(Builder b)
    {
        b.Model(out var ground, $"base-{Theme}");
        for (int i = 0; i < Buildings; i++)
            m_Buildings[i] = new();
        if (ground.Asset is null)
            return;
        ground.Set(s_TeamColor, GroundColor);
        // The ground's nodes say what stands where: "building-2", "jetty", or "tree-mint@3" for a tree that comes with the third building.
        var nodes = ground.Asset.File.Nodes;
        for (int i = 1; i < nodes.Length; i++)
        {
            string name = nodes[i].Name;
            int at = name.IndexOf('@');
            if (name.StartsWith("building-", StringComparison.Ordinal))
            {
                if (Number == 0)
                    AddBuilding(b, name[^1] - '1', $"base-{Theme}-{name[^1]}", nodes[i].Position, nodes[i].Rotation);
            }
            else if (at < 0)
            {
                b.Model(out var part, name, m =>
                {
                    // The home page's banner lies before the harbour: what swims keeps clear of its sides, and the jetty ends behind it.
                    bool swims = name != "jetty";
                    var place = nodes[i].Position;
                    Place(m, swims ? place with { X = MathF.Sign(place.X) * BesideBanner } : place, nodes[i].Rotation);
                    if (!swims)
                        m.Scale = new(1, 1, 0.8f);
                });
                m_Harbour.Add(part);
            }
            else if (Number == 0 || !IsAmongDigits(nodes[i].Position))
            {
                b.Model(out var prop, name[..at], m => Place(m, nodes[i].Position, nodes[i].Rotation));
                m_Buildings[Math.Min(name[^1] - '1', Number == 0 ? Buildings : Digits)].Props.Add(prop);
            }
        }
        if (Number > 0)
            AddNumber(b);
    }

    /// <summary>0: a glass ghost of what will be. 1: finished. Its props come with the first brick. The newest bricks come down from that height.</summary>
    public void SetFill(int building, float fill, float drop = 0)
    {
        foreach (var (_, solid, ghost) in m_Buildings[building].Parts)
        {
            solid.Set(s_Fill, fill);
            solid.Set(s_Drop, drop);
            ghost.Set(s_Fill, fill);
            solid.Active = fill > 0;
            ghost.Active = fill < 1 && !m_IsInBattle;
        }
        foreach (var prop in m_Buildings[building].Props)
            prop.Active = fill > 0 || m_IsInBattle;
        m_Buildings[building].IsFinished = fill >= 1;
    }

    /// <summary>In battle there are no plans for what isn't built, and no water for a boat.</summary>
    public void ShowDioramaAsGameplayElement()
    {
        m_IsInBattle = true;
        ShowHarbour(false);
    }

    public void ShowHarbour(bool show)
    {
        foreach (var part in m_Harbour)
            part.Active = show;
    }

    /// <summary>Where the next brick goes: the middle of the building, as high as it stands.</summary>
    public Vector3 WorkPlace(int building, float fill) =>
        m_Buildings[building].Parts is [{ Solid: { Asset: { } asset } solid }, ..] ? solid.ToWorld(new(0, asset.File.Max.Y * fill, 0)) : Position;

    /// <summary>The whole building, to let it hop. Null where the base has none.</summary>
    public Node? HolderOf(int building) => m_Buildings[building].Parts is [var main, ..] ? main.Holder : null;

    public IReadOnlyList<Model> PropsOf(int building) => m_Buildings[building].Props;

    /// <summary>Sails and wheels of finished buildings turn, and the boat rocks.</summary>
    protected override void OnUpdate()
    {
        foreach (var building in m_Buildings)
            if (building.IsFinished)
                foreach (var part in building.Parts)
                    Animate(part.Solid);
        foreach (var part in m_Harbour)
            Animate(part);
    }

    private static void Animate(Model model)
    {
        if (model.Clips.Count > 0)
            model.Pose(model.Clips[0].Name, (float)(Time.Now % 600));
    }

    private static void Place(Model model, Vector3 position, Quaternion rotation)
    {
        model.LocalPosition = position;
        model.LocalRotation = rotation;
    }

    private void AddBuilding(Builder b, int number, string file, Vector3 position, Quaternion rotation, float scale = 1)
    {
        Model solid = null!,
            ghost = null!;
        b.Child(out var holder, c => c.Model(out solid, file).Model(out ghost, file));
        holder.LocalPosition = position;
        holder.LocalRotation = rotation;
        holder.Scale = new(scale);
        solid.Set(s_TeamColor, Color);
        ghost.SetMaterials(Content.Get<Material>("materials/ghost")!);
        m_Buildings[number].Parts.Add(new(holder, solid, ghost));
    }

    /// <summary>The digits turn their backs on the middle of the arc, and the whole number is centred on it.</summary>
    private void AddNumber(Builder b)
    {
        float radius = Vector3.Distance(NumberCenter, NumberPivot);
        // Four digits share the room of three.
        float share = (float)FewestDigits / Digits;
        int rest = Number;
        for (int i = 0; i < Digits; i++, rest /= 10)
        {
            var way = Vector3.Normalize(NumberCenter + new Vector3(((Digits - 1) / 2f - i) * NumberWidth * share, 0, 0) - NumberPivot);
            var turn =
                Num.Look(way, Vector3.UnitY, Quaternion.Identity)
                * Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(-NumberLean));
            AddBuilding(b, i, $"{DigitLook}-{rest % 10}", NumberPivot + way * radius, turn, NumberScale * share);
        }
        foreach (var (i, (place, turn, size, segment)) in s_AroundNumber.Index())
            AddBuilding(
                b,
                segment == Last ? Digits : segment,
                $"base-{Theme}-{i + 1}",
                place,
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn)),
                size
            );
    }

    private bool IsAmongDigits(Vector3 place) => MathF.Abs(place.X) < FewestDigits * NumberWidth / 2 && MathF.Abs(place.Z - NumberCenter.Z) < 1;

    private readonly record struct Part(Node Holder, Model Solid, Model Ghost);

    /// <summary>What rises with one segment. Bricks fly to its first part.</summary>
    private sealed class Building
    {
        public readonly List<Part> Parts = [];
        public readonly List<Model> Props = [];
        public bool IsFinished;
    }
}
