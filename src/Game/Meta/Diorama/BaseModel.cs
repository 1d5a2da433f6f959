namespace Tumbrix.Meta;

/// <summary>A base as it stands on the sea: its ground, the buildings that rise brick by brick, and what appears around them.</summary>
public sealed class BaseModel : Component
{
    public const int Buildings = 5;

    private const int Digits = 3;

    private static readonly ShaderValue s_Fill = new("_Fill"),
        s_Drop = new("_Drop"),
        s_TeamColor = new("_TeamColor");

    private readonly Building[] m_Buildings = new Building[Buildings];
    private readonly List<Building> m_Moving = [];
    private readonly List<Model> m_Harbour = [];
    private bool m_IsInBattle;

    /// <summary>bay, fair, kingdom, dunes, frost, stars; numbers, only for numbered ones; soon, where no base is known yet.</summary>
    public string Theme = "bay";

    /// <summary>Above 0 the base is built in the shape of its number: units, tens, hundreds, and at last the theme's landmark.</summary>
    public int Number;

    /// <summary>Of all that has no colour of its own: digits, and what waits beyond the last base.</summary>
    public Rgba Color = Rgba.Clear,
        GroundColor = Rgba.Clear;

    /// <summary>The arc on which the digits stand: its middle, its centre, and how large they are on it.</summary>
    public Vector3 NumberCenter = new(0, 0, -2.3f),
        NumberPivot = new(0, 0, 9);
    public float NumberWidth = 2.95f,
        NumberScale = 1;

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
                b.Model(out var part, name, m => Place(m, nodes[i].Position, nodes[i].Rotation));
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
        var (solid, ghost) = (m_Buildings[building].Solid, m_Buildings[building].Ghost);
        if (solid is null || ghost is null)
            return;
        solid.Set(s_Fill, fill);
        solid.Set(s_Drop, drop);
        ghost.Set(s_Fill, fill);
        (solid.Active, ghost.Active) = (fill > 0, fill < 1 && !m_IsInBattle);
        foreach (var prop in m_Buildings[building].Props)
            prop.Active = fill > 0 || m_IsInBattle;
        m_Buildings[building].IsFinished = fill >= 1;
    }

    /// <summary>In battle there are no plans for what isn't built, and no water for a boat.</summary>
    public void ShowDioramaAsGameplayElement()
    {
        m_IsInBattle = true;
        foreach (var part in m_Harbour)
            part.Active = false;
    }

    /// <summary>Where the next brick goes: the middle of the building, as high as it stands.</summary>
    public Vector3 WorkPlace(int building, float fill) =>
        m_Buildings[building].Solid is { Asset: { } asset } solid ? solid.ToWorld(new(0, asset.File.Max.Y * fill, 0)) : Position;

    /// <summary>The whole building, to let it hop. Null where the base has none.</summary>
    public Node? HolderOf(int building) => m_Buildings[building].Holder;

    public IReadOnlyList<Model> PropsOf(int building) => m_Buildings[building].Props;

    /// <summary>Sails and wheels of finished buildings turn.</summary>
    protected override void OnUpdate()
    {
        foreach (var building in m_Moving)
            if (building.IsFinished)
                building.Solid!.Pose(building.Clip, (float)(Time.Now % 600));
    }

    private static void Place(Model model, Vector3 position, Quaternion rotation) =>
        (model.LocalPosition, model.LocalRotation) = (position, rotation);

    private void AddBuilding(Builder b, int number, string file, Vector3 position, Quaternion rotation, float scale = 1)
    {
        Model solid = null!,
            ghost = null!;
        b.Child(out var holder, c => c.Model(out solid, file).Model(out ghost, file));
        (holder.LocalPosition, holder.LocalRotation, holder.Scale) = (position, rotation, new(scale));
        solid.Set(s_TeamColor, Color);
        ghost.SetMaterials(Content.Get<Material>("materials/ghost")!);
        var building = m_Buildings[number];
        (building.Holder, building.Solid, building.Ghost) = (holder, solid, ghost);
        if (solid.Clips.Count == 0)
            return;
        building.Clip = solid.Clips[0].Name;
        m_Moving.Add(building);
    }

    /// <summary>The digits turn their backs on the middle of the arc, and the whole number is centred on it.</summary>
    private void AddNumber(Builder b)
    {
        float radius = Vector3.Distance(NumberCenter, NumberPivot);
        int rest = Number;
        for (int i = 0; i < Digits; i++, rest /= 10)
        {
            var way = Vector3.Normalize(NumberCenter + new Vector3(((Digits - 1) / 2f - i) * NumberWidth, 0, 0) - NumberPivot);
            AddBuilding(b, i, $"digit-{rest % 10}", NumberPivot + way * radius, Num.Look(way, Vector3.UnitY, Quaternion.Identity), NumberScale);
        }
        AddBuilding(b, Digits, $"base-{Theme}-{Buildings}", new(0, 0, 2.9f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
    }

    private bool IsAmongDigits(Vector3 place) => MathF.Abs(place.X) < Digits * NumberWidth / 2 + 0.6f && place.Z is > -3.9f and < 5;

    private sealed class Building
    {
        public readonly List<Model> Props = [];
        public Node? Holder;
        public Model? Solid,
            Ghost;
        public string Clip = "";
        public bool IsFinished;
    }
}
