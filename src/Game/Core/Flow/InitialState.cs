using Tumbrix.DevTools;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Core;

/// <summary>Finishes the start. A new player goes straight into his first level.</summary>
public sealed class InitialState(
    IPublisher publisher,
    PlayerSettingsManager settings,
    ProgressionManager progression,
    CheatsManager cheats,
    UIFrame frame,
    PlayerPreparation preparation,
    Instantiator instantiator
) : IState
{
    public static Signal OnGameLoaded { get; } = new();

    public Action InitFtue { get; set; } = null!;

    public Action InitNormal { get; set; } = null!;

    public void OnEnter()
    {
        publisher.DebugLogging = false;
        settings.Init();
        cheats.Init(instantiator);
        frame.Init(instantiator);
        if (preparation.TakesOver(instantiator))
            return;
        OnGameLoaded.Invoke();
        (progression.IsFTUE ? InitFtue : InitNormal)();
    }

    public void OnExit() { }
}
