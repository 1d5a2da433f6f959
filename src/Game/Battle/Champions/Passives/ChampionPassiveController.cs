using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Something that a champion has or does all his life, whatever else he is at.</summary>
public abstract class ChampionPassiveController : Component
{
    public abstract void Init(ChampionData championData, UnitOpti unit);

    public abstract void Deinit();

    public abstract void UpdatePassive();
}
