/*
 * Keeps the looks of one building in step with its model. Refresh runs when the Building changes
 * and decides whether the solid model, the glass plan and the crane are shown. The counted bricks
 * of a site and the rise in GlowUp both reach the shaders through ShowFill. While GlowUp raises a
 * new look, m_IsRising keeps Refresh from cutting in. Building must be set before Build runs, as
 * the model files and places are read from it.
 */
namespace Tumbrix.Meta;

/// <summary>A building in the scene: the model of its stage, at rest or at work, its plan in glass while it is built, and a crane beside it.</summary>
public sealed class BuildingController : Component
{
    private const float BrickDrop = 1.6f,
        RiseSeconds = 1.3f;

    private static readonly ShaderValue s_Fill = new("_Fill"),
        s_Drop = new("_Drop");

    public Building Building = null!;

    private Node m_Holder = null!;
    private Model m_Solid = null!,
        m_Ghost = null!,
        m_Crane = null!;
    private Particles m_Confetti = null!;
    private int m_VisibleBricks;
    private bool m_IsRising;

    public BuildingBubble Bubble { get; set; } = null!;

    public Vector3 ReceiveBricksPosition => ToWorld(new(0, 1.5f, 0));

    /// <summary>
    /// The first visual level adds no rise and the third adds two, so the place climbs with the
    /// building.
    /// </summary>
    public Vector3 RoofPosition => ToWorld(Config.BubblePlace + Vector3.UnitY * Config.BubbleRise * (Building.VisualLevel - 1));

    /// <summary>What its construction shows, which lags behind the player's tap while bricks fly.</summary>
    public int VisibleBricks
    {
        get => m_VisibleBricks;
        set
        {
            // Surplus is cut off: where 20 bricks are needed, 25 count as 20 and fill it to 1,
            // while 5 give 0.25. The drop is 0 once the shown count equals Building.CurrentBricks,
            // and BrickDrop until then.
            m_VisibleBricks = Math.Min(value, Config.BricksToBuild);
            ShowFill(m_VisibleBricks / (float)Config.BricksToBuild, m_VisibleBricks == Building.CurrentBricks ? 0 : BrickDrop);
        }
    }

    private BuildingConfig Config => Building.BuildingConfig;

    protected override void Build(Builder b)
    {
        string file = Config.GetModelForVisualLevel(Building.VisualLevel);
        b.At(Config.Place)
            .With<Collider>(x => (x.Size, x.Centre) = (Config.Size, new(0, Config.Size.Y / 2, 0)))
            .Child(out m_Holder, c => c.Turn(180 + Config.Turn).Model(out m_Solid, file).Model(out m_Ghost, Config.GetModelForVisualLevel(1)))
            .Model(out m_Crane, "city-site", m => (m.LocalPosition, m.LocalEuler) = (new(-Config.Size.X / 2 - 0.1f, 0, 1.2f), new(0, 20, 0)))
            .Particles(out m_Confetti, "fx/base-done", p => p.LocalPosition = new(0, Config.Size.Y * 0.8f, 0));
        m_Ghost.SetMaterials(Content.Get<Material>("materials/ghost")!);
    }

    protected override void OnCreate() => Building.OnChanged.Listen(this, Refresh, now: true);

    protected override void OnUpdate()
    {
        // Wrapped before the cast, since a float holds large times too coarsely for smooth poses.
        float time = (float)(Time.Now % 3600);
        if (Building.IsBuilt)
            m_Solid.Pose(Building.State is EState.JobRunning or EState.Upgrading ? "work" : "idle", time);
        if (m_Crane.Active)
            m_Crane.Pose("work", time);
    }

    /// <summary>The old look is taken down, and the new one rises brick by brick. A building that was just built only shows off.</summary>
    public IEnumerator<Wait> GlowUp()
    {
        string file = Config.GetModelForVisualLevel(Building.VisualLevel);
        if (m_Solid.File != file)
        {
            m_IsRising = true;
            // Sets the shader value directly, because ShowFill would switch the model off at 0 and
            // change the glass plan too.
            yield return Tween.Value(1f, 0, CityCamera.GlideSeconds, fill => m_Solid.Set(s_Fill, fill), owner: this).Ease(Ease.InQuad);
            m_Solid.Show(file);
            m_Solid.Set(s_Fill, 0f);
            Sound.Post("cityRise", this);
            // The drop stays whole until the fill reaches 5/6, then shrinks: at 0.9 it is 1.6 *
            // 0.6 = 0.96, and at 1 it is 0.
            yield return Tween.Value(0f, 1, RiseSeconds, fill => ShowFill(fill, BrickDrop * MathF.Min(1, (1 - fill) * 6)), owner: this);
            m_IsRising = false;
        }
        Celebrate();
    }

    public void ShowLevelUp()
    {
        m_Solid.Show(Config.GetModelForVisualLevel(Building.VisualLevel));
        Celebrate();
    }

    public void Hop()
    {
        // A hop during another tween is left out, so punches don't pile up on the holder's scale.
        if (!m_Holder.IsTweening)
            m_Holder.PunchScale(new(-0.06f, 0.14f, -0.06f), 0.45f, 2, 0.6f);
    }

    private void Celebrate()
    {
        m_Confetti.Play();
        Sound.Post("buildingDone", this);
        Haptics.Play(Haptic.Success);
        Hop();
    }

    private void Refresh()
    {
        bool isSite = Building.ConstructionState == BuildingConstructionState.Building;
        // A plot that is neither a site nor built shows nothing of its model. An upgrade keeps the
        // model and adds the crane.
        m_Holder.Active = isSite || Building.IsBuilt;
        m_Crane.Active = isSite || Building.State == EState.Upgrading;
        m_Ghost.Active = isSite;
        // Before it is built, the fill follows the bricks. A built one stands full, unless the
        // tween in GlowUp is driving the fill at the moment.
        if (!Building.IsBuilt)
            VisibleBricks = Building.CurrentBricks;
        else if (!m_IsRising)
            ShowFill(1, 0);
    }

    private void ShowFill(float fill, float drop)
    {
        m_Solid.Active = fill > 0;
        m_Solid.Set(s_Fill, fill);
        m_Solid.Set(s_Drop, drop);
        m_Ghost.Set(s_Fill, fill);
    }
}
