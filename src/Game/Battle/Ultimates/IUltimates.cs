namespace Tumbrix.Battle;

/// <summary>The player's ultimate, as the level and its screen see it.</summary>
public interface IUltimates
{
    /// <summary>The player has taken one into this level.</summary>
    bool IsAvailable { get; }

    /// <summary>Empty again.</summary>
    void StartLevel();

    /// <summary>Ends those that still run.</summary>
    void EndLevel();

    /// <summary>Builds its bar in the place that the level's screen keeps for it, unless it is there.</summary>
    void ShowBar(Node place);

    /// <summary>It charges only while a chunk is fought.</summary>
    void SetEnabled(bool enabled);
}

/// <summary>Nobody has one yet.</summary>
public sealed class NullUltimates : IUltimates
{
    public bool IsAvailable => false;
    public void StartLevel() { }
    public void EndLevel() { }
    public void ShowBar(Node place) { }
    public void SetEnabled(bool enabled) { }
}
