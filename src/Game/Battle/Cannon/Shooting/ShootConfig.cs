using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>How a gun loads and fires.</summary>
public class ShootConfig : Asset
{
    /// <summary>Charge when full. 0 and below: never full, and never filled at once.</summary>
    public int MagazineCapacity = 1;

    /// <summary>Charges a second, where nobody gives another.</summary>
    public float DefaultChargeSpeed = 1;
    public float UniqueChargeSpeedMult = 1;

    /// <summary>0 and below: full at once.</summary>
    public int ChargeAmountOnReload = -1;
    public bool IsFullyChargedOnStart = true,
        IsChargingOnStart = true;

    /// <summary>Seconds; 0 and below: none.</summary>
    public float DelayBeforeUnitFired = -1,
        DelayBetweenUnitFired = -1;

    /// <summary>Units come out this far around the fire position.</summary>
    public float SpreadRadius;
    public bool BoostUnitsWhenFired = true;
    public ShootHaptic ShootHaptic = ShootHaptic.NONE;
    public Haptic HapticType;
    public string ShootMobEvent = "",
        ShootChampionEvent = "";
    public UnitType DefaultUnitType = UnitType.NORMAL;

    public virtual float AverageMagazineCapacity => MagazineCapacity;

    public override IEnumerable<string> Validate()
    {
        if (DefaultChargeSpeed <= 0 || UniqueChargeSpeedMult <= 0)
            yield return "a charge speed must be above 0";
        if (ChargeAmountOnReload > 0 && MagazineCapacity <= 0)
            yield return "it fills without end: ChargeAmountOnReload needs a MagazineCapacity";
    }
}

/// <summary>When a shot is felt.</summary>
public enum ShootHaptic
{
    NONE = 0,

    /// <summary>At every unit.</summary>
    ON_SINGLE_FIRE = 1,

    /// <summary>At every burst.</summary>
    ON_FIRE_ALL = 2,
}
