using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Sends the units that touch it somewhere else: in its own direction, or where one of the directions below it says.</summary>
public sealed class EnemyUnitGuide : Effector, IChunkElement, ICheckedContent
{
    /// <summary>Metres to the side and forward.</summary>
    public Vector2 Size = new(2.3f, 2.7f);

    public string Look = "guide";

    /// <summary>Whom it leads: the player's units, the enemy's.</summary>
    public bool LeadsAllies = true,
        LeadsEnemies = true;

    private readonly List<GuideDirection> m_Directions = [];
    private UnitGuideBridge m_UnitGuideBridge = null!;

    /// <summary>One, or a row of them where the way is wide.</summary>
    private TouchedModel[] m_Arrows = [];

    public void ActivateInChunk(bool activate) => m_UnitGuideBridge.ActivateInChunk(activate);

    public override void ChangeActiveState(bool active) => m_UnitGuideBridge.SetActive(active);

    /// <summary>Answers either a direction or a target.</summary>
    public void OnUnitTouched(int teamId, out Vector3 direction, out GenerationalId targetEntityId)
    {
        foreach (var arrow in m_Arrows)
            arrow.Touch();
        Sound.Post("guide", this);
        var chosen = Choose(teamId);
        direction =
            chosen is null ? Forward
            : chosen.Target is null ? chosen.Forward
            : default;
        // Asked at the touch: opponents get a new id with each chunk.
        targetEntityId = chosen?.Target?.EntityId ?? GenerationalId.Invalid;
    }

    protected override void Build(Builder b)
    {
        b.With<GeoRectangleTrigger>(out var area, a =>
            {
                a.Width = Size.Y;
                a.Height = Size.X;
                a.CanInteractWithAlly = LeadsAllies;
                a.CanInteractWithEnemy = LeadsEnemies;
            })
            .With(out m_UnitGuideBridge, bridge => bridge.RectangleTrigger = area);
        m_Arrows = new TouchedModel[Math.Max(1, (int)(Size.X / Size.Y))];
        float width = Size.X / m_Arrows.Length;
        for (int i = 0; i < m_Arrows.Length; i++)
            b.Use(out m_Arrows[i], arrow =>
            {
                arrow.File = Look;
                arrow.LocalPosition = new((i + 0.5f) * width - Size.X / 2, 0, 0);
                arrow.Scale = new(width / 1.5f, 1, MathF.Max(Size.Y, width) / 1.8f);
            });
    }

    protected override void OnCreate()
    {
        this.AllBelow(m_Directions);
        m_UnitGuideBridge.Init(this);
    }

    protected override void OnUpdate()
    {
        foreach (var arrow in m_Arrows)
            arrow.Model.Pose("live", (float)(Time.Now % 600));
    }

    /// <summary>With nothing open to the team, the first one.</summary>
    private GuideDirection? Choose(int teamId)
    {
        float sum = 0;
        foreach (var direction in m_Directions)
            if (direction.IsOpenTo(teamId))
                sum += direction.Chances;
        float left = Rng.Float(0, sum);
        foreach (var direction in m_Directions)
        {
            if (!direction.IsOpenTo(teamId))
                continue;
            left -= direction.Chances;
            if (left <= float.Epsilon)
                return direction;
        }
        return m_Directions.Count > 0 ? m_Directions[0] : null;
    }

    public IEnumerable<string> Validate()
    {
        if (Size.X <= 0 || Size.Y <= 0)
            yield return "has no Size that units can touch";
        if (this.AllBelow(new List<GuideDirection>()).Exists(direction => direction.Chances <= 0))
            yield return "all Chances must be above 0";
        foreach (string problem in Arena.CheckReach(this, Size.X / 2))
            yield return problem;
    }
}
