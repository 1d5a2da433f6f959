using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Meta;
using Tumbrix.UI;
using Entry = BackendHttp.PlayerData;

namespace Tumbrix.Progression;

/// <summary>The player's stars and place as the league's popup last showed them.</summary>
public readonly record struct LastAnimatedPlayerData(int Points, int PositionInRanking);

/// <summary>
/// The player's league and his neighbours in it. The server's last answer is kept, so the tier is known without a connection;
/// between two answers the player overtakes his neighbours here.
/// </summary>
public sealed class ChampionsLeagueManager(
    ChampionsLeagueDefinitions definitions,
    BackendServer server,
    StarsManager stars,
    Lazy<MetaProgress> progress,
    UIFrame frame,
    IRemoteConfig remote,
    Lifetime lifetime
) : IInitialize
{
    public const string LeagueCacheKey = "ChampionsLeagueCache";

    private const int InitialSyncRetryLimit = 10;
    private const float InitialSyncPause = 2;

    private ChampionsLeagueData? m_CachedData = KeptAnswers.Load<ChampionsLeagueData>(LeagueCacheKey);
    private LastAnimatedPlayerData m_LastAnimatedPlayerData;
    private bool m_BackendDisabled,
        m_SyncRequired,
        m_HasWarnedOfNoData;
    private int m_PreviousLeagueId = -1;

    /// <summary>After every answer, and whenever the player has overtaken somebody.</summary>
    public Signal OnCacheUpdated { get; } = new();

    /// <summary>The player is being shown how he has climbed.</summary>
    public Signal OnRankUp { get; } = new();

    public Signal OnPromoted { get; } = new();

    /// <summary>From 0, which it is also while the league is not known.</summary>
    public int PlayerLeagueTier => KnownData()?.LeagueData?.LeagueId ?? 0;

    public int PlayerTopPercentage => TopPercentageOf(PlayerLeagueTier);

    public int LeaguesCount => definitions.ChampionsLeagueRankConfigs.Count;

    private bool IsRunning => IsFeatureEnabled() && IsDataReady() && !IsLockByDiorama();

    async void IInitialize.Initialize()
    {
        EconomyTracking.ChampionsLeagueManager = this;
        if (!IsFeatureEnabled())
            return;
        stars.onStarsCollected.Listen(lifetime, OnStarCollected);
        UpdateLastAnimatedPlayerData();
        if (IsDataReady())
        {
            await Async.Until(IsOnline, lifetime.Token);
            await SyncResults();
        }
        for (int attempt = 0; attempt < InitialSyncRetryLimit && !IsDataReady(); attempt++)
        {
            await Async.Until(IsOnline, lifetime.Token);
            await Async.Seconds(InitialSyncPause, lifetime.Token, Clock.Real);
            await SyncResults();
        }
    }

    public ChampionsLeagueRankConfig GetLeagueRankConfig(int rankId) => definitions.GetLeagueRankConfig(rankId);

    public string GetRankNameTranslationKeyLowerCase(int rankId) => GetLeagueRankConfig(rankId).NameKey;

    /// <summary>The share of all players who are in that league or above it, from 1 to 100.</summary>
    public int TopPercentageOf(int league)
    {
        var counts = m_CachedData?.UsersPerLevel ?? [];
        long all = counts.Sum(count => (long)count),
            above = counts.Skip(league).Sum(count => (long)count);
        return all <= 0 ? 100 : Num.Round(Math.Clamp((float)above / all * 100, 1, 100));
    }

    public ChampionsLeagueData? GetCachedData() => m_CachedData;

    public Entry? GetPlayerData() => m_CachedData?.UserData;

    public bool IsDataReady() => GetPlayerData() is not null;

    public bool IsFeatureEnabled() => !m_BackendDisabled && !string.IsNullOrEmpty(remote.ConfigurationId);

    public bool IsOnline() => Device.Online && server.IsUserAuthenticated;

    public bool IsLockByDiorama() =>
        progress.Value.IsChampionsLeagueLocked(definitions.MinDioramaUnlock - 1, definitions.MinDioramaSegmentUnlock - 1);

    public bool HasPromotionToShow() => IsRunning && m_CachedData!.State == ChampionsLeagueUserState.PROMOTED;

    public bool HasProgressToShow() =>
        HasPromotionToShow() || IsRunning && GetPlayerData()!.PositionInRanking < m_LastAnimatedPlayerData.PositionInRanking;

    /// <summary>The player seems to be first, and the server has not confirmed it yet.</summary>
    public bool IsSyncRequired() => m_SyncRequired;

    /// <summary>The league before the last promotion of this run; -1 without one.</summary>
    public int GetPreviousLeagueId() => m_PreviousLeagueId;

    public LastAnimatedPlayerData GetLastAnimatedPlayerData() => m_LastAnimatedPlayerData;

    public void UpdateLastAnimatedPlayerData() =>
        m_LastAnimatedPlayerData = GetPlayerData() is { } player ? new(player.Points, player.PositionInRanking) : default;

    /// <summary>Best first.</summary>
    public List<Entry> GetOthersAroundPlayer(int aheadCount = int.MaxValue, int behindCount = int.MaxValue, bool includeSelf = true)
    {
        if (m_CachedData is not { UserData: { } player } data)
            return [];
        Entry[] self = includeSelf ? [player] : [];
        return [.. data.AheadPlayers.TakeLast(aheadCount), .. self, .. data.BehindPlayers.Take(behindCount)];
    }

    /// <summary>Tells the server the player's stars and takes its ranking. A failure changes nothing.</summary>
    public async Task SyncResults()
    {
        int promotedFrom = m_PreviousLeagueId;
        // Who was promoted while it was under way would fall back into his old league.
        if (await Ask(Routes.ChampionsLeagueSync, new() { Data = RequestData() }) is not { } answer || promotedFrom != m_PreviousLeagueId)
            return;
        int? known = m_CachedData?.LeagueData?.LeagueId,
            theirs = answer.Data?.LeagueData?.LeagueId;
        // He was promoted, and the answer was lost: until he has fetched it again he has not seen it.
        bool isUnseen = theirs > known && m_CachedData!.State == ChampionsLeagueUserState.PROMOTED;
        bool isFirstSight = !IsDataReady() || theirs is not null && theirs != known && !isUnseen;
        Accept(answer.Enabled, isUnseen ? null : answer.Data);
        if (isFirstSight)
            UpdateLastAnimatedPlayerData();
        OnCacheUpdated.Invoke();
    }

    /// <summary>Takes the promotion that waits. True when the player is in his new league.</summary>
    public async Task<bool> AckPromotion()
    {
        int previous = PlayerLeagueTier;
        if (await Ask(Routes.ChampionsLeagueAck, new() { Data = RequestData() }) is not { } answer)
            return false;
        Accept(answer.Enabled, answer.Data);
        UpdateLastAnimatedPlayerData();
        OnCacheUpdated.Invoke();
        if (m_CachedData is not { State: not ChampionsLeagueUserState.PROMOTED })
            return false;
        m_PreviousLeagueId = previous;
        OnPromoted.Invoke();
        return true;
    }

    /// <summary>Shows the league's popup if the player has climbed since he last saw it, and waits until it is closed.</summary>
    public IEnumerator<Wait> TryShowProgress()
    {
        if (!HasProgressToShow())
            yield break;
        var popup = frame.Open<ChampionsLeaguePopup>();
        OnRankUp.Invoke();
        yield return Wait.Until(() => popup?.State is null or ScreenState.Closed);
    }

    private void OnStarCollected(EGameLocation location, int amount)
    {
        if (m_CachedData is not { UserData: { } player } data)
            return;
        player.Points = stars.Stars;
        var overtaken = data.AheadPlayers.FindAll(rival => rival.Points < player.Points);
        if (overtaken.Count > 0)
            Overtake(data, player, overtaken);
        // Who became first without a connection has nobody left to overtake, and must not wait for that.
        if (overtaken.Count > 0 || m_SyncRequired)
            _ = SyncResults();
    }

    private void Overtake(ChampionsLeagueData data, Entry player, List<Entry> overtaken)
    {
        player.PositionInRanking = Math.Max(0, player.PositionInRanking - overtaken.Count);
        foreach (var rival in overtaken)
            rival.PositionInRanking++;
        data.AheadPlayers = [.. data.AheadPlayers.Except(overtaken).OrderByDescending(rival => rival.Points)];
        data.BehindPlayers = [.. overtaken.Concat(data.BehindPlayers).OrderByDescending(rival => rival.Points)];
        m_SyncRequired |= data.LeagueData is { HasPromotion: true } && player.PositionInRanking == 1;
        StoreCache();
        OnCacheUpdated.Invoke();
    }

    private ChampionsLeagueRequestData RequestData() =>
        new()
        {
            ConfigId = remote.ConfigurationId,
            PlayerScore = stars.Stars,
            MaxAheadScores = definitions.SyncAheadPlayersCount,
            MaxBehindScores = definitions.SyncBehindPlayersCount,
            KnownLeague = m_CachedData?.LeagueData?.LeagueId ?? 0,
        };

    /// <summary>None without an answer.</summary>
    private async Task<TResponse?> Ask<TRequest, TResponse>(Route<TRequest, TResponse> route, TRequest request)
        where TRequest : class, new()
        where TResponse : class, new() => IsFeatureEnabled() ? await server.Ask(route, request) : null;

    /// <summary>An answer without data leaves the cache alone: with it the tier would fall, and features would lock.</summary>
    private void Accept(bool isEnabled, ChampionsLeagueData? data)
    {
        m_BackendDisabled = !isEnabled;
        m_SyncRequired = false;
        if (data?.LeagueData is null)
            return;
        m_CachedData = data;
        StoreCache();
    }

    /// <summary>Some features ask in every frame, so the lack of data is told once.</summary>
    private ChampionsLeagueData? KnownData()
    {
        if (m_CachedData?.LeagueData is null && !m_HasWarnedOfNoData)
        {
            m_HasWarnedOfNoData = true;
            Log.Warn("Asking for league id with no cached data, returning 0");
        }
        return m_CachedData;
    }

    private void StoreCache() => KeptAnswers.Store(LeagueCacheKey, m_CachedData!);
}
