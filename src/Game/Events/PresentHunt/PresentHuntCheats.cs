/*
 * Debug commands that change the hunt through its event or directly in its data.
 */
namespace Tumbrix.Events;

public sealed class PresentHuntCheats(PresentHuntEvent hunt, PresentHuntData data)
{
    public int Points { get; set; } = 100;
    public int BoxIndex { get; set; }

    public bool SkipBoosterPackAnimation
    {
        get => hunt.CHEAT_SkipBoosterPackAnimation;
        set => hunt.CHEAT_SkipBoosterPackAnimation = value;
    }

    public void AddPoints() => hunt.AddPoints(Points);

    /// <summary>
    /// Adds the difference, so listeners are told: from 30 to 100 it adds 70.
    /// </summary>
    public void SetPoints() => hunt.AddPoints(Points - hunt.Points);

    /// <summary>
    /// Written past the event, so OnIndexChanged isn't raised.
    /// </summary>
    public void SetBoxIndex() => data.BoxIndex = BoxIndex;

    /// <summary>The hunt begins again at the next start.</summary>
    public void ClearEventData() => data.Init();
}
