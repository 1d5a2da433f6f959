using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>A prepared player in the race of the day, if one runs.</summary>
public sealed class RaceShare : PlayerShare
{
    public PiggyRaceCategory Category;
    public int Points;

    [Inject]
    private IPiggyRaceManager m_Manager = null!;

    [Inject]
    private PiggyRaceBackendManager m_Backend = null!;

    public override async Task Give()
    {
        if (m_Manager is not PiggyRaceManager manager || !await Comes(() => !manager.LastSyncTooLongAgo))
            return;
        if (!manager.ExistNonJoinedEvent || m_Backend.ServerData?.TimingData is not { } timing)
            return;
        // The same race as by a join, without the wait for rivals.
        m_Backend.DEBUG_CreateRace(
            new()
            {
                Category = Category,
                StartDeltaSecs = (int)timing.StartDeltaSeconds,
                EndDeltaSecs = (int)timing.EndDeltaSeconds,
            }
        );
        if (!await Comes(() => manager.IsPlayerOnEvent))
            return;
        manager.Race.RacePlayerPointCollector!.CHEAT_AddPoints(Points);
        manager.Race.UpdateParticipants();
        manager.Race.SetProgressAsPrevious();
        manager.OnEventPresented();
    }
}
