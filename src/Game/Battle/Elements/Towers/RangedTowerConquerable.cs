using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// A gun tower on wheels that belongs to nobody, until one side has sent enough units into it. Then it fires for that side, whose crowd pushes it
/// along, and each unit of the other side that runs into it takes one off its health. A champion counts more, and is not used up.
/// </summary>
public sealed class RangedTowerConquerable : SpawnableBase
{
    /// <summary>Metres before the cannon, beyond which no enemy pushes it.</summary>
    private const float Nearest = 5;

    /// <summary>Of its width, what holds up a crowd: its own toys get by on both sides, also in a narrow lane.</summary>
    private const float Solid = 0.4f;

    private const float LookScale = 1.3f,
        VanishSeconds = 0.35f;

    private static readonly ShaderValue s_TeamColor = new("_TeamColor");

    /// <summary>The second number never comes.</summary>
    public Vector2 RequiredUnitsRange = new(20, 30);
    public int RequiredUnitsAdditionPerLeagueLevel = 10;

    /// <summary>What a mob counts, and what any larger unit does.</summary>
    public int MobsFillAmount = 1,
        ChampionsFillAmount = 10;

    /// <summary>Metres from the end of the road at which it stops; below 0 is before it.</summary>
    public float EndPositionOffset = -16;

    /// <summary>In mobs.</summary>
    public float Mass = 25;
    public float InvasionProjectileDuration = 0.5f;
    public Vector3 TravelingParticlesOffset = new(0, 2, 0);
    public Core.PoolDatas InvasionProjectilePool = null!;

    [Inject]
    private ILevelPurse m_Purse = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    private RangedTowerShooter m_Shooter = null!;
    private GroundBody m_Body = null!;
    private TouchedModel m_Tower = null!;
    private RangedTowerDisplay m_Display = null!;
    private Action m_OnMobCollected = null!;
    private Node m_Chunk = null!;
    private float m_Lane;
    private int m_CurrentAlliesUnits,
        m_CurrentEnemiesUnits;

    /// <summary>For what chunk files wire to them.</summary>
    public event Action? ConqueredByAllies,
        ConqueredByEnemies,
        Hit,
        Died;

    public int RequiredUnits { get; private set; }

    public int CurrentHealth { get; private set; }

    /// <summary>0 for the player, 1 for any enemy; none while it is neutral.</summary>
    public int? ConquerorTeamId { get; private set; }

    protected override void Build(Builder b)
    {
        base.Build(b);
        Trigger.CanInteractWithEnemy = true;
        b.With(out m_Body, body =>
            {
                body.Enabled = false;
                body.Mass = Mass;
                body.Radius = Solid * MathF.Min(Size.X, Size.Y) / 2;
            })
            .Use(out m_Tower, new Template<TouchedModel>(tower => tower.File = "turret"), tower => tower.Scale = new(LookScale))
            // High enough to be read over the sign of a gate that stands before the tower.
            .Use(out m_Display, display => display.LocalPosition = new(0, 1.8f, -1.5f));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Shooter = Get<RangedTowerShooter>()!;
        m_Shooter.Gun = m_Tower.Model.Find("turret/gun")!;
        m_Tower.Model.Set(s_TeamColor, Palette.Of("tin"));
        m_Chunk = Above<LevelDesignChunk>()?.Node ?? Parent!;
        m_OnMobCollected = OnMobCollected;
    }

    /// <summary>For what chunk files wire to it: the tower is gone, without a fall.</summary>
    public void DestroyTower()
    {
        ActivateInChunk(false);
        Active = false;
    }

    /// <summary>For what chunk files wire to it: the tower shrinks away in a puff, and is gone.</summary>
    public void Vanish()
    {
        m_Display.Active = false;
        m_Effects.Play("puff", m_Shooter.Gun.Position);
        m_Tower.ScaleTo(0, VanishSeconds).Ease(Ease.InBack).Then(DestroyTower);
    }

    protected override void SetSpawnableState(bool isActive)
    {
        m_Shooter.StopShooting();
        m_Body.Enabled = false;
        if (!isActive)
            return;
        RequiredUnits = Math.Max(
            1,
            Rng.Int((int)RequiredUnitsRange.X, (int)RequiredUnitsRange.Y) + RequiredUnitsAdditionPerLeagueLevel * m_Purse.LeagueTier
        );
        CurrentHealth = RequiredUnits;
        m_Lane = m_Chunk.ToLocal(Position).X;
        UpdateProgressBars();
    }

