namespace Tumbrix.UI;

/// <summary>Something that may come between the play button and the level: a missing connection, a word about the first advertisement.</summary>
public interface IGameStartGate
{
    /// <summary>False: nothing to say. True: it has taken over, and calls back when the level may start, or never.</summary>
    bool Holds(Action goOn);
}
