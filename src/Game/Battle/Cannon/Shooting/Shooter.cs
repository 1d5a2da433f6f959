using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// The gun of every cannon and launcher. It fires all its charge as one burst, and fills again at its charge speed, counted from the start of the burst.
/// </summary>
public class Shooter : Component
{
    /// <summary>In a longer frame, or with a charge that lasts for fewer frames, the gaps of a burst would cost shots.</summary>
    private const float LongestSpacedFrame = 1 / 40f,
        FewestSpacedFrames = 1.5f;

    public ShootConfig Config = null!;

    /// <summary>Where units come out, and in which direction. They take turns. From a muzzle above the ground mobs drop.</summary>
    public List<Node> FirePositions = [];

    private Routine? m_Bursts;
    private float m_DefaultChargeSpeed;
    private double m_LastFireTime;
    private bool m_IsCharging,
        m_IsFiringAllUnits;

    /// <summary>Invalid for a unit that the crowd refused.</summary>
    public event Action<GenerationalId>? OnUnitCreated;
    public event Action? OnFireUnits;

    public CrowdController CrowdController { get; private set; } = null!;

    /// <summary>The product of all that speeds the gun up for a while.</summary>
    public float CurrentChargeSpeedMultiplier { get; set; } = 1;

    public bool CanFire => Enabled && CurrentCharge > 0;

    /// <summary>Charges a second.</summary>
    public float CurrentChargeSpeed =>
        m_DefaultChargeSpeed * Config.UniqueChargeSpeedMult * CurrentChargeSpeedMultiplier * GeneralSettings.ShootMultiplier;

    public float CurrentChargeTimePerUnit => 1 / CurrentChargeSpeed;

    protected float CurrentCharge { get; set; }

    public void Init(CrowdController crowdController) => Init(crowdController, Config.DefaultChargeSpeed);

    public void Init(CrowdController crowdController, float defaultChargeSpeed)
    {
        CrowdController = crowdController;
        m_DefaultChargeSpeed = defaultChargeSpeed;
        if (Config.IsFullyChargedOnStart)
            FullReload();
        if (Config.IsChargingOnStart)
            StartCharge();
    }

    // Loading

    public void StartCharge() => m_IsCharging = true;

    public void FullReload()
    {
        if (Config.MagazineCapacity >= 0)
            CurrentCharge = Config.MagazineCapacity;
    }

    protected override void OnUpdate() => Reload();

    private void Reload()
    {
        if (!m_IsCharging || Config.MagazineCapacity > 0 && CurrentCharge >= Config.MagazineCapacity)
            return;
        if (Time.Now <= m_LastFireTime + CurrentChargeTimePerUnit)
            return;
        if (Config.ChargeAmountOnReload <= 0)
            FullReload();
        else
        {
            CurrentCharge += Config.ChargeAmountOnReload;
            if (Config.MagazineCapacity > 0)
                CurrentCharge = Math.Clamp(CurrentCharge, 0, Config.MagazineCapacity);
        }
    }

    // Firing

    /// <summary>A frozen gun neither fills nor fires; what it had left of a burst stays in the magazine.</summary>
    public void FreezeShot(bool freeze)
    {
        Enabled = !freeze;
        if (!freeze)
            return;
        StopAll();
        m_IsFiringAllUnits = false;
    }

    /// <summary>
    /// Held fire calls it every frame: it does nothing while a burst runs or the magazine is empty. A frame has all the bursts that were due in it: several
    /// on a slow machine, and with a fast gun.
    /// </summary>
    public void FireAllUnits()
    {
        while (!m_IsFiringAllUnits && IsOn && CurrentCharge > 0)
        {
            FireBurst();
            Reload();
        }
    }

    private void FireBurst()
    {
        // Held fire counts on from when the charge was due, not from the frame that noticed it: else a little more speed would be lost in rounding.
        double late = Time.Now - m_LastFireTime - CurrentChargeTimePerUnit;
        m_LastFireTime = Time.Now - (late >= 0 && late < 2 * Time.Delta ? late : 0);
        if (m_Bursts?.Wake() != true)
            m_Bursts = Run(FireBursts());
        if (Config.ShootHaptic == ShootHaptic.ON_FIRE_ALL)
            Haptics.Play(Config.HapticType);
        OnFireUnits?.Invoke();
    }

    /// <summary>Without a target from the first fire position.</summary>
    public void FireUnit(UnitType type, Node? target, bool useCharge)
    {
        target ??= FirePositions[0];
        var spread = Config.SpreadRadius * Rng.InDisc();
        var muzzle = target.Position;
        var place = new Vector3(muzzle.X + spread.X, Position.Y, muzzle.Z + spread.Y);
        var id = CrowdController.AddUnit(place, target.Forward, type);
        if (muzzle.Y > Position.Y && id.IsValid() && GameController.GetUnit(id.EntityId).Bridge is MobBridge mob)
            mob.DropFrom(muzzle.Y - Position.Y);
        if (Config.BoostUnitsWhenFired && id.IsValid())
            MovementController.ShootBoost(id, target.Forward);
        OnUnitCreated?.Invoke(id);

        if (useCharge)
        {
            CurrentCharge--;
            if (!m_IsFiringAllUnits)
                m_LastFireTime = Time.Now;
        }
        if (Config.ShootHaptic == ShootHaptic.ON_SINGLE_FIRE)
            Haptics.Play(Config.HapticType);
        Sound.Post(type is UnitType.GIANT or UnitType.CHAMPION ? Config.ShootChampionEvent : Config.ShootMobEvent, this);
    }

    public void FireDefaultUnit(Node? target) => FireUnit(Config.DefaultUnitType, target, useCharge: true);

    public void FireGiant() => FireUnit(UnitType.GIANT, null, useCharge: false);

    public void FireChampion() => FireUnit(UnitType.CHAMPION, null, useCharge: false);

    /// <summary>The last word on how many units the burst has.</summary>
    protected virtual void UpdateCurrentCharge() { }

    private IEnumerator<Wait> FireBursts()
    {
        while (true)
        {
            m_IsFiringAllUnits = true;
            float delay = Config.DelayBeforeUnitFired,
                gap = Config.DelayBetweenUnitFired;
            bool isSpaced = gap > 0 && Time.Delta < LongestSpacedFrame && CurrentChargeTimePerUnit > FewestSpacedFrames * Time.Delta;
            UpdateCurrentCharge();
            float total = CurrentCharge;

            double due = m_LastFireTime;
            float reserve = isSpaced ? delay * total : 0;
            if (delay > 0 && delay < CurrentChargeTimePerUnit - reserve)
            {
                due += delay;
                yield return Wait.Seconds(delay);
            }

            // All of a burst leaves before the next one is due.
            if (gap * total > CurrentChargeTimePerUnit)
                gap = CurrentChargeTimePerUnit / total;
            for (int i = 0; i < total; i++)
            {
                // Each leaves by the clock: gaps that last whole frames would add up, and a fast gun lose half of its bursts.
                if (isSpaced && i > 0)
                    yield return Wait.Seconds((float)((due += gap) - Time.Now));
                if (!Enabled || CurrentCharge <= 0)
                    break;
                FireDefaultUnit(FirePositions[i % FirePositions.Count]);
            }
            m_IsFiringAllUnits = false;
            yield return Wait.Woken;
        }
    }
}
