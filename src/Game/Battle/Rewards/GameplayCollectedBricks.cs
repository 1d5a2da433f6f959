using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>The bricks of the level that is being played. They are counted in fractions and paid whole, when the level's scene goes.</summary>
public sealed class GameplayCollectedBricks(DioramaManager diorama, IRemoteConfig remote)
{
    private readonly int m_MaxCollectedResources = remote.Get<PvpUpdateConfig>().MaxAllowedCollectedBricksInGameplay;
    private readonly List<MultiplierData> m_Multipliers = [];
    private float m_GameplayRateCollectionMultiplier = 1;

    /// <summary>Raised when another whole brick is there, with the place it came from.</summary>
    public Signal<ResourceCollectionData> OnResourceCollected { get; } = new();

    /// <summary>The bricks before any multiplier.</summary>
    public float GameplayResources { get; set; }

    public int CollectedResources
    {
        get
        {
            float bricks = MathF.Floor(GameplayResources);
            foreach (var multiplier in m_Multipliers)
                bricks *= multiplier.Multiplier;
            return (int)MathF.Floor(bricks);
        }
    }

    /// <summary>What the level pays. As each share is rounded, that may be a brick more than was shown.</summary>
    public int OwedBricks => GetShares().Sum(share => share.Bricks);

    public bool HasNewBricksRecord => diorama.HasNewBricksRecord(CollectedResources);

    public void KeepRecord() => diorama.KeepBricksRecord(CollectedResources);

    /// <summary>Gives back how many whole bricks came of it, before any multiplier.</summary>
    public int AddCollectedResources(ResourceCollectionData data)
    {
        int before = (int)GameplayResources;
        CollectResources(data.Amount);
        int gain = (int)GameplayResources - before;
        if (gain > 0)
            OnResourceCollected.Invoke(data with { Amount = gain });
        return gain;
    }

    public void CollectResources(int resources) =>
        GameplayResources = Math.Clamp(GameplayResources + m_GameplayRateCollectionMultiplier * resources, 0, m_MaxCollectedResources);

    /// <summary>The end sequence makes bricks rarer as its bars fill.</summary>
    public void SetGameplayRateCollectionMultiplier(float multiplier) => m_GameplayRateCollectionMultiplier = multiplier;

    public void ApplyMultiplier(float multiplier, EGameLocation source) => m_Multipliers.Add(new(multiplier, source));

    public void CommitCollectedBricks()
    {
        foreach (var (bricks, source) in GetShares())
            diorama.AddResources(bricks, source);
        diorama.OnAddingResources.Invoke(CollectedResources);
    }

    public void ResetCollectedResources()
    {
        GameplayResources = 0;
        m_Multipliers.Clear();
        m_GameplayRateCollectionMultiplier = 1;
    }

    /// <summary>Each multiplier's own share is reported under its own place.</summary>
    private IEnumerable<(int Bricks, EGameLocation Source)> GetShares()
    {
        float running = MathF.Floor(GameplayResources);
        yield return ((int)running, EGameLocation.level_end);
        foreach (var (multiplier, source) in m_Multipliers)
        {
            float next = running * multiplier;
            yield return (Num.Round(next - running), source);
            running = next;
        }
    }

    private readonly record struct MultiplierData(float Multiplier, EGameLocation Source);
}
