using BackendHttp;

namespace Tumbrix.Events;

/// <summary>The field of a race, and the pot that it fills tier by tier.</summary>
public sealed class PiggyRaceRace(PiggyRaceData data, PiggyRaceConfiguration config, PiggyRaceBackendManager backend, Instantiator instantiator)
    : IDisposable
{
    private List<PiggyRaceParticipant> m_Participants = [];
    private PlayerPiggyRaceParticipant? m_Player;

    /// <summary>The player is among them.</summary>
    public IReadOnlyList<PiggyRaceParticipant> Participants => m_Participants;
    public PiggyRaceParticipant PlayerParticipant => m_Player!.Participant;
    public IRacePointCollector? RacePlayerPointCollector => m_Player?.RacePointCollector;
    public int PlayerTierIndex => PlayerParticipant.CurrentProgress.TierIndex;
    public int PlayerPosition => PlayerParticipant.CurrentProgress.Position;
    public int PlayerPoints => data.PlayerParticipant.Progress.TotalPoints(config);
    public bool HasPlayerProgressedTier => PlayerTierIndex != PlayerParticipant.PreviousProgress.TierIndex;
    public RacePot CurrentPot => PotOf(racer => racer.CurrentProgress);

    /// <summary>The pot as the player saw it last.</summary>
    public RacePot PreviousPot => PotOf(racer => racer.PreviousProgress);

    /// <summary>False for one who has not come far enough into space.</summary>
    public bool PlayerQualifies => Qualifies(PlayerParticipant);

    /// <summary>What the player gets if it ends so: his share, and the stars for his place on top.</summary>
    public RacePot PlayerReward =>
        PlayerQualifies ? ResultOf(PlayerParticipant, CurrentPot).Prize + new RacePot(0, config.GetStarsForPosition(PlayerPosition)) : default;

    /// <summary>A copy from the cloud has taken the record's place.</summary>
    internal bool IsStale => PlayerParticipant.Saved != data.PlayerParticipant;

    private IPiggyRaceParticipants Rivals =>
        data.Category == PiggyRaceCategory.LOCAL ? instantiator.New<LocalParticipants>(config) : new ServerParticipants(data, config, backend);

    public RacePot AddedForTier(int tier) => new(config.GetCoinsAddedForTier(tier, data.Category), config.GetStarsAddedForTier(tier, data.Category));

    /// <summary>The winner first.</summary>
    public List<PiggyRaceParticipantWithPrize> CalculateRaceResult()
    {
        var pot = CurrentPot;
        return [.. m_Participants.OrderBy(racer => racer.CurrentProgress.Position).Select(racer => ResultOf(racer, pot))];
    }

    /// <summary>The next look at the race begins here.</summary>
    public void SetProgressAsPrevious()
    {
        foreach (var racer in m_Participants)
            racer.MatchPreviousProgressToCurrentProgress();
        data.Save();
    }

    /// <summary>The rivals move on, and everybody gets his place. The player overtakes at once, before the server has heard of it.</summary>
    public void UpdateParticipants()
    {
        bool changed = Rivals.Update();
        m_Participants.StableSort((a, b) => b.CompareTo(a));
        for (int i = 0; i < m_Participants.Count; i++)
        {
            changed |= m_Participants[i].CurrentProgress.Position != i + 1;
            m_Participants[i].CurrentProgress.Position = i + 1;
        }
        if (changed && data.HasJoined)
            data.Save();
    }

    public void Dispose() => m_Player?.Dispose();

    internal int GetBricksToTrack() => m_Player!.GetBricksToTrack();

    internal void MarkAsTracked() => m_Player!.MarkAsTracked();

    /// <summary>Takes everybody from the record.</summary>
    internal void Load()
    {
        m_Player?.Dispose();
        m_Player = instantiator.New<PlayerPiggyRaceParticipant>(config);
        m_Participants = [.. data.OtherParticipants.Select(saved => new PiggyRaceParticipant(saved)), m_Player.Participant];
    }

    /// <summary>New rivals; the player keeps his points.</summary>
    internal void CreateParticipantsData()
    {
        data.OtherParticipants = Rivals.CreateData();
        data.PlayerParticipant.Progress.Position = 0;
        Load();
    }

    private bool Qualifies(PiggyRaceParticipant racer) =>
        data.RaceType != PiggyRaceType.SPACE || racer.CurrentProgress.TierIndex >= config.MinTierForPrize;

    private PiggyRaceParticipantWithPrize ResultOf(PiggyRaceParticipant racer, RacePot pot)
    {
        float share = Qualifies(racer) ? config.GetPrizeShareForPosition(racer.CurrentProgress.Position) : 0;
        return new(
            racer,
            share,
            new(PiggyRaceConfiguration.GetPrizeForShare(share, pot.Coins), PiggyRaceConfiguration.GetPrizeForShare(share, pot.Stars))
        );
    }

    private RacePot PotOf(Func<PiggyRaceParticipant, SerializedProgress> progress) =>
        m_Participants.Aggregate(default(RacePot), (pot, racer) => pot + config.GetPrizeForTier(progress(racer).TierIndex, data.Category));
}
