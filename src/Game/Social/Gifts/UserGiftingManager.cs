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

    /// <summary>All that this run has heard of, whatever became of them.</summary>
    private readonly List<Gift> m_Gifts = ReadPending();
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

    public bool HasGifts => m_Gifts.Exists(gift => gift.Status == GiftStatus.Offered);

    private List<string> Unconfirmed => [.. m_Gifts.Where(gift => gift.Status == GiftStatus.Unconfirmed).Select(gift => gift.BackendId)];

    public void Initialize()
    {
        InitialState.OnGameLoaded.Listen(m_Lifetime, OfferInterrupted);
        InitialState.OnGameLoaded.Listen(m_Lifetime, LookForPendingGifts);
        GameFlowManager.OnMainMenuEnter.Listen(m_Lifetime, LookForPendingGifts);
        ClaimPending();
    }

    public Gift[] GetGifts() => [.. m_Gifts.Where(gift => gift.Status == GiftStatus.Offered)];

    public void LookForPendingGifts()
    {
        if (m_Progression.Level <= LevelRequirementToEnableGifts || m_IsRequestRunning)
            return;
        m_IsRequestRunning = true;
        m_GetPendingGiftsOperation.Execute(new());
    }

    /// <summary>False when the gift had been claimed before, and nothing was given.</summary>
    public async Task<bool> Redeem(Gift gift)
    {
        if (gift.Record is { } record)
            PersistenceUtils.SaveData(BegunKey, record);
        var answer = await m_Server.Ask(Routes.ClaimGifts, new() { GiftIds = [gift.BackendId] });
        bool isNew = false,
            isConfirmed = answer?.ClaimedGifts.TryGetValue(gift.BackendId, out isNew) == true;
        if (answer is not null && !isConfirmed)
            BackendLog.LogError("The answer to a claim does not name its gift.");
        // Without an answer it is given on trust.
        bool isGiven = gift.Status == GiftStatus.Offered && (!isConfirmed || isNew || gift.WasInterrupted);
        Settle(gift, isConfirmed ? GiftStatus.Settled : GiftStatus.Unconfirmed);
        Prefs.Delete(BegunKey);
        if (isGiven)
            gift.RewardDefinitions.ForEach(reward => m_Rewards.GiveReward(reward, EGameLocation.gift));
        return isGiven;
    }

    private static List<Gift> ReadPending()
    {
        try
        {
            var ids = Json.Plain.Read<List<string>>(Saves.Read(PendingFile) ?? "") ?? [];
            return ids.ConvertAll(id => new Gift(id, "", []) { Status = GiftStatus.Unconfirmed });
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
            Offer(Gift.Of(record, m_Rewards));
    }

    private void OfferInterrupted()
    {
        if (PersistenceUtils.LoadData<BackendHttp.Gift>(BegunKey) is { } record)
            Offer(Gift.Of(record, m_Rewards) with { WasInterrupted = true });
    }

    /// <summary>One that holds nothing for the player is claimed unseen.</summary>
    private void Offer(Gift gift)
    {
        if (m_Gifts.Exists(known => known.BackendId == gift.BackendId))
            return;
        m_Gifts.Add(gift);
        if (gift.IsEmpty)
            Settle(gift, GiftStatus.Unconfirmed);
    }

    private void Settle(Gift gift, GiftStatus status)
    {
        gift.Status = status;
        if (status != GiftStatus.Unconfirmed)
            return;
        WritePending();
        ClaimPending();
    }

    private void ClaimPending()
    {
        if (Unconfirmed is { Count: > 0 } ids)
            m_ClaimGiftsOperation.Execute(new() { GiftIds = ids });
    }

    private void OnPendingClaimed(ClaimGiftsResp answer)
    {
        foreach (var gift in m_Gifts.Where(gift => answer.ClaimedGifts.ContainsKey(gift.BackendId)))
            gift.Status = GiftStatus.Settled;
        WritePending();
    }

    private void WritePending() => Saves.Write(PendingFile, Json.Plain.Write(Unconfirmed));
}
