namespace Tumbrix.Engine;

/// <summary>Called once, when all services and nodes of the scene are there.</summary>
public interface IInitialize
{
    void Initialize();
}

/// <summary>Called in every frame, before the components' updates.</summary>
public interface ITick
{
    void Tick();
}
