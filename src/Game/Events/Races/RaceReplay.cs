namespace Tumbrix.Events;

/// <summary>What has happened since the player last looked, played in a few seconds: everybody runs to where he is now, and places change hands on the way.</summary>
public sealed class RaceReplay
{
    /// <summary>Lets the screen fade in first.</summary>
    private const float Lead = 0.4f;

    private static readonly Comparison<Runner> s_LeaderFirst = (a, b) =>
        b.Height.CompareTo(a.Height) is not 0 and var order ? order : a.FinalRank.CompareTo(b.FinalRank);

    private readonly Runner[] m_Runners,
        m_ByRank;
    private readonly float m_Duration,
        m_DelayPerRank,
        m_End;
    private float m_Time = -Lead;

    /// <param name="delayPerRank">Rivals set off one after the other, the leader first; the player at once.</param>
    public RaceReplay(IReadOnlyList<PiggyRaceParticipant> participants, float duration, float delayPerRank)
    {
        m_Runners = [.. participants.OrderBy(racer => racer.IsPlayer).ThenBy(racer => racer).Select(racer => new Runner(racer))];
        m_ByRank = [.. m_Runners];
        m_Duration = duration;
        m_DelayPerRank = delayPerRank;
        m_End = duration + delayPerRank * m_Runners.Length;
        Rank();
    }

    /// <summary>Somebody crosses the end of this tier.</summary>
    public event Action<Runner, int>? TierCompleted;

    /// <summary>In the order of drawing: the better over the worse, the player over all.</summary>
    public IReadOnlyList<Runner> Runners => m_Runners;
    public Runner Player => m_Runners[^1];
    public int TopTier => m_Runners.Max(runner => (int)runner.To);
    public bool IsOver => m_Time >= m_End;

    public void Advance(float seconds)
    {
        if (IsOver)
            return;
        m_Time += seconds;
        foreach (var runner in m_Runners)
        {
            float delay = runner.IsPlayer ? 0 : m_DelayPerRank * runner.FinalRank;
            int tier = (int)runner.Height;
            runner.Done = IsOver ? 1 : (1 - MathF.Cos(MathF.PI * Num.Clamp01((m_Time - delay) / m_Duration))) / 2;
            for (; tier < (int)runner.Height; tier++)
                TierCompleted?.Invoke(runner, tier);
        }
        Rank();
    }

    private void Rank()
    {
        m_ByRank.AsSpan().Sort(s_LeaderFirst);
        for (int i = 0; i < m_ByRank.Length; i++)
            m_ByRank[i].Rank = i + 1;
    }

    /// <summary>Heights count in tiers from the start.</summary>
    public sealed class Runner(PiggyRaceParticipant participant)
    {
        public readonly float From = participant.PreviousProgress.Height(),
            To = participant.CurrentProgress.Height();
        public readonly int FinalRank = participant.CurrentProgress.Position;

        public PiggyRaceParticipant Participant => participant;
        public bool IsPlayer => participant.IsPlayer;
        public int Rank { get; internal set; }

        /// <summary>The part of his run that lies behind him.</summary>
        public float Done { get; internal set; }
        public float Height => Done >= 1 ? To : MathF.Min(To, Num.Lerp(From, To, Done));
        public bool IsRunning => From != To && Done is > 0 and < 1;
    }
}
