namespace Tumbrix.Battle;

/// <summary>The charge of the player's ultimate. It is kept from chunk to chunk, and only a strike empties it.</summary>
public sealed class UltimateProgressController
{
    private float m_PercentageIncrementElapsed;

    /// <summary>None while the player has no ultimate.</summary>
    public UltimateParameters? UltimateParameters { get; private set; }

    /// <summary>0 to 1.</summary>
    public float UltimateProgress { get; private set; }

    public bool IsBeingAimed { get; private set; }

    public bool IsUltimateAvailable => UltimateParameters is not null;

    public void Init(UltimateParameters? ultimateParameters)
    {
        UltimateParameters = ultimateParameters;
        UltimateProgress = m_PercentageIncrementElapsed = 0;
        IsBeingAimed = false;
    }

    public void IncreaseUltimateProgress(float increment)
    {
        // Forty fortieths may add up to a hair less than 1, which would read "100%" and not fire.
        const float Rounding = 1e-4f;
        float progress = UltimateProgress + increment;
        UltimateProgress = progress > 1 - Rounding ? 1 : MathF.Max(0, progress);
    }

    public void IncrementUltimateIfPossible(float increments)
    {
        if (UltimateParameters is { } ultimate)
            IncreaseUltimateProgress(increments / Math.Max(1, ultimate.NumberOfKilledUnitsToFillUltimate));
    }

    /// <summary>Only whole seconds count; the rest waits.</summary>
    public void UpdateTimedIncrement(float deltaTime)
    {
        if (UltimateParameters is not { } ultimate)
            return;
        m_PercentageIncrementElapsed += deltaTime;
        if (m_PercentageIncrementElapsed <= 1)
            return;
        float seconds = MathF.Floor(m_PercentageIncrementElapsed);
        m_PercentageIncrementElapsed -= seconds;
        IncreaseUltimateProgress(seconds * ultimate.PercentageIncrementPerSecond / 100);
    }

    public void OnUltimateAimTriggered() => IsBeingAimed = true;

    public void OnUltimateAimCanceled() => IsBeingAimed = false;

    public void OnUltimateUsed()
    {
        UltimateProgress = 0;
        IsBeingAimed = false;
    }
}
