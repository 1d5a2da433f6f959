using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The city without its scene: four buildings and the pile. Nobody else changes the number of its bricks.</summary>
public sealed class CityModel(
    CityData data,
    CitySettings settings,
    DioramaProgressData bank,
    IPlayerStanding standing,
    CityTracking tracking,
    Instantiator instantiator
) : IDisposable
{
    private readonly List<Building> m_Buildings = [];

    /// <summary>Experience, a level or a construction has come on.</summary>
    public Signal OnProgressed { get; } = new();

    /// <summary>The production of a building was claimed.</summary>
    public Signal OnJobCompleted { get; } = new();

    /// <summary>So many bricks have left the pile for that building.</summary>
    public Signal<int, Building> OnBricksSpent { get; } = new();

    public Signal OnBricksLost { get; } = new();

    public CityData Data => data;

    public CitySettings Settings => settings;

    public IReadOnlyList<Building> Buildings => m_Buildings;

    public int Bricks => data.Resources;

    /// <summary>What the levels have brought, and the city has not taken in yet.</summary>
    public int BankedBricks => bank.Resources;

    public int TownHallLevel => data.GetBuilding(EBuildingId.TownHall).Level;

    public int LeagueTier => standing.LeagueId;

    public int BricksCapacity => GetBricksByTownHallLevel(TownHallLevel) + settings.GetBricksCapacityByLeagueTier(LeagueTier);

    public bool IsFull => Bricks >= BricksCapacity;

    /// <summary>Takes the buildings from the record anew, which another device may have changed.</summary>
    public void Load()
    {
        Dispose();
        foreach (var config in settings.BuildingConfigs)
            m_Buildings.Add(instantiator.New<Building>(this, config, data.GetBuilding(config.Id)));
        RefreshBuildings();
    }

    public Building GetBuilding(EBuildingId id) => m_Buildings.First(building => building.Id == id);

    public int GetBricksByTownHallLevel(int level) => settings.GetTownHallConfig().GetResourcesForLevel(level);

    public void RefreshBuildings()
    {
        foreach (var building in m_Buildings)
            building.Refresh();
    }

    /// <summary>
    /// Bank and pile change together, so that no brick counts twice. What the pile doesn't hold is lost; but in the tutorial, where the player can't make
    /// room, it is heaped up.
    /// </summary>
    public void PourBankIntoPile()
    {
        int bricks = BankedBricks,
            start = Bricks;
        if (bricks <= 0)
            return;
        TakeFromBank(bricks);
        SetBricks((long)start + bricks, data.OnboardingData.InOnboarding);
        int overflow = bricks - (Bricks - start);
        if (overflow <= 0)
            return;
        EconomyTracking.Track(EGameLocation.pile_overflow, Item.bricks, -overflow, Bricks);
        int idle = m_Buildings.Count(b => b is { Id: not EBuildingId.TownHall, State: not (EState.JobRunning or EState.Upgrading) });
        tracking.TrackBrickPileFull(BricksCapacity, start, bricks, overflow, idle);
    }

    /// <summary>Bank and building change together.</summary>
    public void PourBankInto(Building site, int bricks)
    {
        TakeFromBank(bricks);
        site.AddBricksToBuilt(bricks);
    }

    /// <summary>No more than is there.</summary>
    public void SpendBricksInBuilding(int bricks, Building building, EGameLocation location)
    {
        if (ConsumeBricks(bricks, location, building.Id.ToString()) is > 0 and var spent)
            OnBricksSpent.Invoke(spent, building);
    }

    /// <summary>An attacker takes them from the pile; the buildings he can't harm.</summary>
    public int LoseBricks(int bricks)
    {
        int lost = ConsumeBricks(bricks, EGameLocation.diorama_defence, null);
        if (lost > 0)
            OnBricksLost.Invoke();
        return lost;
    }

    public void Dispose()
    {
        foreach (var building in m_Buildings)
            building.StopJobs();
        m_Buildings.Clear();
    }

    internal void NotifyProgression() => OnProgressed.Invoke();

    internal void NotifyJobCompleted() => OnJobCompleted.Invoke();

    private int ConsumeBricks(int bricks, EGameLocation location, string? subPlacement)
    {
        bricks = Math.Min(bricks, Bricks);
        if (bricks <= 0)
            return 0;
        SetBricks(Bricks - bricks);
        EconomyTracking.Track(location, subPlacement, Item.bricks, -bricks, Bricks);
        return bricks;
    }

    /// <summary>While the league isn't known the pile looks smaller than it is, and must not be cut down to that.</summary>
    private void SetBricks(long bricks, bool isHeapedUp = false)
    {
        data.Resources = (int)Math.Clamp(bricks, 0, isHeapedUp ? int.MaxValue : Math.Max(BricksCapacity, Bricks));
        data.Save();
        RefreshBuildings();
    }

    private void TakeFromBank(int bricks)
    {
        bank.Resources -= bricks;
        bank.Save();
    }
}
