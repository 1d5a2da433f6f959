using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// Races in as a car and drifts around what is in its way. When the car is worn out, or has come to a tower, it unfolds into a robot with all the
/// numbers of his card. The car's attack is that unfolding: its timeline tells when it starts and when it is done.
/// </summary>
public sealed class VolkronChampionBehaviour : ChampionBehaviourBase
{
    public enum State
    {
        Car,
        WaitingToTransform,
        Transforming,
        Robot,
    }

    /// <summary>A weaker urge to turn only shows; a stronger one pushes the car aside.</summary>
    private const float PushFrom = 0.5f,
        PushSeconds = 0.025f;

    public ChampionBehaviourSimple CarBehaviour = null!,
        RobotBehaviour = null!;
    public NumberProgression CarSpeedProgression,
        CarHealthModifierProgression,
        CarPushPowerModifierProgression;

    public bool EnableDrifting;

    /// <summary>A fan of parallel rays, so wide and so long, feels ahead of the car.</summary>
    public float RayCastDistance = 5,
        RayCastWidth = 1;
    public Vector3 RayCastOffset;
    public int RaysAmountPerSide = 2;

    /// <summary>Degrees, and the part of the way there that it turns in a second.</summary>
    public float MaxCarRotation = 45,
        DriftingRotationSpeed = 0.1f;

    /// <summary>Metres a second to the side.</summary>
    public float BoostSpeed = 1;

    private ChampionBehaviourSimple m_CurrentBehaviour = null!;
    private ChampionLook m_Look = null!;
    private ChampionData m_RobotChampionData = null!;
    private ChampionUiController m_ChampionUiController = null!;
    private GenerationalId m_UnitId = GenerationalId.Invalid;

    public State CurrentState { get; private set; }

    public override bool IsDead => m_CurrentBehaviour.IsDead;

    public bool IsDrifting => CurrentState == State.Car && EnableDrifting && m_UnitId.IsValid() && !IsDead;

    /// <summary>The rays with which it feels ahead, from left to right.</summary>
    public IEnumerable<Ray> Feelers => Enumerable.Range(0, 2 * RaysPerSide).Select(i => Feeler(i, Num.Look(Heading, Rotation)));

    private int RaysPerSide => Math.Max(1, RaysAmountPerSide);

    private Vector3 Heading => MovementController.GetMovementComponent(m_UnitId).Direction;

    protected override void OnCreate()
    {
        m_CurrentBehaviour = CarBehaviour;
        m_Look = Below<ChampionLook>()!;
        m_Look.Figures[CarBehaviour.FigureIndex].Signalled += OnCarSignal;
    }

    public override void Init(ChampionData championData, UnitOpti unit, ChampionUiController championUiController)
    {
        m_RobotChampionData = championData;
        m_ChampionUiController = championUiController;
        m_UnitId = unit.Id;
        m_CurrentBehaviour = CarBehaviour;
        CurrentState = State.Car;
        CarBehaviour.Init(championData, unit, championUiController);
        int level = championData.Level;
        SetStats(
            CarHealthModifierProgression.GetIntegerValueAtLevel(level),
            CarPushPowerModifierProgression.GetIntegerValueAtLevel(level),
            CarSpeedProgression.GetValueAtLevel(level),
            isDeathProtected: true
        );
    }

    public override void UpdateBehaviour(float deltaTime)
    {
        if (CurrentState == State.Car && GameController.GetAttackable(m_UnitId.EntityId).CurrentLife <= 0)
        {
            CurrentState = State.WaitingToTransform;
            CarBehaviour.AttackIfPossible();
        }
        else if (CurrentState == State.Car && EnableDrifting)
            Drift(deltaTime);
        m_CurrentBehaviour.UpdateBehaviour(deltaTime);
    }

    public override void OnAttacked(int damage, DamageSource damageSource, DamageType damageType, int attackedByTeam) =>
        m_CurrentBehaviour.OnAttacked(damage, damageSource, damageType, attackedByTeam);

    public override void Die(DeathAnim deathAnim, Action? onDeathFinished) => m_CurrentBehaviour.Die(deathAnim, onDeathFinished);

    public override void CleanBeforePooling() => m_CurrentBehaviour.CleanBeforePooling();

    public override void Preload()
    {
        CarBehaviour.Preload();
        RobotBehaviour.Preload();
    }

    // Drifting

