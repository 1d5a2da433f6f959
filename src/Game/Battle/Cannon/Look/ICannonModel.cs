namespace Tumbrix.Battle;

/// <summary>What the player sees of a cannon.</summary>
public interface ICannonModel
{
    /// <summary>The level's intro shows it travelling, like the way between chunks.</summary>
    bool ShouldMoveOnIntro { get; }

    void Init(Shooter shooter, ShootFever shootFever, bool fever);

    void ShowFeverPowerUp(bool show);

    void ApplyVisuals(bool show, MaterialType type);

    void ShowIntro();

    IEnumerator<Wait> StartChunk();

    IEnumerator<Wait> FinishChunk();
}

/// <summary>What makes a cannon look otherwise for a while.</summary>
public enum MaterialType
{
    Initial = 0,
    FireRatePowerUp = 1,
    Rage = 2,
    FeverPowerUp = 3,
}
