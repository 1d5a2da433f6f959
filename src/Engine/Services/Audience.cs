namespace Tumbrix.Engine;

/// <summary>What the local services know of the player. It changes only when the game starts or reloads, so nothing opens or closes under his finger.</summary>
public sealed class Audience
{
    public int Level { get; private set; }

    public DateTime Today { get; private set; } = Time.Utc.Date;

    /// <summary>Once the player's records are loaded, and before anybody reads a remote record that depends on them.</summary>
    public void Meet(int level)
    {
        Level = level;
        Today = Time.Utc.Date;
    }
}
