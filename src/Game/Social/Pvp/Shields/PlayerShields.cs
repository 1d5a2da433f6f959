using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>The one counter of the player's shields. It also counts what a match has changed, so that the home page can show it happen.</summary>
public sealed class PlayerShields : IPlayerShields, IInitialize
{
    public const int Most = 3;

    private const string CountKey = "CurrentShieldCount";

    private readonly TaskSignals m_Signals;
    private readonly Lazy<MatchMaker> m_MatchMaker;
    private readonly Lifetime m_Lifetime;

    public PlayerShields(TaskSignals signals, Lazy<MatchMaker> matchMaker, Lifetime lifetime)
    {
        m_Lifetime = lifetime;
        m_Signals = signals;
        m_MatchMaker = matchMaker;
        ShieldsCountBeforeMatch = SavedShieldsCount = Prefs.Int(CountKey);
    }

    /// <summary>With the new count, as it is before it is limited: it may be below 0.</summary>
    public Signal<int> OnShieldCountUpdated { get; } = new();

    public Signal<int> OnShieldCollectedWhenFullShields { get; } = new();

    public int MaxShieldsCount => Most;
    public int SavedShieldsCount { get; private set; }

    /// <summary>Only these meet the attacks that are found on coming home.</summary>
    public int ShieldsCountBeforeMatch { get; private set; }

    /// <summary>Also those for which there was no room.</summary>
    public int ShieldsCollected { get; private set; }
    public int ShieldsRemoved { get; private set; }

    /// <summary>The last one came from the end of a level, and the home page has not shown it yet.</summary>
    public bool LastFromGameplay { get; private set; }

    /// <summary>He has had one, so he knows what they are.</summary>
    public bool AreKnown => Prefs.Has(CountKey);

    /// <summary>How many the base shows: those won in the level come with a presentation of their own.</summary>
    public int ShownCount =>
        LastFromGameplay && ShieldsCollected > 0 ? Math.Clamp(ShieldsCountBeforeMatch - ShieldsRemoved, 0, SavedShieldsCount) : SavedShieldsCount;

    // For developers
    public bool DropShield { get; set; }

    /// <summary>The server's opponents have a shield as <see cref="EnemiesShieldStatus"/> says.</summary>
    public bool CheatStatus { get; set; }
    public bool EnemiesShieldStatus { get; set; }

    public void Initialize() => m_MatchMaker.Value.OnMatchMakerSetup.Listen(m_Lifetime, _ => ResetShieldStates());

    public void CollectShield(EGameLocation source, string? subPlacement = null)
    {
        LastFromGameplay = source == EGameLocation.end_level_sequence;
        ShieldsCollected++;
        if (++SavedShieldsCount > Most)
            OnShieldCollectedWhenFullShields.Invoke(SavedShieldsCount);
        else
            OnShieldCountUpdated.Invoke(SavedShieldsCount);
        Store();
        m_Signals.Report(CounterType.CollectShields);
        EconomyTracking.Track(source, subPlacement, Item.shields, 1, SavedShieldsCount);
    }

    public void RemoveShields(int amount, EGameLocation source)
    {
        SavedShieldsCount -= amount;
        ShieldsRemoved += amount;
        OnShieldCountUpdated.Invoke(SavedShieldsCount);
        Store();
        EconomyTracking.Track(source, Item.shields, -amount, SavedShieldsCount);
    }

    /// <summary>Those of this match for which there was room.</summary>
    public int GetCollectedShields() => Math.Clamp(ShieldsCollected, 0, Most - Math.Clamp(ShieldsCountBeforeMatch, 0, Most));

    public void ResetShieldStates()
    {
        ShieldsCollected = ShieldsRemoved = 0;
        ShieldsCountBeforeMatch = SavedShieldsCount;
        LastFromGameplay = false;
    }

    /// <summary>A city begins without shields.</summary>
    public void Reset()
    {
        SavedShieldsCount = 0;
        Store();
        ResetShieldStates();
    }

    private void Store()
    {
        SavedShieldsCount = Math.Clamp(SavedShieldsCount, 0, Most);
        Prefs.Set(CountKey, SavedShieldsCount);
    }
}
