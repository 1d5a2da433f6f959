using BackendHttp;
using Newtonsoft.Json;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>
/// Fetches the gifts that the server keeps for the player. A gift is given also when the server can't be told;
/// its id then stays in a file, and is never shown again, until the server has heard of it.
/// </summary>
public sealed class UserGiftingManager : IInitialize
{
    private const string PendingFile = "pendingG.dat";

    /// <summary>The gift whose claim is under way. The server lists it no more, so a game that ends before the answer finds it only here.</summary>
    private const string BegunKey = "GiftBeingClaimed"; // no text
    private const int CooldownSeconds = 15,
        LevelRequirementToEnableGifts = 3;

    private readonly BackendServer m_Server;
    private readonly RewardsManager m_Rewards;
    private readonly ProgressionManager m_Progression;
    private readonly Lifetime m_Lifetime;
    private readonly Operation<GetPendingGiftsReq, GetPendingGiftsResp> m_GetPendingGiftsOperation;
    private readonly Operation<ClaimGiftsReq, ClaimGiftsResp> m_ClaimGiftsOperation;
    private readonly List<Gift> m_Gifts = [];
    private readonly List<string> m_GiftsPendingServerRedeem = ReadPending();

    /// <summary>A list that was made before a claim may arrive after the answer to it.</summary>
    private readonly HashSet<string> m_Confirmed = [];
    private readonly Dictionary<string, BackendHttp.Gift> m_Records = [];
    private string? m_InterruptedId;
    private bool m_IsRequestRunning;

    public UserGiftingManager(
        BackendServer server,
        TimedElementsManager timers,
        RewardsManager rewards,
        ProgressionManager progression,
        Lifetime lifetime
    )
    {
        m_Server = server;
        m_Rewards = rewards;
        m_Progression = progression;
        m_Lifetime = lifetime;
        m_GetPendingGiftsOperation = new(Routes.GetPendingGifts, CooldownSeconds, timers, server, OnGifts, onFailure: refusal =>
            m_IsRequestRunning &= refusal is null
        );
        m_ClaimGiftsOperation = new(Routes.ClaimGifts, CooldownSeconds, timers, server, OnPendingClaimed);
    }

    public bool HasGifts => m_Gifts.Count > 0;

    public void Initialize()
    {
        InitialState.OnGameLoaded.Listen(m_Lifetime, OfferInterrupted);
        InitialState.OnGameLoaded.Listen(m_Lifetime, LookForPendingGifts);
        GameFlowManager.OnMainMenuEnter.Listen(m_Lifetime, LookForPendingGifts);
        ClaimPending();
    }

    public Gift[] GetGifts() => [.. m_Gifts];

    public void LookForPendingGifts()
    {
        if (m_Progression.Level <= LevelRequirementToEnableGifts || m_IsRequestRunning)
            return;
        m_IsRequestRunning = true;
        m_GetPendingGiftsOperation.Execute(new());
    }

    /// <param name="onDone">With false when the gift had been claimed before, and nothing was given.</param>
    public void Redeem(Gift gift, Action<bool> onDone)
    {
        if (m_Records.TryGetValue(gift.BackendId, out var record))
            PersistenceUtils.SaveData(BegunKey, record);
        m_Server.Ask(Routes.ClaimGifts, new() { GiftIds = [gift.BackendId] }, m_Lifetime, OnAnswer, GiveOnTrust);

        void OnAnswer(ClaimGiftsResp answer)
        {
            if (answer.ClaimedGifts.TryGetValue(gift.BackendId, out bool isNew))
            {
                End(isNew || gift.BackendId == m_InterruptedId);
                return;
            }
            BackendLog.LogError("The answer to a claim does not name its gift.");
            GiveOnTrust();
        }

        void GiveOnTrust()
        {
            ClaimSilently(gift);
            End(true);
        }

        void End(bool isNew)
        {
            Prefs.Delete(BegunKey);
            bool isGiven = m_Gifts.Remove(gift) && isNew;
            if (isGiven)
                gift.RewardDefinitions.ForEach(reward => m_Rewards.GiveReward(reward, EGameLocation.gift));
            onDone(isGiven);
        }
    }

    private static List<string> ReadPending()
    {
        try
        {
            return Json.Plain.Read<List<string>>(Saves.Read(PendingFile) ?? "") ?? [];
        }
        catch (JsonException e)
        {
            Log.Error($"{PendingFile} can't be read: {e.Message}");
            return [];
        }
    }

    private void OnGifts(GetPendingGiftsResp answer)
    {
        m_IsRequestRunning = false;
        foreach (var record in answer.Data?.Gifts ?? [])
            Offer(record);
    }

    private void OfferInterrupted()
    {
        if (PersistenceUtils.LoadData<BackendHttp.Gift>(BegunKey) is not { } record)
            return;
        m_InterruptedId = record.Id;
        Offer(record);
    }

    private void Offer(BackendHttp.Gift record)
    {
        string id = record.Id ?? "";
        if (m_Gifts.Exists(x => x.BackendId == id) || m_GiftsPendingServerRedeem.Contains(id) || m_Confirmed.Contains(id))
            return;
        m_Records[id] = record;
        var gift = Gift.Of(record, m_Rewards);
        if (gift.IsEmpty)
            ClaimSilently(gift);
        else
            m_Gifts.Add(gift);
    }

    private void ClaimSilently(Gift gift)
    {
        m_GiftsPendingServerRedeem.Add(gift.BackendId);
        WritePending();
        ClaimPending();
    }

    private void ClaimPending()
    {
        if (m_GiftsPendingServerRedeem.Count > 0)
            m_ClaimGiftsOperation.Execute(new() { GiftIds = [.. m_GiftsPendingServerRedeem] });
    }

    private void OnPendingClaimed(ClaimGiftsResp answer)
    {
        m_Confirmed.UnionWith(answer.ClaimedGifts.Keys);
        m_GiftsPendingServerRedeem.RemoveAll(answer.ClaimedGifts.ContainsKey);
        WritePending();
    }

    private void WritePending() => Saves.Write(PendingFile, Json.Plain.Write(m_GiftsPendingServerRedeem));
}
