/*
 * Opens the race's main screen again as soon as no popup is on top, after setting the race type
 * and giving the collector, if there is one, 4000 points. The subclass differs only in its race
 * type.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Whenever the screen is closed, the player gains a tier or so and it opens again.</summary>
[PlayerShowcase("race", "day-60")]
public class RaceShowcase : Component
{
    [Inject]
    private PiggyRaceManager m_Manager = null!;

    [Inject]
    private PiggyRaceData m_Data = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    protected virtual PiggyRaceType RaceType => PiggyRaceType.ORIGINAL;

    protected override void OnUpdate()
    {
        // Without this, points would be added and a screen opened in every frame.
        if (m_Frame.GetTopPopup() is not null)
            return;
        m_Data.RaceType = RaceType;
        m_Manager.Race.RacePlayerPointCollector?.CHEAT_AddPoints(4000);
        m_Frame.Open(RaceTheme.Of(m_Manager).MainScreen);
    }
}

[PlayerShowcase("space-race", "day-60")]
public sealed class SpaceRaceShowcase : RaceShowcase
{
    protected override PiggyRaceType RaceType => PiggyRaceType.SPACE;
}
