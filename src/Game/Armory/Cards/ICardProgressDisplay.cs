namespace Tumbrix.Armory;

/// <summary>Shows how far a card's next level is paid.</summary>
public interface ICardProgressDisplay
{
    void RefreshProgress(float progress, bool emitParticles);

    void HideProgress();

    void UpdateLevel();
}
