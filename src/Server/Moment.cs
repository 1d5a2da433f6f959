namespace Tumbrix.Server;

/// <summary>All that a feature's function needs to know besides its own state: settings, simulated players, and the time in Unix seconds.</summary>
internal sealed record Moment(ServerSettings Settings, SimulatedPlayers Players, long Now)
{
    public Schedule Schedule => Settings.Schedule;

    /// <summary>Seconds until then, never below 0.</summary>
    public int Until(long time) => (int)Math.Max(0, time - Now);

    public BackendHttp.TimingData Timing(long start, long end) =>
        new() { StartDeltaSeconds = (int)(Now - start), EndDeltaSeconds = (int)(Now - end) };
}
