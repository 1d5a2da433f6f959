namespace Tumbrix.Core;

/// <summary>
/// Counts Unix seconds from what the server said at the start and says every four hours.
/// Until its first answer the device's clock counts. One copy lives through all scene changes.
/// </summary>
public sealed class TrustedTime : Component
{
    public const float ServerRefreshInSec = 14400;

    // Seconds of play since the time was last set, and when among them the server was and will be asked.
    private static double s_LocalSecs,
        s_AskedAt,
        s_NextQuestion;
    private static long s_EpochSecs;
    private static DateTime s_LastCallTime;
    private static TrustedTime? s_Instance;

    [Inject]
    private ITimeServer m_Server = null!;

    static TrustedTime() =>
        App.Ended += () =>
        {
            s_Instance = null;
            s_LastCallTime = default;
            Trusted = false;
        };

    /// <summary>A server has answered.</summary>
    public static bool Trusted { get; private set; }

    public static long Timestamp
    {
        get
        {
            if (s_LastCallTime == default)
                ResetTime();
            return s_EpochSecs + (long)s_LocalSecs;
        }
    }

    /// <summary>Also right while the game was asleep, since it counts by the device's clock.</summary>
    public static DateTime ServerNowNew =>
        Trusted ? DateTime.UnixEpoch.AddSeconds(s_EpochSecs + (long)LocalTimeOffset.TotalSeconds) : Engine.Time.Utc;

    private static TimeSpan LocalTimeOffset => Engine.Time.Utc - s_LastCallTime;

    protected override void OnCreate()
    {
        if (s_Instance != null)
        {
            Destroy();
            return;
        }
        s_Instance = this;
        Keep();
        ResetTime();
    }

    protected override void OnUpdate()
    {
        s_LocalSecs += Engine.Time.RealDelta;
        if (s_LocalSecs < s_NextQuestion)
            return;
        s_AskedAt = s_LocalSecs;
        s_NextQuestion = s_AskedAt + ServerRefreshInSec;
        Ask();
    }

    private async void Ask()
    {
        try
        {
            long seconds = await Async.Outside(m_Server.AskTime());
            if (seconds <= 0)
                throw new InvalidDataException("The answer has no time in it.");
            s_EpochSecs = seconds;
            s_LastCallTime = Engine.Time.Utc;
            Trusted = true;
            // What passed since the question counts on top.
            s_LocalSecs -= s_AskedAt;
            s_NextQuestion -= s_AskedAt;
            s_AskedAt = 0;
        }
        catch (Exception e)
        {
            Log.Error($"ERROR in Trusted Time. {e.Message}");
        }
    }

    /// <summary>Equals the device's clock, and makes the next frame ask the server.</summary>
    private static void ResetTime()
    {
        Trusted = false;
        s_LastCallTime = Engine.Time.Utc;
        s_EpochSecs = new DateTimeOffset(s_LastCallTime).ToUnixTimeSeconds();
        s_LocalSecs = s_AskedAt = s_NextQuestion = 0;
    }
}
