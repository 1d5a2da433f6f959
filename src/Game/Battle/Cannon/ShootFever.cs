using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Every burst charges a champion; once he is ready, lifting the finger sends him. As a burst adds the time of one charge, it takes the same seconds of fire at any fire rate.</summary>
public sealed class ShootFever : Component
{
    public bool UseHaptics = true;
    public string OnFeverFullEvent = "championReady";

    [Inject]
    private CheatsManager m_CheatsManager = null!;

    private Shooter? m_Shooter;
    private int m_RequiredCharge = 1,
        m_OriginalRequiredCharge = 1;
    private float m_CurrentFeverCharge;

    public event Action? OnCurrentFeverChange,
        OnFeverFull;

    /// <summary>The unit that the lifted finger sent.</summary>
    public event Action<UnitType>? OnTriggerFeverBehaviour;

    /// <summary>0 to 1.</summary>
    public event Action<float>? OnUpdateCharge;

    /// <summary>The picture of the champion that is being charged, if there is one.</summary>
    public string Portrait { get; set; } = "";

    /// <summary>Lifting the finger keeps the charge.</summary>
    public bool IgnoreInput { get; set; }

    public bool IsFeverFull { get; private set; }

    public float GetChargePercent => Num.Clamp01(m_CurrentFeverCharge / m_RequiredCharge);

    public void Init(Shooter shooter, int requiredCharge, bool feverEnabled)
    {
        m_Shooter = shooter;
        m_RequiredCharge = m_OriginalRequiredCharge = requiredCharge;
        if (!feverEnabled)
            return;
        shooter.OnFireUnits += Charge;
        GameInput.OnInputUp.Listen(this, Release);
        m_CheatsManager.AddShortcut(Key.C, EnableFullFever);
    }

    public void SetRequiredCharge(int requiredCharge)
    {
        m_RequiredCharge = requiredCharge;
        OnCurrentFeverChange?.Invoke();
    }

    public void ResetRequiredCharge() => m_RequiredCharge = m_OriginalRequiredCharge;

    public void SetCurrentFeverCharge(float currentFeverCharge)
    {
        m_CurrentFeverCharge = currentFeverCharge;
        OnCurrentFeverChange?.Invoke();
    }

    public void CheckFullFever()
    {
        if (!IsFeverFull && m_CurrentFeverCharge >= m_RequiredCharge)
            EnableFullFever();
    }

    public void EnableFullFever()
    {
        SetCurrentFeverCharge(m_RequiredCharge);
        IsFeverFull = true;
        OnFeverFull?.Invoke();
        Haptics.Play(Haptic.Warning);
        Sound.Post(OnFeverFullEvent, this);
    }

    public void TriggerFeverBehaviour()
    {
        if (!IsFeverFull)
            return;
        IsFeverFull = false;
        SetCurrentFeverCharge(0);
        if (UseHaptics)
            Haptics.Play(Haptic.Heavy);
        m_Shooter!.FireChampion();
        OnTriggerFeverBehaviour?.Invoke(UnitType.CHAMPION);
        OnUpdateCharge?.Invoke(0);
    }

    protected override void OnDestroy() => m_CheatsManager.RemoveShortcut(Key.C, EnableFullFever);

    private void Charge()
    {
        if (IsFeverFull)
            return;
        SetCurrentFeverCharge(m_CurrentFeverCharge + m_Shooter!.CurrentChargeTimePerUnit);
        CheckFullFever();
        OnUpdateCharge?.Invoke(GetChargePercent);
    }

    /// <summary>Who lifts his finger while time stands still has stopped the fight by a key, and meant nobody to leave.</summary>
    private void Release(Vector3 position)
    {
        if (!IgnoreInput && Time.Scale > 0)
            TriggerFeverBehaviour();
    }
}
