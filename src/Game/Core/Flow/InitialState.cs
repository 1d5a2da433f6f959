using Tumbrix.Progression;

namespace Tumbrix.Core;

/// <summary>Finishes the start. A new player goes straight into his first level.</summary>
public sealed class InitialState(IPublisher publisher, ProgressionManager progression) : IState
{
    static InitialState() => Headless.Ended += () => OnGameLoaded = null;

    public static event Action? OnGameLoaded;

    public Action InitFtue { get; set; } = null!;

    public Action InitNormal { get; set; } = null!;

    public void OnEnter()
    {
        publisher.DebugLogging = false;
        OnGameLoaded?.Invoke();
        (progression.IsFTUE ? InitFtue : InitNormal)();
    }

    public void OnExit() { }
}
