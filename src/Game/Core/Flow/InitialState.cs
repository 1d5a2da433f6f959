/*
 * Runs the last set-up steps on entry and then leaves at once through one of two callbacks, both
 * of which must be set beforehand.
 */
namespace Tumbrix.Core;

/// <summary>Finishes the start. A new player goes straight into his first level.</summary>
public sealed class InitialState(
    IPublisher publisher,
    PlayerSettingsManager settings,
    CheatsManager cheats,
    IGameStages stages,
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
        // On false the state simply stays current: neither the signal nor a callback fires.
        if (!stages.Open())
            return;
        OnGameLoaded.Invoke();
        (stages.IsFirstGame ? InitFtue : InitNormal)();
    }

    public void OnExit() { }
}
