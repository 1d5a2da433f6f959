/*
 * Lets a debug page read the win streak, force it, and play a win or a loss without a level.
 * FakeWin and FakeLoss make the calls to the manager that set or clear the win flag, and ComeHome
 * then settles the loss and shows the result.
 */
using System.Globalization;
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class WinStreakCheats(
    WinStreakManager streak,
    WinStreakConfiguration config,
    WinStreakSettings settings,
    ProgressionManager progression
)
{
    public bool DidWinLastGame => streak.WonLastGame;
    public string LastActiveGameDate => Written(progression.LastActiveGameDate);
    /// <summary>
    /// Adds the allowed pause to the last active game: 14:00 and 3600 seconds give 15:00.
    /// </summary>
    public string LossByTimeWillHappenAt => Written(progression.LastActiveGameDate.Plus(TimeSpan.FromSeconds(config.InactivityLimitInSeconds)));
    public int WinStreak => progression.WinStreak;
    public int RemappedWinStreak => streak.Place.Row.WinStreak;
    public int Tier => streak.Place.Tier;
    public int TierRemapped => streak.Place.Row.Tier;
    public GameMode GameModeForCurrentWinStreak => streak.GameModeForCurrentWinStreak;
    public int TierStreak => progression.TierStreak;
    public int ForcedWinStreak { get; set; }

    /// <summary>What the table says for the forced streak, before it is the player's.</summary>
    public string TestSetting
    {
        get
        {
            var (row, _, tier, _) = settings.GetSettingsForCurrentTier(ForcedWinStreak);
            return $"tier {tier}, step {row.Step}/{row.TotalStepsInTier}, {row.LevelType}, loss -{row.StreaksToRemove}";
        }
    }

    public void OverwriteWinStreak()
    {
        // A forced streak below zero is stored as 0, while TestSetting looks up the number as it
        // was entered.
        progression.SetWinStreaks(Math.Max(ForcedWinStreak, 0));
        streak.RefreshVisuals();
    }

    public void FakeWin()
    {
        // True makes the win count for the streak as well as set the flag.
        streak.HandleGameWin(true);
        ComeHome();
    }

    public void FakeLoss()
    {
        streak.RequestFlagReset(true);
        ComeHome();
    }

    private static string Written(DateTime date) => date.ToString("dddd, dd MMMM yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    private void ComeHome()
    {
        // This has to run before the visuals, so that they show the streak after the loss. After a
        // win it changes nothing, and a loss already taken is not taken twice.
        streak.ResetWinStreakByGameLoss();
        streak.RefreshVisuals();
    }
}
