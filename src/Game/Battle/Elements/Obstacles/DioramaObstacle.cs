using Tumbrix.Meta;
using Tumbrix.Simulation;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>A rival's base at the end of a level. It can't be destroyed: every blow knocks bricks out of it.</summary>
public sealed class DioramaObstacle : Obstacle
{
    /// <summary>Over the pad on which it stands.</summary>
    private const float GroundHeight = 0.15f;

    /// <summary>Metres around a building's middle at which units strike it, and that they leave free on their way to another.</summary>
    private const float BuildingReach = 1.5f,
        BuildingRoom = 1.2f;

    /// <summary>A building smokes once less than this is left of it.</summary>
    private const float DamagedBelow = 0.75f;

    /// <summary>In hundredths of what the player reads: so much damage takes one whole building.</summary>
    public int AmountOfDamageToDepleteOneSegment = 5000;
    public string DamageSound = "towerHit",
        BuildingLostSound = "towerFall";

    /// <summary>Bricks that fly out at each blow, and when a building is gone.</summary>
    public int ChipsPerBlow = 4,
        ChipsPerBuilding = 40;

    /// <summary>Seconds for which the crowd runs against a shield before it is thrown back.</summary>
    public float ShieldExplosionDelay = 1.4f;

    [Inject]
    private GameplayCollectedBricks m_Bricks = null!;

    private BaseModel m_Base = null!;
    private CityDioramaController? m_City;
    private readonly List<Node> m_Walls = [];
    private Particles m_Chips = null!,
        m_Smoke = null!;
    private ShieldDomeFx m_Shield = null!;
    private DioramaBase m_Diorama = null!;
    private ResourceCollector m_ResourceCollector = null!;
    private int m_DamageAmountToApply;
    private bool m_IsShieldShown;

    public DioramaObstacle()
    {
        Look = "";
        Radius = 6.6f;
    }

    /// <summary>The first blow found a shield.</summary>
    public event Action? OnShieldBroken;

    public bool IsShielded => m_City?.HasShield ?? m_Diorama.HasShield;

    public void InitWithDiorama(DioramaBase diorama, ITemplate<BaseModel> look)
    {
        m_Diorama = diorama;
        // Beside it, not below: the obstacle itself goes from building to building.
        m_Base = Create(look, Parent, model => model.LocalPosition = new(0, GroundHeight, 0));
        m_Base.ShowDioramaAsGameplayElement();
        ShowProgress();
    }

    /// <summary>The crowd goes for a city's pile.</summary>
    public void InitWithBaseBuilderDiorama(CityDioramaData city) =>
        m_City = Create(new Template<CityDioramaController>(x => x.Data = city), Parent, x => x.LocalPosition = new(0, GroundHeight, 0));

    /// <summary>From now on the player's units can storm it.</summary>
    public void OnEndLevelSequenceStarted()
    {
        if (!IsShielded)
            OpenLawn();
        Bridge.IsTargetOpti = true;
        Bridge.Init(this, 0, interactWithAlly: true, interactWithEnemy: false, specialDamageTaken: true, isDeathProtected: true);
        base.ActivateInChunk(true);
    }

    /// <summary>It belongs to no chunk.</summary>
    public override void ActivateInChunk(bool activate) { }

    public override bool TakeDamageFromGameController(int damage)
    {
        if (!IsShielded)
            m_DamageAmountToApply += damage;
        else if (!m_IsShieldShown)
        {
            m_IsShieldShown = true;
            m_Shield.Switch(on: true, animate: true);
            Tween.Later(ShieldExplosionDelay, ExplodeShield, owner: this);
            OnShieldBroken?.Invoke();
        }
        return false;
    }

