/*
 * Shows the time left in a bonus level as minutes and seconds, starting from the manager's full
 * duration and then following the timer event.
 */
using System.Globalization;

namespace Tumbrix.Battle;

/// <summary>What is left of a bonus level.</summary>
public sealed class BonusLevelTimerDisplay : Component
{
    [Inject]
    private BonusLevelManager m_BonusLevelManager = null!;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    private Text m_Timer = null!;

    protected override void Build(Builder b) =>
        b.Size(260, 84)
            .Panel("pill")
            .Image("icons/clock", size: new(92, 92), at: new(-100, 0))
            .Text(out m_Timer, "number", size: new(160, 60), at: new(30, 0));

    /// <summary>
    /// Listens only while on. The full duration is handed over as the first value, so the pill
    /// needn't wait for the first tick.
    /// </summary>
    protected override void OnEnable() =>
        m_GameEventsDispatcher.onBonusLevelTimerUpdated.Listen(WhileOn, Show, first: m_BonusLevelManager.BonusLevelDuration);

    /// <summary>
    /// 75 becomes 1:15 and 5 becomes 0:05, whatever the language of the device.
    /// </summary>
    private void Show(int seconds) => m_Timer.Value = TimeSpan.FromSeconds(seconds).ToString(@"m\:ss", CultureInfo.InvariantCulture);
}
