using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A tower or base of the enemy: it fires his units, and falls when its life is gone.</summary>
public sealed class Opponent : Component, IChunkElement, ITeamDescriptor, ICheckedContent
{
    /// <summary>Its life, in the numbers that the player reads on it.</summary>
    public int MaxLife = 50;
    public int TeamID = 1;
    public ESpawnPriority SpawnPriority = ESpawnPriority.LOW;
    public ShootConfig ShootConfig = null!;

    /// <summary>The model when whole. Its other stages have the same name with an ending.</summary>
    public string Look = "tower-small";
    public float LookScale = 1;

    /// <summary>Metres that units can touch: along its front, and in depth.</summary>
    public Vector2 Size = new(2.6f);

    /// <summary>Metres above the ground.</summary>
    public float LabelHeight = 1.6f;

    /// <summary>Its digits are 44 points high at 2.3, seen from the cannon.</summary>
    public float LabelSize = 2.3f;

    /// <summary>It vanishes in one effect instead of falling.</summary>
    public bool IgnoreDeathAnimation;
    public string DestroyParticle = "tower-fall";

    private OpponentBridge m_OpponentBridge = null!;
    private Attackable m_AttackableComponent = null!;
    private Shooter m_Shooter = null!;
    private OpponentLook m_Visual = null!;
    private Node m_Muzzle = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    public event Action<Opponent>? OnDead;
    public event Action<int>? OnTakenDamage;

    /// <summary>The stages of its fall; also for what chunk files wire to them.</summary>
    public event Action? OnDeathAnimationIn,
        OnDeathAnimationLoop,
        OnDeathAnimationOut;

    /// <summary>A champion hit one of them.</summary>
    public static Signal<ChampionUltimateFillsEvent> OnDamagedByChampion { get; } = new();

    public Attackable AttackableComponent => m_AttackableComponent;

    public Shooter Shooter => m_Shooter;

    /// <summary>It takes part in the fight.</summary>
    public bool IsActive { get; private set; }

    /// <summary>From its last blow until it lies.</summary>
    public bool IsFalling { get; private set; }

    public int TeamId => TeamID;

    /// <summary>What units steer to. Invalid while it takes no part.</summary>
    public GenerationalId EntityId => m_OpponentBridge.IsRegistered ? m_OpponentBridge.EntityId : GenerationalId.Invalid;

    protected override void Build(Builder b)
    {
        b.With(out m_AttackableComponent, life => life.DefaultMaxLife = MaxLife)
            .With<GeoRectangleTrigger>(out var area, a =>
            {
                a.Width = Size.Y;
                a.Height = Size.X;
                a.CanInteractWithAlly = true;
            })
            .With(out m_OpponentBridge, bridge =>
            {
                bridge.AttackableComponent = m_AttackableComponent;
                bridge.RectangleTrigger = area;
            })
            .Child(out m_Muzzle, m => m.At(0, 0, Size.Y / 2 + 0.4f))
            .With(out m_Shooter, gun =>
            {
                gun.Config = ShootConfig;
                gun.FirePositions = [m_Muzzle];
            })
            .Use(out m_Visual, look =>
            {
                look.Opponent = this;
                look.Model = Look;
                look.ModelScale = LookScale;
                look.LabelHeight = LabelHeight;
            })
            .With<AttackableSounds>(sounds => sounds.Attackable = m_AttackableComponent);
    }

    protected override void OnCreate()
    {
        int life = (int)(MaxLife * GeneralSettings.ShootMultiplier);
        m_AttackableComponent.SetMaxLife(MaxLife >= 1 && life <= 0 ? 1 : life);
        m_AttackableComponent.Init();
        m_AttackableComponent.OnTakenDamage += damage =>
        {
            if (ActiveInTree)
                OnTakenDamage?.Invoke(damage);
        };
        m_AttackableComponent.OnKilled += Fall;
        m_OpponentBridge.Init(this);
    }

    // The fight of a chunk

    public void Init(CrowdController crowd)
    {
        m_Shooter.Init(crowd);
    }

    public void Activate() => IsActive = true;

    public void Disable() => IsActive = false;

    public void ActivateInChunk(bool activate) => m_OpponentBridge.ActivateInChunk(activate);

    /// <summary>What its fall shows is loaded ahead.</summary>
    public void Preload() => m_Visual.Preload();

    /// <summary>To be seen only: for the world it stands there at once.</summary>
    public void DropIn(float after) => m_Visual.DropIn(after);

    // Damage and death

    /// <summary>Answers whether this blow killed it.</summary>
    public bool TakeDamageFromGameController(int attackedByTeam, int damage, DamageSource damageSource)
    {
        bool killed = m_AttackableComponent.TakeDamage(damage);
        if (damageSource == DamageSource.Champion)
            OnDamagedByChampion.Invoke(new((float)damage / FakeHealthMultiplier.Multiplier, Position, attackedByTeam));
        return killed;
    }

    /// <summary>Where no rival's base stands at the end of a level, the last opponent is stormed in its place: from now on it never dies.</summary>
    public void SetEndLevelSequenceState()
    {
        m_OpponentBridge.SetEndLevelSequenceState();
        m_AttackableComponent.IsDeathProtected = true;
    }

    /// <summary>The storm is over, and one that could not die falls at last.</summary>
    public void FallAfterStorm()
    {
        if (m_AttackableComponent.IsDeathProtected)
            OnDeathAnimationIn?.Invoke();
    }

    public void TriggerDeathSequenceLoop() => OnDeathAnimationLoop?.Invoke();

    public void TriggerDeathSequenceOut()
    {
        IsFalling = false;
        OnDeathAnimationOut?.Invoke();
    }

    private void Fall()
    {
        if (IgnoreDeathAnimation)
        {
            if (!IsActive)
                return;
            Active = false;
            m_Effects.Play(DestroyParticle, m_Visual.Position);
        }
        else
        {
            IsFalling = true;
            OnDeathAnimationIn?.Invoke();
        }
        IsActive = false;
        OnDead?.Invoke(this);
    }

    public IEnumerable<string> Validate()
    {
        if (MaxLife < 1)
            yield return "an opponent needs a life of 1 at least";
        if (TeamID is < 1 or > 2)
            yield return "the enemy's teams are 1 and 2";
        if (ShootConfig is null)
            yield return "names no ShootConfig";
        if (Forward.Z > 0.1f)
            yield return "turns its back on the player";
        foreach (string problem in Arena.CheckReach(this, Size.X / 2))
            yield return problem;
    }
}
