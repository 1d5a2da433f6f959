using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Players by points. Of equal ones the simulated come first, so that the player has to pass them.</summary>
internal sealed class Ranking
{
    private const int LongestList = 200;

    private readonly PlayerData? m_Player;

    /// <param name="player">Null when he only looks on.</param>
    public Ranking(IEnumerable<PlayerData> rivals, PlayerData? player)
    {
        m_Player = player;
        if (player != null)
            rivals = rivals.Append(player);
        All = [.. rivals.OrderByDescending(x => x.Points).ThenBy(x => x == player)];
        for (int i = 0; i < All.Count; i++)
            All[i].PositionInRanking = i + 1;
    }

    public List<PlayerData> All { get; }

    public int Position => m_Player?.PositionInRanking ?? 0;

    public List<PlayerData> Top(int count) => All[..Cut(count, All.Count)];

    /// <summary>The nearest rival is the last one.</summary>
    public List<PlayerData> Ahead(int count) => All.GetRange(Position - 1 - Cut(count, Position - 1), Cut(count, Position - 1));

    /// <summary>The nearest rival is the first one.</summary>
    public List<PlayerData> Behind(int count) => All.GetRange(Position, Cut(count, All.Count - Position));

    /// <summary>The same list as somebody else in it sees it.</summary>
    public Ranking? SeenBy(string id) => All.Find(x => x.UserId == id) is { } other ? new(All.Where(x => x != other), other) : null;

    private static int Cut(int asked, int there) => Math.Min(Math.Clamp(asked, 0, LongestList), there);
}