    public override IEnumerable<string> Validate() => [];

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Particles(out m_Chips, "fx/base-chips")
            .Particles(out m_Smoke, "fx/base-damage")
            .Use(out m_Shield, dome =>
            {
                dome.Radius = dome.Height = Radius + 0.5f;
                dome.ActivateDuration = 0.25f;
            });
    }

    protected override void OnCreate() => m_ResourceCollector = new(m_Bricks, this, ResourceCollectionSource.DioramaObstacle);

    /// <summary>All blows of a frame count together.</summary>
    protected override void OnUpdate()
    {
        if (m_DamageAmountToApply <= 0)
            return;
        int damage = m_DamageAmountToApply;
        m_DamageAmountToApply = 0;
        int bricks = m_ResourceCollector.GiveResources(damage);
        Sound.Post(DamageSound, this);
        if ((m_City ?? (Component)m_Base) is { IsTweening: false } hit)
            hit.PunchScale(new(0.03f), Rng.Float(0.2f, 0.4f), 1);
        if (m_City is null)
        {
            TakeBricks(damage);
            return;
        }
        m_City.ApplyDamage(bricks);
        m_Chips.Position = m_City.PilePosition;
        m_Chips.Emit(ChipsPerBlow);
    }

    protected override void OnDisable()
    {
        if (m_DamageAmountToApply > 0)
            m_ResourceCollector.GiveResources(m_DamageAmountToApply);
        m_DamageAmountToApply = 0;
    }

    private void ExplodeShield()
    {
        m_Shield.Switch(on: false, animate: true);
        Create<ShieldExplosionParticleController>(this).Explode();
    }

    /// <summary>One building falls in a frame at most; what is left goes on to the next.</summary>
    private void TakeBricks(int damage)
    {
        int segment = m_Diorama.DioramaSegmentIndex,
            spent = m_Diorama.DioramaSegmentSpentResources;
        if (segment == 0 && spent <= 0)
            return;
        spent -= (int)((float)m_Diorama.GetSegmentResources(segment) / Math.Max(AmountOfDamageToDepleteOneSegment, 1) * damage);
        m_Chips.Position = m_Base.WorkPlace(segment, MathF.Max(spent, 0) / m_Diorama.GetSegmentResources(segment));
        m_Chips.Emit(spent > 0 ? ChipsPerBlow : ChipsPerBuilding);
        if (spent <= 0)
            Sound.Post(BuildingLostSound, this);
        if (spent <= 0 && segment > 0)
            spent += m_Diorama.GetSegmentResources(--segment);
        m_Diorama.OverrideDioramaSegmentIndexFromGameplay(segment);
        m_Diorama.OverrideDioramaSegmentSpentResourcesFromGameplay(Math.Max(spent, 0));
        ShowProgress();
        GoToBuilding();
        ShowDamage(segment, MathF.Max(spent, 0) / m_Diorama.GetSegmentResources(segment));
    }

    private void ShowDamage(int segment, float left)
    {
        m_Smoke.Position = m_Base.WorkPlace(segment, left);
        if (left >= DamagedBelow)
            m_Smoke.Stop();
        else if (!m_Smoke.IsPlaying)
            m_Smoke.Play();
    }

    /// <summary>Without a shield the units run on to the lawn, around what stands there.</summary>
    private void OpenLawn()
    {
        Get<GeoCircleTrigger>()!.Radius = BuildingReach;
        if (m_City is not null)
        {
            foreach (var building in m_City.Buildings)
                Create(new Template<GroundShape>(wall => wall.Radius = BuildingRoom), Parent).Position = building.Position with { Y = Position.Y };
            Position = m_City.PilePosition with { Y = Position.Y };
            return;
        }
        for (int i = 0; i < m_Diorama.DioramaSegmentIndex; i++)
        {
            m_Walls.Add(Create(new Template<GroundShape>(wall => wall.Radius = BuildingRoom), Parent).Node);
            m_Walls[i].Position = PlaceOf(i);
        }
        GoToBuilding();
    }

    private void GoToBuilding()
    {
        Position = PlaceOf(m_Diorama.DioramaSegmentIndex);
        for (int i = m_Diorama.DioramaSegmentIndex; i < m_Walls.Count; i++)
            m_Walls[i].Active = false;
    }

    private Vector3 PlaceOf(int building) => m_Base.WorkPlace(building, 0) with { Y = Position.Y };

    private void ShowProgress()
    {
        for (int i = 0; i < BaseModel.Buildings; i++)
            m_Base.SetFill(i, i < m_Diorama.SegmentsCount ? m_Diorama.GetDioramaProgressFactorForSegment(m_Diorama.DioramaIndex, i) : 0);
    }
}
