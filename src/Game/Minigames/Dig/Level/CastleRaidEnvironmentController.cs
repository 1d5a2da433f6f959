namespace Tumbrix.Minigames;

/// <summary>What frames the sand: rock below it and on both sides with lit niches in it, the back of its hollows, and turf, trees and clouds on top.</summary>
public sealed class CastleRaidEnvironmentController : Component
{
    /// <summary>Metres of rock, enough for the widest window.</summary>
    private const float Beyond = 32;
    private const float TurfLength = 4;

    /// <summary>The niches stand in staggered columns, where only a wide window sees them. In metres, as in niche.glsl.</summary>
    private const float NichePitch = 8.4f,
        NicheHalfSide = 2.2f,
        NicheFloor = -1.3f,
        NicheFront = -0.52f,
        FindSize = 2.2f;
    private static readonly float[] s_NicheColumns = [9.3f, 14.2f, 19.1f];

    private static readonly ShaderValue s_TeamColor = new("_TeamColor"),
        s_Tint = new("_StateTint");

    /// <summary>To each side of the middle, with their size.</summary>
    private static readonly (float Aside, float Size)[] s_Trees = [(4.4f, 1.3f), (7, 1.3f), (9.2f, 0.9f), (12.5f, 1.2f), (16, 1)];
    private static readonly Vector3[] s_Clouds = [new(-4.8f, 4.6f, 9), new(4.6f, 6.4f, 9), new(-2, 9.5f, 12), new(-13, 6, 9), new(12, 4, 9)];

    private readonly Mesh m_Back = new(),
        m_Niche = new();

    public void Init(int width, int height, DigGround ground)
    {
        float side = width / 2f;
        AddRock(-side - Beyond, -Beyond, -side, height);
        AddRock(side, -Beyond, side + Beyond, height);
        AddRock(-side - 1, -Beyond, side + 1, 0.1f).Move(0.1f * Vector3.UnitZ);

        float back = SandView.Depth - 0.05f;
        m_Back.AddQuad(new(-side - 1, -1, back), new(side + 1, -1, back), new(side + 1, height, back), new(-side - 1, height, back), -Vector3.UnitZ);
        Create<Model>(this).Show(m_Back, DigGround.Cave);

        AddNiches(height, ground.Finds);
        for (float x = -Beyond; x <= Beyond; x += TurfLength)
            AddModel("dig-turf", new(x, height, -0.5f), 1).Set(s_TeamColor, ground.Turf);
        for (int i = 0; i < 2 * s_Trees.Length && ground.Trees.Count > 0; i++)
        {
            var (aside, size) = s_Trees[i / 2];
            AddModel(ground.Trees[i % ground.Trees.Count], new(i % 2 == 0 ? -aside : aside, height, 0.8f), size);
        }
        foreach (var cloud in s_Clouds)
            AddModel("cloud", cloud + Vector3.UnitY * height, 0.62f).Set(s_Tint, new Vector4(0.4f));
    }

    protected override void OnDestroy()
    {
        m_Back.Dispose();
        m_Niche.Dispose();
    }

    private void AddNiches(int height, List<string> finds)
    {
        if (finds.Count == 0)
            return;
        const float Half = NicheHalfSide;
        m_Niche.AddQuad(new(-Half, -Half, 0), new(Half, -Half, 0), new(Half, Half, 0), new(-Half, Half, 0), -Vector3.UnitZ);
        for (int column = 0; column < 2 * s_NicheColumns.Length; column++)
        {
            float x = s_NicheColumns[column / 2] * (column % 2 == 0 ? -1 : 1),
                y = (column / 2 + column) % 2 * NichePitch / 2 - NichePitch / 2;
            for (int row = 0; y < height - 2 * Half; row++, y += NichePitch)
                AddNiche(new(x, y, NicheFront), finds[(column + 2 * row) % finds.Count]);
        }
    }

    private void AddNiche(Vector3 place, string find)
    {
        Create<Model>(this, niche => niche.Position = place).Show(m_Niche, DigGround.Niche);
        var model = AddModel(find, place, 1);
        var file = model.Asset!.File;
        var size = file.Max - file.Min;
        float scale = FindSize / MathF.Max(size.X, size.Y);
        // Flattened, so that it keeps to its niche when the camera sees it from the side.
        model.Scale = new(scale, scale, scale * 0.4f);
        model.Position = place + new Vector3(0, NicheFloor - file.Min.Y * scale, -size.Z * scale * 0.2f);
        model.LocalEuler = new(0, 180, 0);
    }

    private Bedrock AddRock(float left, float bottom, float right, float top) =>
        Create(new Template<Bedrock>(rock => rock.Corners = [new(left, bottom), new(right, bottom), new(right, top), new(left, top)]), this);

    private Model AddModel(string file, Vector3 place, float size) => Create(new Template<Model>(model => model.File = file), this, model =>
        {
            model.Position = place;
            model.Scale = new(size);
        });
}
