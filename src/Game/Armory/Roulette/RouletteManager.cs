using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>The wheel's rules: what a spin wins, and how long the wheel rests after it. A spin that has begun is kept, so nothing can take its prize away.</summary>
public sealed class RouletteManager(
    RouletteRemoteConfig remote,
    RouletteConfig config,
    IDateTimeProvider clock,
    ArmoryManager armory,
    RewardsManager rewards,
    Lifetime lifetime
) : IInitialize, ITick
{
    public const string SpinTimeKey = "RouletteSpinTime",
        PendingSlotKey = "RoulettePendingSlot";

    private DateTime m_LastSpinTime = LoadSpinTime();
    private bool m_NeedsToNotify;

    public Signal OnCoolDownFinished { get; } = new();

    public bool IsEnabled => remote.EnableSpinWheel;

    public bool IsInCoolDown => GetCoolDownTime() > TimeSpan.Zero;

    public bool CanSpin => IsEnabled && !IsInCoolDown && Slots.Sum(slot => slot.Weight) > 0;

    public IReadOnlyList<RouletteSlotRewards> Slots => config.GetSlotRewards(armory.HighestCardTier);

    /// <summary>Zero or less when the wheel is ready.</summary>
    public TimeSpan GetCoolDownTime() => m_LastSpinTime - clock.Now.ToUniversalTime() + TimeSpan.FromSeconds(remote.CooldownInSeconds);

    public void Initialize()
    {
        m_NeedsToNotify = IsInCoolDown;
        // A spin that the last run left unfinished pays when all who count rewards are listening, and before the waiting packs are opened.
        InitialState.OnGameLoaded.Listen(lifetime, FinishSpin);
    }

    public void Tick()
    {
        // It was spun on a clock that was ahead.
        if (m_LastSpinTime > clock.Now.ToUniversalTime())
            UpdateRouletteSpinTime();
        if (!m_NeedsToNotify || IsInCoolDown)
            return;
        m_NeedsToNotify = false;
        if (IsEnabled)
            OnCoolDownFinished.Invoke();
    }

    /// <summary>Chooses the slot that the wheel will stop at.</summary>
    public int BeginSpin()
    {
        var slots = Slots;
        int index = 0;
        for (int draw = Rng.Int(0, slots.Sum(slot => slot.Weight)); draw >= slots[index].Weight; index++)
            draw -= slots[index].Weight;
        Prefs.Set(PendingSlotKey, index);
        Prefs.Save();
        return index;
    }

    /// <summary>Gives the prize of the spin that has begun, if there is one, and lets the wheel rest.</summary>
    public void FinishSpin()
    {
        if (!Prefs.Has(PendingSlotKey))
            return;
        var won = Slots.ElementAtOrDefault(Prefs.Int(PendingSlotKey))?.RewardDefinitions ?? [];
        Prefs.Delete(PendingSlotKey);
        UpdateRouletteSpinTime();
        foreach (var reward in won)
            rewards.GiveReward(reward, EGameLocation.roulette);
    }

    public void UpdateRouletteSpinTime()
    {
        m_LastSpinTime = clock.Now.ToUniversalTime();
        m_NeedsToNotify = true;
        Prefs.Set(SpinTimeKey, m_LastSpinTime);
    }

    internal void CHEAT_EndCoolDown()
    {
        m_LastSpinTime = default;
        Prefs.Delete(SpinTimeKey);
    }

    private static DateTime LoadSpinTime() => Prefs.Date(SpinTimeKey)?.ToUniversalTime() ?? default;
}
