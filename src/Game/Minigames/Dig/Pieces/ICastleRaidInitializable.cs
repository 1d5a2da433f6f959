namespace Tumbrix.Minigames;

/// <summary>A piece of a chunk that is handed the controller when the level starts, after the hollows are cut.</summary>
public interface ICastleRaidInitializable
{
    void Init(CastleRaidMinigameController controller);
}
