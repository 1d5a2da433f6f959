/*
 * Schedules rounds of a feature: the options give a start and a length relative to now, while a
 * FeatureRound gives both ends as epoch times.
 */
namespace BackendHttp;

public sealed class FeatureRoundOptions
{
    public string? FeatureId;
    /// <summary>
    /// A start of 60 with a duration of 300 describes a round that ends 360 seconds from now.
    /// </summary>
    public int StartInSecondsFromNow,
        DurationInSeconds;
    public string? Data;
}

public sealed class FeatureRound
{
    public string? FeatureId,
        RoundId;
    public int StartEpoch,
        EndEpoch;
    public string? RoundData;
}

public sealed class FeatureRoundsResp
{
    public List<FeatureRound> Rounds = [];
}

public sealed class FeatureRoundDeleteReq
{
    public string? FeatureId,
        RoundId;
}

public sealed class FeatureId
{
    public string? Id;
}
