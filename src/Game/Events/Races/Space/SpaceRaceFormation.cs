namespace Tumbrix.Events;

/// <summary>
/// Where the rivals fly, so that each place can be read. The player looks for those next to him, so they get their lanes first.
/// Who then finds no lane free at his height flies with his neighbour, whose sign counts them all.
/// </summary>
public sealed class SpaceRaceFormation
{
    /// <summary>In tiers. Two rockets of a lane that are so far apart leave each other's face and place free.</summary>
    public const float Room = 0.38f;

    private readonly Dictionary<RaceReplay.Runner, Squad> m_Squads = [];
    private readonly List<RaceReplay.Runner> m_ByPlace;
    private readonly int m_Lanes;

    public SpaceRaceFormation(IEnumerable<RaceReplay.Runner> runners, int lanes)
    {
        m_ByPlace = [.. runners.OrderByDescending(runner => runner.To).ThenBy(runner => runner.FinalRank)];
        m_Lanes = lanes;
        int player = m_ByPlace.FindIndex(runner => runner.IsPlayer);
        for (int distance = 1; distance < m_ByPlace.Count; distance++)
        {
            Add(player - distance, neighbour: player - distance + 1);
            Add(player + distance, neighbour: player + distance - 1);
        }
    }

    public Squad Of(RaceReplay.Runner rival) => m_Squads[rival];

    private void Add(int index, int neighbour)
    {
        if (index < 0 || index >= m_ByPlace.Count)
            return;
        var rival = m_ByPlace[index];
        int place = index + 1;
        if (FreeLane(rival.To, place) is { } lane)
            m_Squads[rival] = new(rival, lane, place, place);
        else
            Join(rival, m_Squads[m_ByPlace[neighbour]], place);
    }

    private void Join(RaceReplay.Runner rival, Squad squad, int place)
    {
        squad.First = Math.Min(squad.First, place);
        squad.Last = Math.Max(squad.Last, place);
        m_Squads[rival] = squad;
    }

    /// <summary>Neighbours begin to look in different lanes, so that they fly side by side.</summary>
    private int? FreeLane(float height, int place)
    {
        for (int i = 0; i < m_Lanes; i++)
        {
            int lane = (place + i) % m_Lanes;
            if (!m_Squads.Values.Any(squad => squad.Lane == lane && MathF.Abs(squad.Leader.To - height) < Room))
                return lane;
        }
        return null;
    }

    /// <summary>One rival, or several with neighbouring places of whom one is shown.</summary>
    public sealed class Squad(RaceReplay.Runner leader, int lane, int first, int last)
    {
        public RaceReplay.Runner Leader => leader;
        public int Lane => lane;
        public int First { get; internal set; } = first;
        public int Last { get; internal set; } = last;
        public bool IsAlone => First == Last;
    }
}
