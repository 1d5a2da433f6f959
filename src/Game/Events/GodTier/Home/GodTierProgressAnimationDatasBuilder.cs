/*
 * Pairs each player's earlier and current standing and works out which list place his row starts
 * from and ends at. CreateAnimationDatas matches the two rankings by user id, cuts a window around
 * the player out of each, joins the windows and numbers the rows twice, once by each order. The
 * leaderboard controller moves its rows between these two numbers.
 */
using BackendHttp;

namespace Tumbrix.Events;

/// <summary>A player's row before and after; one who is in only one of the two rankings has the same record for both, and stands still.</summary>
public sealed class GodTierProgressAnimationData(BackendHttp.PlayerData player)
{
    public sealed record PlayerProgress(int Position, int Points)
    {
        /// <summary>The row's place in the list, from the top.</summary>
        public int AnimationIndex { get; set; }
    }

    private PlayerProgress? m_Current;

    public BackendHttp.PlayerData PlayerData => player;
    public PlayerProgress PreviousProgress { get; } = new(player.PositionInRanking, player.Points);
    public PlayerProgress CurrentProgress
    {
        // Without a current standing this is the very same object as PreviousProgress, so an index
        // written through one shows in both.
        get => m_Current ?? PreviousProgress;
        set => m_Current = value;
    }
    /// <summary>
    /// Records compare by value, AnimationIndex included, so a row that others merely push to
    /// another place counts as moving too.
    /// </summary>
    public bool HasAnimation => PreviousProgress != CurrentProgress;
}

public static class GodTierProgressAnimationDatasBuilder
{
    /// <summary>All who are around the player before or after, in their earlier order.</summary>
    public static List<GodTierProgressAnimationData> CreateAnimationDatas(
        string? userId,
        GodTierParticipantData previous,
        GodTierParticipantData current,
        int maxWindowSize
    )
    {
        var before = InOrder(previous).Select(player => new GodTierProgressAnimationData(player)).ToList();
        var after = new List<GodTierProgressAnimationData>();
        foreach (var player in InOrder(current))
        {
            var known = before.Find(row => row.PlayerData.UserId == player.UserId);
            if (known is not null)
                known.CurrentProgress = new(player.PositionInRanking, player.Points);
            // A known row is added as the same object, which lets Union below drop it the second
            // time.
            after.Add(known ?? new(player));
        }

        var rows = Crop(before).Union(Crop(after)).OrderBy(row => row.PreviousProgress.Position).ToList();
        foreach (var (index, row) in rows.Index())
            row.PreviousProgress.AnimationIndex = index;
        // Must come after the first numbering: where both standings share one record, this index
        // overwrites the earlier one, and the row stands at its final place from the start.
        foreach (var (index, row) in rows.OrderBy(row => row.CurrentProgress.Position).Index())
            row.CurrentProgress.AnimationIndex = index;
        return rows;

        IEnumerable<GodTierProgressAnimationData> Crop(List<GodTierProgressAnimationData> window)
        {
            int own = window.FindIndex(row => row.PlayerData.UserId == userId);
            // With a window of 7 and the player at 10, Take(14) and TakeLast(7) leave 7 to 13, him
            // in the middle. In a list of 12 they leave 5 to 11. At 1, or when he is missing (-1),
            // the first 7 remain.
            return window.Take(maxWindowSize + Math.Max(0, own - maxWindowSize / 2)).TakeLast(maxWindowSize);
        }
    }

    /// <summary>
    /// Nothing is sorted here; Crop relies on the lists coming in ranking order.
    /// </summary>
    private static IEnumerable<BackendHttp.PlayerData> InOrder(GodTierParticipantData data) =>
        data.UserData is { } own ? [.. data.AheadPlayers, own, .. data.BehindPlayers] : data.AheadPlayers.Concat(data.BehindPlayers);
}