    private void Drift(float deltaTime)
    {
        var heading = Heading;
        float factor = CalculateDriftingFactor(Num.Look(heading, Rotation));
        var car = CarBehaviour.Figure;
        car.LocalRotation = Num.Slerp(car.LocalRotation, Maths.Euler.Yaw(MaxCarRotation * factor), DriftingRotationSpeed * deltaTime);
        if (MathF.Abs(factor) <= PushFrom)
            return;
        var side = new Vector3(heading.Z, 0, -heading.X) * MathF.Sign(factor);
        MovementController.BoostUnit(
            m_UnitId,
            MathF.Abs(factor) * BoostSpeed,
            PushSeconds,
            side,
            MovementOpti.BoostSource.Turbo,
            ignoreUnitBaseSpeed: true
        );
    }

    /// <summary>From −1 where the left is freer to 1 where the right is; the nearer an obstacle, the more it counts.</summary>
    private float CalculateDriftingFactor(Quaternion movementRotation)
    {
        const int DefaultLayer = 1;
        const float Touching = 0.01f;
        int perSide = RaysPerSide;
        float sum = 0,
            nearest = RayCastDistance;
        for (int i = 0; i < 2 * perSide; i++)
        {
            var ray = Feeler(i, movementRotation);
            float free = Physics.GroundRay(ray, RayCastDistance, DefaultLayer);
            if (Physics.Ray(ray, free, DefaultLayer, out var hit))
                free = hit.Distance;
            nearest = MathF.Min(nearest, free);
            sum += i < perSide ? -free : free;
        }
        return Math.Clamp(sum / (perSide * MathF.Max(nearest, Touching)), -1, 1);
    }

    private Ray Feeler(int i, Quaternion movementRotation)
    {
        var centre = Position + Vector3.Transform(RayCastOffset, Rotation);
        return new(centre + Right * (RayCastWidth * (i / (2f * RaysPerSide - 1) - 0.5f)), Vector3.Transform(Vector3.UnitZ, movementRotation));
    }

    // The transformation

    /// <summary>The timeline of a car that was taken off the field plays on for a moment, and means nothing.</summary>
    private void OnCarSignal(ChampionSignal signal)
    {
        if (IsDead)
            return;
        if (signal == ChampionSignal.TransformationStarted)
            OnTransformationStarted();
        else if (signal == ChampionSignal.TransformationFinished)
            OnTransformationFinished();
    }

    private void OnTransformationStarted()
    {
        CurrentState = State.Transforming;
        SetCanBeDamaged(false);
        m_ChampionUiController.Hide();
        CarBehaviour.Figure.Reset();
    }

    private void OnTransformationFinished()
    {
        CurrentState = State.Robot;
        CarBehaviour.Die(DeathAnim.Instant, null);
        CarBehaviour.CleanBeforePooling();
        m_CurrentBehaviour = RobotBehaviour;

        SetCanBeDamaged(true);
        SetStats(m_RobotChampionData.DefaultMaxLife, m_RobotChampionData.PushPower, m_RobotChampionData.Speed, isDeathProtected: false);
        m_ChampionUiController.Show(1);
        m_Look.Show(RobotBehaviour.Figure);
        RobotBehaviour.Figure.PunchScale(new(0.3f, -0.35f, 0.3f), 0.4f, 3, 0.6f);
        RobotBehaviour.Init(m_RobotChampionData, GameController.GetUnit(m_UnitId.EntityId), m_ChampionUiController);
        // What the car has touched meets the robot anew.
        GameController.ClearCollisions(m_UnitId);
    }

    /// <summary>Both shapes hit a unit as hard as they are healthy.</summary>
    private void SetStats(int health, int pushPower, float baseSpeed, bool isDeathProtected)
    {
        var life = GameController.GetAttackable(m_UnitId.EntityId);
        life.DefaultMaxLife = life.CurrentLife = health;
        life.IsDeathProtected = isDeathProtected;
        GameController.SetAttackable(m_UnitId, life);

        var unit = GameController.GetUnit(m_UnitId.EntityId);
        unit.DefaultDamageToUnits = unit.DamageToUnits = health;
        unit.DefaultPushPower = unit.PushPower = pushPower;
        GameController.SetUnit(m_UnitId, unit);

        var movement = MovementController.GetMovementComponent(m_UnitId);
        movement.DefaultBaseSpeed = movement.BaseSpeed = baseSpeed;
        MovementController.SetMovementComponent(m_UnitId, movement);
    }

    private void SetCanBeDamaged(bool canBeDamaged) =>
        GameController.SetAttackable(m_UnitId, GameController.GetAttackable(m_UnitId.EntityId) with { CanBeDamaged = canBeDamaged });
}
