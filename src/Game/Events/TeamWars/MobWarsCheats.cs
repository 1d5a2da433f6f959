/*
 * Moves the war on by hand, through the same managers that the game uses; ShowNextTeams also gets
 * a keyboard shortcut on construction.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

public sealed class MobWarsCheats
{
    private readonly MobWarsDataManager m_Data;
    private readonly MobWarsDuelsManager m_Duels;
    private readonly MobWarsServerManager m_Server;

    public MobWarsCheats(MobWarsDataManager data, MobWarsDuelsManager duels, MobWarsServerManager server, CheatsManager cheats)
    {
        m_Data = data;
        m_Duels = duels;
        m_Server = server;
        cheats.AddShortcut([Key.LeftAlt, Key.M], ShowNextTeams);
    }

    /// <summary>
    /// The move is banked and handed over at once, as NotifyPlayerMoves only passes on what is in
    /// CurrentMoves.
    /// </summary>
    public void AddPlayerWin()
    {
        m_Data.AddDuelMove();
        m_Data.NotifyPlayerMoves();
    }

    public void AddRivalPoint() => m_Data.AddRivalWinToNotify();

    public void FinishDuel() => m_Duels.FinishDuelByTime();

    public void FinishEvent() => m_Server.DEBUG_FINISH_EVENT();

    public void ShowNextTeams() => m_Data.MobWarsEventData.EventSequence++;
}
