/*
 * Sends the player's data, fought battles and handled attacks to the server, and merges the answer
 * into a cache saved on the device. Changes of shields, cards or meta progress and a login each
 * start a Sync; OnSyncSuccess updates the cache, saves it and tells the listeners. Other classes
 * of the feature may change Cache too, and then use Save, and IsPaused to hold syncs back.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>
/// Exchanges news of attacks with the server. Whatever it has not confirmed is kept in <see cref="Cache"/> and sent again.
/// </summary>
public sealed class PvpSync(
    BackendServer server,
    IRemoteConfig remote,
    PvpProfiles profiles,
    PlayerShields shields,
    StarsManager stars,
    ArmoryManager armory,
    MetaManager meta,
    TimedElementsManager timers,
    Lifetime lifetime
) : ITimedElement, IInitialize, IDisposable
{
    private const int MostResultsInASync = 50,
        NeighboursInLeague = 5;
    private const float TimeoutCheckSeconds = 60;

    private TruePvpCachedData? m_Cache;
    /// <summary>
    /// A count and not a flag, as syncs can overlap: if one of two fails, the other may still bring
    /// the news.
    /// </summary>
    private int m_SyncsUnderWay;
    private bool m_HasHeardServer,
        m_IsDisabledByServer;

    public Signal OnReceivedAttacksDataUpdated { get; } = new();

    public bool IsFeatureEnabled => !m_IsDisabledByServer && !string.IsNullOrEmpty(GetConfigId());

    /// <summary>The first answer since the start is on its way, with whatever happened while the game was closed.</summary>
    public bool IsAwaitingNews => !m_HasHeardServer && m_SyncsUnderWay > 0;

    /// <summary>While an attack is being applied, the server would hear half of it.</summary>
    internal bool IsPaused { get; set; }

    /// <summary>
    /// Loaded at first use, under a key that holds the device id.
    /// </summary>
    internal TruePvpCachedData Cache => m_Cache ??= TruePvpCachedData.Load(CacheKey);

    private string CacheKey => "TruePvpCache_" + server.DeviceId;

    public void Initialize()
    {
        shields.OnShieldCountUpdated.Listen(lifetime, _ => Sync());
        armory.OnCardSelected.Listen(lifetime, _ => Sync());
        meta.OnMetaProgression.Listen(lifetime, Sync);
        meta.OnLoaded.Listen(lifetime, Sync);
        server.OnUserAuthenticated.Listen(lifetime, Sync);
        DropExpired();
        timers.AddForSeconds(this, TimeoutCheckSeconds);
    }

    /// <summary>
    /// The listeners are tied to the lifetime, but the timer has to be removed by hand, with the
    /// same interval as it was added.
    /// </summary>
    public void Dispose() => timers.RemoveFromSeconds(this, TimeoutCheckSeconds);

    public string GetConfigId() => remote.ConfigurationId;

    public void Sync()
    {
        // A call made while paused is dropped and not queued, so another must follow once the
        // pause is over.
        if (!IsFeatureEnabled || IsPaused)
            return;
        // Of 60 fought battles the first 50 go out; the other ten stay in the cache for a later
        // call. Acknowledgements have no such limit.
        var request = new TbxPvpSyncReq
        {
            PlayerData = profiles.OwnData,
            BattleResults = [.. Cache.FoughtBattles().Take(MostResultsInASync)],
            ReceivedAttackAcks = [.. Cache.ProcessedAttack.Select(x => new TbxPvpReceivedAttackAck { BattleId = x.Key, Result = x.Value })],
            ConfigId = GetConfigId(),
            PlayerScore = stars.Stars,
        };
        m_SyncsUnderWay++;
        server.Ask(Routes.TbxPvpSync, request, lifetime, OnSyncSuccess, onFailure: () => m_SyncsUnderWay--);
    }

    /// <summary>
    /// Gives null when there is no answer or when it holds no entry for this user.
    /// </summary>
    public async Task<TbxPlayerData?> GetPlayerData(string userId)
    {
        var request = new TbxGetPlayersDataReq
        {
            UserIds = [userId],
            ConfigId = GetConfigId(),
            ChampionsLeagueMaxAheadScores = NeighboursInLeague,
            ChampionsLeagueMaxBehindScores = NeighboursInLeague,
        };
        return (await server.Ask(Routes.TbxGetPlayersData, request))?.PlayersData.GetValueOrDefault(userId);
    }

    internal void Save() => Cache.Save(CacheKey);

    bool ITimedElement.UpdateForTime(float deltaTime)
    {
        DropExpired();
        return true;
    }

    private void OnSyncSuccess(TbxPvpSyncResp response)
    {
        m_SyncsUnderWay--;
        // Set before the check for data, so that even an empty answer ends the waiting for news.
        m_HasHeardServer = true;
        if (response.Data is null)
        {
            BackendLog.LogError("Empty response.Data in TruePvpManager::OnSyncSuccess, this should not happen");
            return;
        }
        Cache.Update(response.Data, response.AckedBattleResultIds);
        // Once the server has said no, this stays set for the life of the object, and Sync sends
        // nothing more.
        m_IsDisabledByServer |= !response.Enabled;
        Save();
        OnReceivedAttacksDataUpdated.Invoke();
    }

    private void DropExpired()
    {
        if (Cache.DropExpired(Time.Utc))
            OnReceivedAttacksDataUpdated.Invoke();
    }
}
