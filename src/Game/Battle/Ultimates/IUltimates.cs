using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The player's ultimate, as the level and its screen see it.</summary>
public interface IUltimates
{
    /// <summary>The player has one in this level.</summary>
    bool IsUltimateAvailable { get; }

    GameplayUltimatesConfiguration UltimateConfigForMatch(IReadOnlyList<StarRankDioramaProgressPlayerProfile> rivals);

    /// <summary>A level begins with this one, not charged yet.</summary>
    void Init(UltimateParameters? allyUltimate);

    /// <summary>Ends those that still run.</summary>
    void Reset();

    /// <summary>Builds its bar in the place that the level's screen keeps for it, unless it is there.</summary>
    void ShowBar(Node place);

    /// <summary>It charges only while a chunk is fought.</summary>
    void SetEnabled(bool enabled);
}

/// <summary>Nobody has one yet.</summary>
public sealed class NullUltimates : IUltimates
{
    public bool IsUltimateAvailable => false;

    public GameplayUltimatesConfiguration UltimateConfigForMatch(IReadOnlyList<StarRankDioramaProgressPlayerProfile> rivals) => new(null);

    public void Init(UltimateParameters? allyUltimate) { }

    public void Reset() { }

    public void ShowBar(Node place) { }

    public void SetEnabled(bool enabled) { }
}
