namespace Tumbrix.Core;

/// <summary>What the game's flow leads through. The stages know the features; the flow does not.</summary>
public interface IGameStages
{
    /// <summary>A new player, who goes straight into his first level.</summary>
    bool IsFirstGame { get; }

    IState MainMenu { get; }

    /// <summary>Opens the interface. False when the game must not go on from here, because a player is being prepared.</summary>
    bool Open();

    IState MatchMaking(Action onDone);

    IState Level(Action onOver);
}
