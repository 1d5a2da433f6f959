using Tumbrix.Simulation;

namespace Tumbrix.Tests;

/// <summary>The crowd's world is static: tests that fight find it empty and leave it so.</summary>
public abstract class FreshWorld : IDisposable
{
    protected FreshWorld() => GameController.StartOver();

    public virtual void Dispose() => GameController.StartOver();
}
