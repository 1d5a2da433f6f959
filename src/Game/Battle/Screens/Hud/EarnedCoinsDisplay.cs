/*
 * Counts up the coins of a level while pictures of them fly to the counter. AddCoins starts the
 * routine Emit, which adds at once what has no picture of its own; each landing then adds one
 * through OnCoinArrived. The shown number and the count of coins still due are shared by these
 * steps, and together they make up the full sum at any moment of a flight. StopAnimation settles
 * what is due when a new flight begins or the display goes off. OnUpdate alone writes the text.
 */
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The coins of this level. Who wins some lets them fly here; the number follows as they land.</summary>
public sealed class EarnedCoinsDisplay : Component
{
    public int CoinSpawns = 10,
        MaxCoinsToSpawn = 10;
    public float DelayBetweenCoinSpawns = 0.05f;
    public string CoinSpawnSound = "coinSpray",
        CoinArriveSound = "coin";

    [Inject]
    private GameplayRewardsManager m_Rewards = null!;

    private TargetedParticleSpawner m_CoinsSpawner = null!;
    private HudCounter m_Text = null!;
    private Routine? m_CoinsRoutine;
    private Action? m_OnAddCoinsFinished,
        m_OnLastCoinEmitted;
    private int m_EarnedCoins,
        m_AmountOfCoinsFlying;
    private bool m_CoinsChangedFlag;

    protected override void Build(Builder b) =>
        b.Size(290, 76)
            .Use(out m_Text, x => x.Rect.Pin(Align.Left))
            .Use(out m_CoinsSpawner, s => s.Flight = Content.Get<Flight>("ui/flights/battle-coins")!);

    /// <summary>Only shows them: who calls has added them to the level's total. The origin is a point of the window.</summary>
    public void AddCoins(int coins, Vector3 origin, Action? finishCallback = null, Action? lastCoinEmittedCallback = null)
    {
        // Settles the earlier flight while its callbacks are still in their fields; the next two
        // lines replace them.
        if (m_AmountOfCoinsFlying != 0)
            StopAnimation();
        m_OnAddCoinsFinished = finishCallback;
        m_OnLastCoinEmitted = lastCoinEmittedCallback;
        // With nothing to fly, or with the display off, the sum is added at once and both
        // callbacks still come, the emitted one first.
        if (coins > 0 && IsOn)
        {
            m_CoinsRoutine = Run(Emit(coins, origin));
            return;
        }
        SetEarnedCoins(m_EarnedCoins + coins);
        CallOnce(ref m_OnLastCoinEmitted);
        CallOnce(ref m_OnAddCoinsFinished);
    }

    protected override void OnCreate()
    {
        m_CoinsSpawner.Target = m_Text.Picture;
        m_Rewards.OnEarnedCoinsChanged.Listen(this, SetEarnedCoins);
    }

    protected override void OnEnable()
    {
        SetEarnedCoins(m_Rewards.EarnedCoins);
        // Writes the number now, so that an old one doesn't stand until the next update.
        OnUpdate();
    }

    protected override void OnDisable() => StopAnimation();

    protected override void OnUpdate()
    {
        if (!m_CoinsChangedFlag)
            return;
        m_CoinsChangedFlag = false;
        m_Text.Show(m_EarnedCoins);
    }

    private IEnumerator<Wait> Emit(int coins, Vector3 origin)
    {
        bool isMany = coins >= CoinSpawns;
        // With the defaults, 4 coins make 4 spawns of one. 25 coins make 10 spawns of 10 / 10 = 1,
        // so 10 fly and 15 are added at once. MaxCoinsToSpawn must not be less than CoinSpawns, or
        // the whole division gives 0 pictures.
        int spawns = isMany ? CoinSpawns : coins,
            particlesPerSpawn = isMany ? Math.Min(MaxCoinsToSpawn, coins) / CoinSpawns : 1;
        // Counts the whole flight before the first spawn, so that a stop also settles coins not
        // yet sent.
        m_AmountOfCoinsFlying = spawns * particlesPerSpawn;
        SetEarnedCoins(m_EarnedCoins + coins - m_AmountOfCoinsFlying);
        for (int i = 0; i < spawns; i++)
        {
            Sound.Post(CoinSpawnSound, this);
            m_CoinsSpawner.EmitParticleAtPosition(origin, particlesPerSpawn, OnCoinArrived);
            if (i == spawns - 1)
                CallOnce(ref m_OnLastCoinEmitted);
            yield return Wait.Seconds(DelayBetweenCoinSpawns);
        }
        m_CoinsRoutine = null;
    }

    private void OnCoinArrived()
    {
        Sound.Post(CoinArriveSound, this);
        m_Text.Bounce();
        m_AmountOfCoinsFlying--;
        SetEarnedCoins(m_EarnedCoins + 1);
        if (m_AmountOfCoinsFlying <= 0)
            CallOnce(ref m_OnAddCoinsFinished);
    }

    /// <summary>What still flies, or was to fly, is there at once.</summary>
    private void StopAnimation()
    {
        m_CoinsRoutine?.Stop();
        m_CoinsRoutine = null;
        m_CoinsSpawner.Clear();
        if (m_AmountOfCoinsFlying <= 0)
            return;
        // If 10 were to fly and 3 have landed, the other 7 are added here.
        SetEarnedCoins(m_EarnedCoins + m_AmountOfCoinsFlying);
        // Set to 0 before the callbacks, so that one of them may call AddCoins without settling
        // the same coins again.
        m_AmountOfCoinsFlying = 0;
        CallOnce(ref m_OnAddCoinsFinished);
        CallOnce(ref m_OnLastCoinEmitted);
    }

    private void SetEarnedCoins(int coins)
    {
        m_EarnedCoins = coins;
        // Only marks the change: several landings in one frame cost one write of the text.
        m_CoinsChangedFlag = true;
    }

    private static void CallOnce(ref Action? callback)
    {
        var call = callback;
        // Empties the field before the call, so that a callback which starts a new flight doesn't
        // lose the callbacks it has just set.
        callback = null;
        call?.Invoke();
    }
}
