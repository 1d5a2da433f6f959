using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Every burst charges a champion; once he is ready, lifting the finger sends him. As a burst adds the time of one charge, it takes the same seconds of fire at any fire rate.</summary>
public sealed class ShootFever : Component
{
    /// <summary>
    /// Who lifts the finger when only this part of the bar is missing meant to send him: it fills up by itself, and he comes. The next charge begins by
    /// what was missing, so that being early brings no more champions.
    /// </summary>
    private const float Forgiven = 0.25f,
        FillUpSeconds = 0.5f;

    public bool UseHaptics = true;
    public string OnFeverFullEvent = "championReady";

    [Inject]
    private CheatsManager m_CheatsManager = null!;

    private Shooter? m_Shooter;
    private int m_RequiredCharge = 1,
        m_OriginalRequiredCharge = 1;
    private float m_CurrentFeverCharge;
    private Routine? m_FillingUp;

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

    /// <summary>The finger was lifted a little too soon: he comes by himself.</summary>
    public bool IsComing => m_FillingUp is { IsRunning: true };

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
        if (IsFeverFull || IsComing)
            return;
        SetCurrentFeverCharge(m_CurrentFeverCharge + m_Shooter!.CurrentChargeTimePerUnit);
        CheckFullFever();
        OnUpdateCharge?.Invoke(GetChargePercent);
    }

    /// <summary>Who lifts his finger while time stands still has stopped the fight by a key, and meant nobody to leave.</summary>
    private void Release(Vector3 position)
    {
        if (IgnoreInput || Time.Scale == 0)
            return;
        if (IsFeverFull)
            TriggerFeverBehaviour();
        else if (!IsComing && GetChargePercent >= 1 - Forgiven)
            m_FillingUp = Run(FillUp());
    }

    private IEnumerator<Wait> FillUp()
    {
        float charge = m_CurrentFeverCharge,
            missing = Math.Max(m_RequiredCharge - charge, 0);
        while (!IsFeverFull)
        {
            yield return Wait.Frame;
            if (IgnoreInput)
            {
                SetCurrentFeverCharge(charge);
                yield break;
            }
            SetCurrentFeverCharge(m_CurrentFeverCharge + missing * Time.Delta / FillUpSeconds);
            CheckFullFever();
        }
        TriggerFeverBehaviour();
        SetCurrentFeverCharge(-missing);
    }
}
