using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One cannon: its gun, its champion charge and its way to the side, given the numbers of its card. Its look is a child of the template.</summary>
public sealed class Cannon : Component
{
    public CannonConfig Config = null!;

    /// <summary>Where units come out on the road: to the side, and ahead.</summary>
    public List<Vector2> FirePositions = [new(0, 2.2f)];

    /// <summary>Degrees by which a unit heads outwards, for each metre that it comes out beside the middle.</summary>
    public float Fan;

    /// <summary>Metres a second to the side: it must keep up with a finger.</summary>
    public float MovementSpeed = 60;

    /// <summary>Keeps it between the kerbs.</summary>
    public float CannonWidth = 2;

    /// <summary>Metres above the road.</summary>
    internal const float MuzzleHeight = 1.3f;

    private readonly List<CannonSkill> m_Skills = [];
    private Shooter m_Shooter = null!;
    private ShootFever m_ShootFever = null!;
    private MovingElement m_MovingElement = null!;
    private DoubleCannon m_DoubleCannon = null!;
    private CannonModifiers m_CannonModifiers = null!;
    private CannonData m_Data = null!;
    private bool m_IgnoreInput;

    public ICannonModel Model { get; private set; } = null!;
    public Shooter Shooter => m_Shooter;
    public ShootFever ShootFever => m_ShootFever;
    public MovingElement MovingElement => m_MovingElement;

    /// <summary>Makes the enemy's waves bigger for a stronger cannon.</summary>
    public float DifficultyAddition => Config.DifficultyAddition(m_Data.Level, m_Data.MaxLevel);

    /// <summary>Seconds before the opponents of a chunk begin.</summary>
    public float ChunkInitialOpponentWaitingTime => Config.ChunkInitialOpponentWaitingTimeProgression.GetValueAtLevel(m_Data.Level);

    protected override void Build(Builder b)
    {
        var firePositions = new List<Node>();
        foreach (var at in FirePositions)
        {
            b.Child(out var muzzle, c => c.At(at.X, MuzzleHeight, at.Y).Turn(Fan * at.X));
            firePositions.Add(muzzle);
        }
        if (Config?.ShootConfig is LuckyShootConfig)
            b.With<LuckyRandomShooter>(out var lucky, SetUp).With<InputShooter>(input => input.Shooter = m_Shooter = lucky);
        else
            b.With(out m_Shooter, SetUp).With<InputShooter>(input => input.Shooter = m_Shooter);
        b.With(out m_ShootFever)
            .With(out m_DoubleCannon)
            .With(out m_MovingElement, m => (m.MovementSpeed, m.CannonWidth) = (MovementSpeed, CannonWidth));

        void SetUp(Shooter shooter)
        {
            shooter.Config = Config!.ShootConfig;
            shooter.FirePositions = firePositions;
        }
    }

    /// <summary>Only a main cannon charges champions.</summary>
    public void Init(CannonData data, CrowdController crowdController, bool main)
    {
        m_Data = data;
        Model = Node.Below<ICannonModel>() ?? throw new InvalidOperationException($"The cannon {Name} has no model.");
        m_CannonModifiers = new(this);
        m_Shooter.Init(crowdController, Config.ShootConfig.ChargeSpeed(data.Level) * data.ChargeSpeedModifier);
        m_ShootFever.Portrait = data.ChampionPortrait;
        bool charges = main && data.HasChampion;
        m_ShootFever.Init(m_Shooter, data.RequiredChargeForChampions, charges);
        Model.Init(m_Shooter, m_ShootFever, charges);

        if (Config.Skills.Count == 0)
            return;
        foreach (var definition in Config.Skills)
            m_Skills.Add(new(this, definition));
        m_Shooter.OnUnitCreated += ApplySkills;
    }

    // Steering

    /// <summary>Between fights it neither moves nor fires, and keeps a full champion charge.</summary>
    public void SetIgnoreInput(bool shouldIgnoreInput)
    {
        m_IgnoreInput = m_ShootFever.IgnoreInput = shouldIgnoreInput;
        m_Shooter.FreezeShot(shouldIgnoreInput);
    }

    public void InputMove(Vector3 inputMovement)
    {
        if (!m_IgnoreInput && !m_DoubleCannon.IsCopy)
            m_MovingElement.InputMove(inputMovement);
    }

    // Power-ups

    public void ApplyCannonModifier(ICannonModifier modifier) => m_CannonModifiers.ApplyModifier(modifier);

    public void RemoveCannonModifier(ICannonModifier modifier) => m_CannonModifiers.RemoveModifier(modifier);

    /// <summary>Champions come sooner. A charge that is enough already counts at the next burst.</summary>
    public void UseFever(int requiredChargeForChampions)
    {
        m_ShootFever.SetRequiredCharge(requiredChargeForChampions);
        Model.ShowFeverPowerUp(true);
    }

    public void StopFever()
    {
        m_ShootFever.ResetRequiredCharge();
        Model.ShowFeverPowerUp(false);
    }

    /// <summary>Called on the copy.</summary>
    public void ApplyDoubleCannon(Cannon original) => m_DoubleCannon.Apply(this, original);

    protected override void OnUpdate() => m_CannonModifiers?.Update(Time.Delta);

    /// <summary>The end of the scene lifts the finger, but nobody comes any more.</summary>
    protected override void OnSceneClosing() => SetIgnoreInput(true);

    private void ApplySkills(GenerationalId unitId)
    {
        if (!unitId.IsValid())
            return;
        foreach (var skill in m_Skills)
            skill.Apply(unitId);
    }
}
