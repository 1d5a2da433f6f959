/*
 * Fills ranking rows, reward tracks and mission rows with made-up content. Each Fill overload
 * takes a piece that is already built and calls its own Show. Rows are derived from their index
 * alone, so the same index gives the same player again.
 */
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>What the scenes of the kit show in its pieces.</summary>
internal static class KitSamples
{
    public static readonly string[] TabKeys = ["Kit_Rewards", "Kit_Missions", "Kit_Ranking"];

    private const int OwnIndex = 14;

    /// <summary>
    /// Seven names against six countries, so a pairing comes back only after 42 rows.
    /// </summary>
    private static readonly string[] s_Names =
        ["Marlo", "Bea", "Tomtom", "<b>Pip</b>", "Wilhelmina Wunderbar-Wackelzahn von Weitweg", "Odile", "Kasper"],
        s_Countries = ["ES", "IT", "IE", "JP", "NO", "AT"];

    public static Func<TimeSpan> In(int seconds)
    {
        // The end is fixed here once; each call of the result measures what is left, which turns
        // negative after it.
        var end = Engine.Time.Utc.AddSeconds(seconds);
        return () => end - Engine.Time.Utc;
    }

    public static void Fill(PlayerRow row, int index)
    {
        var type = index % 10 == 5 ? UserType.Gold : UserType.Normal;
        string name = s_Names[index % s_Names.Length];
        var player = new UserProfile(
            "",
            name,
            type,
            index == OwnIndex,
            $"ProfileAvatars_{index % 24}",
            "",
            s_Countries[index % s_Countries.Length],
            default
        );
        // Index 0 scores 2140 and index 14 scores 891, so scores fall as places grow.
        row.Show(index + 1, player, 21_400 / (index + 10));
        // After Show, which hides the button again.
        if (!player.IsPlayer)
            row.OnAction(() => row.Score.PopUp());
    }

    public static void Fill(RewardTrack track)
    {
        track.Clicked += step => track[step].Claim();
        track.Show(
            36,
            [
                new(10, "icons/coin", "250", SlotState.Claimed),
                new(25, "icons/brick", "40", SlotState.Ready),
                new(50, "icons/ticket", "2"),
                new(80, "icons/pack-2", "1"),
                new(120, "icons/chest", "1", Premium: true),
            ]
        );
    }

    public static void Fill(MissionRow row, bool done)
    {
        row.Reward.Show(done ? "icons/coin" : "icons/star", done ? 600 : 20);
        if (done)
            row.Show("icons/brick", "Lay 200 bricks", 200, 200);
        else
            row.Show("icons/attack", "Gewinne 5 Kämpfe mit einem Champion deiner Wahl", 3, 5);
    }
}
