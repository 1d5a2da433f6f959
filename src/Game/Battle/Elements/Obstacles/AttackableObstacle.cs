using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>An obstacle with health, that units can break.</summary>
public class AttackableObstacle : Obstacle
{
    /// <summary>Seconds: under a whole crowd it would rain them.</summary>
    private const float ChipsEvery = 0.12f;

    private static readonly ShaderValue s_Built = new("_Fill");

    /// <summary>As the player reads it; 0 or less can't be destroyed.</summary>
    public int Health = 10;
    public bool SpecialDamageTaken,
        IsDeathProtected;
    public string OnHitParticles = "wall-chips",
        OnDeathParticles = "wall-bricks",
        HitSound = "unitHit",
        DeathSound = "wallFall";

    /// <summary>Where its health stands above it; none for 0.</summary>
    public float LabelHeight = 1.3f;

    [Inject]
    private EffectPools m_Effects = null!;

    private WorldLabel? m_HealthText;
    private double m_NextChips;
    private int m_CurrentHealth,
        m_FullHealth;

    public event Action<int>? onTakenDamage;

    /// <summary>No code listens: a chunk's file can wire something to these.</summary>
    public event Action? Hit,
        Died;

    /// <summary>In hundredths of what the player reads.</summary>
    public int CurrentHealth
    {
        get => m_CurrentHealth;
        set
        {
            m_CurrentHealth = value;
            m_FullHealth = Math.Max(m_FullHealth, value);
            m_HealthText?.Show(FakeHealthMultiplier.Shown(value));
            // What is laid from bricks loses them from the top; a row of them stands to the end.
            if (m_FullHealth > 0)
                Model.Model.Set(s_Built, Num.Lerp(0.35f, 1, HealthLeft));
        }
    }

    /// <summary>1 for a whole one.</summary>
    protected float HealthLeft => m_FullHealth > 0 ? (float)m_CurrentHealth / m_FullHealth : 1;

    protected virtual bool IsLabelInFront => true;

    /// <summary>Behind its number, or none.</summary>
    protected virtual string LabelPlate => "";

    /// <summary>Beside its number, or none.</summary>
    protected virtual string LabelIcon => "";

    public override void ActivateInChunk(bool activate)
    {
        if (CurrentHealth > 0 || IsDeathProtected)
            base.ActivateInChunk(activate);
    }

    public override bool TakeDamageFromGameController(int damage)
    {
        CurrentHealth -= damage;
        Model.Touch();
        Sound.Post(HitSound, this);
        Hit?.Invoke();
        onTakenDamage?.Invoke(damage);
        ShowChips();
        if (Health <= 0 || CurrentHealth > 0)
            return false;
        m_Effects.Play(OnDeathParticles, Position);
        Sound.Post(DeathSound);
        Died?.Invoke();
        Active = false;
        return true;
    }

    public override IEnumerable<string> Validate()
    {
        if (Health <= 0 && !IsDeathProtected)
            yield return "has no health, so no unit can break it";
        foreach (string problem in base.Validate())
            yield return problem;
    }

    /// <summary>Here and there along its top, without the game's luck: that is for the fight.</summary>
    private void ShowChips()
    {
        if (Time.Now < m_NextChips)
            return;
        m_NextChips = Time.Now + ChipsEvery;
        float along = (float)(Time.Now * 3.7 % 1) - 0.5f;
        m_Effects.Play(OnHitParticles, Position + new Vector3(along * Size.X * 0.7f, 1, 0));
    }

    protected override void Build(Builder b)
    {
        base.Build(b);
        if (LabelHeight <= 0)
            return;
        b.Use(out WorldLabel text, l =>
        {
            l.IsInFront = IsLabelInFront;
            l.Style = "heading";
            l.Plate = LabelPlate;
            l.Icon = LabelIcon;
            l.Size = 1.4f;
            l.LocalPosition = new(0, LabelHeight, -Size.Y / 2 - 0.1f);
        });
        m_HealthText = text;
    }

    protected override void OnCreate()
    {
        int stored = FakeHealthMultiplier.Multiplier * (int)(GeneralSettings.ShootMultiplier * Health);
        CurrentHealth = Health > 0 && stored <= 0 ? 1 : stored;
        base.OnCreate();
    }

    /// <summary>Nobody has to break it any more, and its number would stand in the picture of the storm.</summary>
    protected override void OnWon() => m_HealthText?.Active = false;

    protected override void Register() =>
        Bridge.Init(this, CurrentHealth, interactWithAlly: true, interactWithEnemy: true, SpecialDamageTaken, IsDeathProtected);
}
