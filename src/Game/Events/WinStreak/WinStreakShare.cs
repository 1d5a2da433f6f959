using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>How many levels in a row a prepared player has won, the last one just now.</summary>
public sealed class WinStreakShare : PlayerShare
{
    public int Streak;

    [Inject]
    private ProgressionManager m_Progression = null!;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    public override Task Give()
    {
        m_Progression.RefreshLastActiveGameDate(m_Clock.Now);
        m_Progression.MarkGameAsWon();
        while (m_Progression.WinStreak < Streak)
            m_Progression.IncreaseWinStreak();
        return Task.CompletedTask;
    }
}
