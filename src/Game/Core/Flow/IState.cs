namespace Tumbrix.Core;

/// <summary>One of several ways in which the game, a level or a chunk can be.</summary>
public interface IState
{
    void OnEnter();

    void OnExit();
}