    /// <summary>Its wheels only roll along the road. At its end nobody has to push it any more, and nobody is held up by it.</summary>
    protected override void OnStep()
    {
        if (!m_Body.Enabled)
            return;
        var place = m_Chunk.ToLocal(Position);
        Position = m_Chunk.ToWorld(new(m_Lane, 0, MathF.Max(place.Z, Nearest)));
        m_Body.Enabled = place.Z < Arena.Length + EndPositionOffset;
    }

    protected override void OnUnitTouch(UnitOpti unit)
    {
        int side = unit.TeamId == 0 ? 0 : 1;
        if (side == ConquerorTeamId)
            return;
        bool isChampion = unit.Type == UnitType.CHAMPION;
        if (isChampion)
            GameController.SpendUnit(unit.Id, ConquerorTeamId ?? GenerationalId.InvalidId);
        else
            GameController.KillUnit(unit.Id, DeathAnim.Instant);
        m_Tower.Touch();
        if (ConquerorTeamId is null)
            InvadedBy(unit);
        else
            TakeDamage(isChampion ? ChampionsFillAmount : 1);
    }

    private void InvadedBy(UnitOpti unit)
    {
        int points = unit.Type == UnitType.NORMAL ? MobsFillAmount : ChampionsFillAmount;
        if (unit.TeamId == 0)
        {
            m_CurrentAlliesUnits += points;
            ShowEntrance(unit.Position);
        }
        else
            m_CurrentEnemiesUnits += points;
        UpdateProgressBars();
        if (m_CurrentAlliesUnits >= RequiredUnits)
            ConquestComplete(0);
        else if (m_CurrentEnemiesUnits >= RequiredUnits)
            ConquestComplete(1);
    }

    private void UpdateProgressBars() => m_Display.ShowConquest(m_CurrentAlliesUnits, m_CurrentEnemiesUnits, RequiredUnits);

    /// <summary>The toy is seen to hop in.</summary>
    internal void ShowEntrance(Vector3 from)
    {
        if (InvasionProjectilePool.Get<TweenedProjectile>() is not { } toy)
            return;
        toy.Position = from + TravelingParticlesOffset;
        toy.InitTween(m_Shooter.Gun.Position, InvasionProjectileDuration, 0, toy.Clear + m_OnMobCollected);
    }

    private void OnMobCollected()
    {
        if (!Alive)
            return;
        m_Effects.Play("puff", m_Shooter.Gun.Position);
        Sound.Post("turretEnter", this);
    }

    internal void ConquestComplete(int winnerTeam)
    {
        ConquerorTeamId = winnerTeam;
        m_Body.Enabled = true;
        m_Shooter.StartShooting(winnerTeam);
        m_Display.ShowHealth(CurrentHealth, winnerTeam);
        m_Tower.Model.Set(s_TeamColor, Palette.Of(winnerTeam == 0 ? "blue" : "red"));
        m_Tower.Jump(1.2f, 1, 0.4f);
        m_Effects.Play(winnerTeam == 0 ? "power-up" : "champion-landing", Position);
        Sound.Post(winnerTeam == 0 ? "turretWon" : "turretLost", this);
        (winnerTeam == 0 ? ConqueredByAllies : ConqueredByEnemies)?.Invoke();
    }

    private void TakeDamage(int damage)
    {
        CurrentHealth = Math.Max(0, CurrentHealth - damage);
        m_Display.ShowHealth(CurrentHealth, ConquerorTeamId!.Value);
        Sound.Post("towerHit", this);
        Hit?.Invoke();
        if (CurrentHealth <= 0)
            KillTower();
    }

    internal void KillTower()
    {
        Trigger.SetActive(false);
        m_Body.Enabled = m_Display.Active = m_Tower.Active = false;
        m_Shooter.StopShooting();
        m_Effects.Play("wall-bricks", Position);
        m_Effects.Play("champion-blast", Position);
        Sound.Post("wallFall", this);
        Died?.Invoke();
    }
}
