using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Holds the colours of the next arena, and gives them to everything in it once it stands. Where a road is shown without a game around it, both arguments are missing.</summary>
public sealed class ZoningManager(NewEnvironmentsConfig? config = null, ProgressionManager? progression = null)
{
    private readonly List<ZoningElement> m_ZoningElements = [];
    private ZoningData? m_CurrentZoning;
    private ZoningDataContainer? m_CurrentZoningDataContainer;
    private Material m_OriginalGroundMaterial = null!;

    /// <summary>For designers: every arena wears this one.</summary>
    public ZoningData? DebugZoning { get; set; }

    public ZoningDataContainer CurrentZoningDataContainer =>
        m_CurrentZoningDataContainer ??= Content.Get<ZoningDataContainer>(
            config is { UseNewEnvironmentsValue: false } ? "zoning/classic" : "zoning/all"
        )!;

    /// <summary>Until somebody chooses one, the player's level does.</summary>
    public ZoningData CurrentZoning
    {
        get
        {
            if (m_CurrentZoning is null)
                CurrentZoning = CurrentZoningDataContainer.GetZoningData(progression?.Level ?? 0);
            return m_CurrentZoning!;
        }
        private set
        {
            m_CurrentZoning = value;
            m_OriginalGroundMaterial = value.GroundMaterial;
        }
    }

    public void Register(ZoningElement element)
    {
        if (!m_ZoningElements.Contains(element))
            m_ZoningElements.Add(element);
    }

    public void Unregister(ZoningElement element) => m_ZoningElements.Remove(element);

    /// <summary>Shows at the next load.</summary>
    public void SetZoning(ZoningData zoning, Material? separatorsMaterialReplacement = null)
    {
        if (m_CurrentZoning is not null)
            m_CurrentZoning.GroundMaterial = m_OriginalGroundMaterial;
        CurrentZoning = zoning;
        zoning.SeparatorMaterialOverride = separatorsMaterialReplacement;
    }

    public void SetRandomZoning() => SetZoning(Rng.Pick(CurrentZoningDataContainer.ZoningDatas));

    /// <summary>The arena stands. Arenas of the classic layout show a background too.</summary>
    public void Load(bool showEnvironments)
    {
        if (DebugZoning is not null)
            SetZoning(DebugZoning);
        LoadCurrentZoning(showEnvironments);
    }

    /// <summary>Tries another ground, until another zoning comes.</summary>
    public void ApplyGroundMaterial(Material material)
    {
        CurrentZoning.GroundMaterial = material;
        LoadCurrentZoning(showEnvironments: true);
    }

    public void RestoreGround() => ApplyGroundMaterial(m_OriginalGroundMaterial);

    private void LoadCurrentZoning(bool showEnvironments)
    {
        // A background that is new has things to colour too.
        foreach (var environments in Scenes.All(new List<EnvironmentManager>(), inactive: true))
            environments.ShowEnvironments(showEnvironments);
        foreach (var element in m_ZoningElements)
            element.ApplyZoning(CurrentZoning);
    }
}
