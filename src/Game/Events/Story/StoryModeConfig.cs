namespace Tumbrix.Events;

/// <summary>Switches one story on. The remote service has a list of them.</summary>
public sealed class StoryModeConfig
{
    public bool Enabled { get; set; }
    public string? StoryId { get; set; }
    public int MinLeagueTier { get; set; }
}
