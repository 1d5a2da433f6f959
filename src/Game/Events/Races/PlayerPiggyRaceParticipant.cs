/*
 * Connects the player's saved record to the collector that brings his points. The collector calls
 * UpdatePlayerProgress, which moves him up the ladder, saves, and adds to a sum not yet reported.
 * That sum is polled through GetBricksToTrack and cleared by MarkAsTracked. Dispose stops both the
 * profile updates and the collector.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The player as a racer. His points are saved with the bricks that bring them; as these land by the hundred each second, they are reported once they pause.</summary>
public sealed class PlayerPiggyRaceParticipant : IDisposable
{
    private const float CooldownToTrackPlayerSpentBricks = 0.2f;

    private readonly PiggyRaceData m_Data;
    private readonly PiggyRaceConfiguration m_Config;
    private readonly PlayerProfileManager m_Profiles;
    private readonly IDateTimeProvider m_Clock;
    private readonly Lifetime m_Lifetime = new();
    private int m_BricksToTrack;
    private double m_TimeToTrack;

    public PlayerPiggyRaceParticipant(
        PiggyRaceData data,
        PiggyRaceConfiguration config,
        PlayerProfileManager profiles,
        IDateTimeProvider clock,
        Instantiator instantiator
    )
    {
        m_Data = data;
        m_Config = config;
        m_Profiles = profiles;
        m_Clock = clock;
        Participant = new(data.PlayerParticipant);
        // Participant must be set by now, as UpdateProfile writes into its record.
        profiles.OnPlayerProfileDataUpdated.Listen(m_Lifetime, UpdateProfile, now: true);
        // The state is looked at only once here, so a player who joins later needs a new object,
        // as the race's Load makes.
        if (data.State != EventState.PlayerInEvent)
            return;
        RacePointCollector =
            data.RaceType == PiggyRaceType.ORIGINAL ? instantiator.New<BricksPointCollector>() : instantiator.New<SpaceRacePointsCollector>();
        // Set before Activate, so that no points arrive without a receiver.
        RacePointCollector.OnPointsCollected = UpdatePlayerProgress;
        RacePointCollector.Activate();
    }

    public PiggyRaceParticipant Participant { get; }

    /// <summary>None unless he races.</summary>
    public IRacePointCollector? RacePointCollector { get; }

    /// <summary>The points that came before a pause.</summary>
    public int GetBricksToTrack() => Time.Now > m_TimeToTrack ? m_BricksToTrack : 0;

    public void MarkAsTracked() => m_BricksToTrack = 0;

    public void Dispose()
    {
        m_Lifetime.Dispose();
        RacePointCollector?.Deactivate();
    }

    private void UpdateProfile() => Participant.Saved.UserProfile = m_Profiles.PlayerProfile;

    private void UpdatePlayerProgress(int points)
    {
        // Checked for each batch, since the time can run out while the collector is active; the
        // end moment itself still counts.
        bool isOn = m_Data.State == EventState.PlayerInEvent && m_Clock.Now <= m_Data.EndingTime;
        if (!isOn || !Participant.CurrentProgress.UpdateByBricks(m_Config, points))
            return;
        m_BricksToTrack += points;
        // Each batch starts the wait again: points at 1.0 and 1.1 seconds are handed out together
        // after 1.3.
        m_TimeToTrack = Time.Now + CooldownToTrackPlayerSpentBricks;
        m_Data.Save();
    }
}
