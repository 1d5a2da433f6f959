/*
 * Keeps the server and VIPData in step through one operation. Sync sends the tier and the id of
 * the last claimed reward, and OnSubscriptionSync stores the member's number and the due reward
 * from the answer. It runs on entering the main menu, and VipClub calls it on regained focus,
 * after a claim and after a change of tier. Only those last two are forced.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Tells the server the player's tier, and learns his number and which daily reward is due.</summary>
public sealed class VipClubBackend : IInitialize
{
    /// <summary>
    /// RewardsTime turns the hour into the player's local time: 5 UTC reads as 7 o'clock at UTC+2.
    /// </summary>
    private const int CooldownSeconds = 15,
        RewardsHourUtc = 5;

    private readonly Operation<SubscriptionsSyncReq, SubscriptionsSyncRes> m_SyncOp;
    private readonly VIPData m_Data;
    private readonly Lifetime m_Lifetime;

    public VipClubBackend(VIPData data, TimedElementsManager timedElements, BackendServer server, Lifetime lifetime)
    {
        m_Lifetime = lifetime;
        m_Data = data;
        m_SyncOp = new(Routes.SubscriptionsSync, CooldownSeconds, timedElements, server, OnSubscriptionSync);
    }

    public Signal OnUpdated { get; } = new();

    /// <summary>When the next reward comes, by the player's clock.</summary>
    public string RewardsTime =>
        DateTime.SpecifyKind(Time.Utc.Date.AddHours(RewardsHourUtc), DateTimeKind.Utc).ToLocalTime().ToString("t", Localization.Culture);

    void IInitialize.Initialize() => GameFlowManager.OnMainMenuEnter.Listen(m_Lifetime, SyncIfDue, now: true);

    public void Sync(bool forced)
    {
        var state = m_Data.VipType switch
        {
            EVipType.Gold => SubscriptionType.GOLD,
            EVipType.Elite => SubscriptionType.ELITE,
            _ => SubscriptionType.NO_SUB,
        };
        // An empty id means that nothing has been claimed yet, so null goes out and no reward is
        // acknowledged.
        m_SyncOp.Execute(new() { State = state, RewardIdToAck = m_Data.LastRewardGiven is "" ? null : m_Data.LastRewardGiven }, forced);
    }

    private void SyncIfDue() => Sync(forced: false);

    private void OnSubscriptionSync(SubscriptionsSyncRes answer)
    {
        // Zero or less counts as no number and leaves the card's text empty.
        string number = answer.SubscriptionNumber > 0 ? NumberAbbreviation.SimpleFormat(answer.SubscriptionNumber) : "";
        // An answer without a reward id keeps the known one, so it can't make a claimed reward
        // look due again.
        string reward = answer.RewardId ?? m_Data.RewardToGive;
        if (number != m_Data.VipNumber || reward != m_Data.RewardToGive)
        {
            m_Data.VipNumber = number;
            m_Data.RewardToGive = reward;
            m_Data.Save();
        }
        // Sent even when nothing changed, since it reports the answer and not a difference.
        OnUpdated.Invoke();
    }
}
