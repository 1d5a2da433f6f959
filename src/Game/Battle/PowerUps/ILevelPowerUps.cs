namespace Tumbrix.Battle;

/// <summary>The power-ups that a level offers before its fights.</summary>
public interface ILevelPowerUps
{
    /// <summary>The number is counted from 1.</summary>
    void StartLevel(Level level, int levelNumber);

    /// <summary>Who touches the arena instead declines the offer.</summary>
    void ShowPowerUps();

    void HidePowerUps();

    /// <summary>Ends the one that was used.</summary>
    void EndLevel();
}

/// <summary>Nothing is offered.</summary>
public sealed class NullLevelPowerUps : ILevelPowerUps
{
    public void StartLevel(Level level, int levelNumber) { }

    public void ShowPowerUps() { }

    public void HidePowerUps() { }

    public void EndLevel() { }
}
