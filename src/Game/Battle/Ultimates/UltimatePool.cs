namespace Tumbrix.Battle;

/// <summary>Keeps the ultimates that have struck or were given up, so that reaching for one in the thick of a fight builds nothing.</summary>
public sealed class UltimatePool(Instantiator instantiator)
{
    private readonly List<(Link<Template<ChampionUltimateController>> Link, ChampionUltimateController Ultimate)> m_Made = [];

    /// <summary>Makes the first one ahead, while the level loads.</summary>
    public void Warm(UltimateParameters parameters) => FindIdle(parameters.UltimatePrefabLink);

    /// <summary>It comes back by itself after its strike, or with <see cref="ChampionUltimateController.PutAway"/>.</summary>
    public ChampionUltimateController Take(UltimateParameters parameters, Thing floor)
    {
        var ultimate = FindIdle(parameters.UltimatePrefabLink);
        ultimate.Init(parameters, floor);
        return ultimate;
    }

    private ChampionUltimateController FindIdle(Link<Template<ChampionUltimateController>> link)
    {
        m_Made.RemoveAll(static made => !made.Ultimate.Alive);
        foreach (var made in m_Made)
            if (made.Link == link && !made.Ultimate.Active)
                return made.Ultimate;
        var ultimate = instantiator.Create(link.Load()!);
        ultimate.PutAway();
        m_Made.Add((link, ultimate));
        return ultimate;
    }
}
