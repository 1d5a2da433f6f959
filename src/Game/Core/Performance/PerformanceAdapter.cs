namespace Tumbrix.Core;

/// <summary>Chooses the quality level once in a process, and keeps the frame rate that goes with it in menus and in play.</summary>
public sealed class PerformanceAdapter : IPerformanceAdapter
{
    private readonly IRemoteConfig m_Remote;
    private readonly List<Settings> m_Settings;
    private readonly VariableFPSConfigProvider m_VariableFPSProvider;
    private readonly AutoQuality m_AutoQuality = new();
    private bool m_IsInMenu = true;

    public PerformanceAdapter(IRemoteConfig remote, QualityLevels levels, VariableFPSCheatConfig cheats)
    {
        m_Remote = remote;
        m_Settings = levels.Settings;
        m_VariableFPSProvider = new(remote, cheats);
        Quality.Levels = levels.Levels;
        ApplyAutoQuality();
    }

    private bool UseVariableFPS => m_VariableFPSProvider.Config.UseVariableFPS;

    /// <summary>On fixed frame time nobody waits for a frame, and pictures must be the same on every machine: there it is the best level.</summary>
    public void ApplyAutoQuality()
    {
        bool isRanked = m_Remote.Get<RemoteConfig>().useAutoQuality && !Time.IsFixed;
        if (isRanked)
            m_AutoQuality.AssessQuality();
        ApplySettings(isRanked ? m_AutoQuality.QualityLevel : 0);
    }

    public void ApplySettings(int qualityLevel)
    {
        if (qualityLevel >= m_Settings.Count)
            return;
        var settings = m_Settings[qualityLevel];
        Quality.Level = qualityLevel;
        Quality.SolverIterations = settings.SolverIterations;
        Quality.VSync = settings.VsyncCount > 0;
        GeneralSettings.ShootMultiplier = settings.ShootMultiplier;
        GeneralSettings.ShootMultiplierScoreMultiplier = settings.ShootMultiplierScoreMultiplier;
        GeneralSettings.IsZoningEnabled = settings.Zoning;
        GeneralSettings.GameplayParticles = settings.GameplayParticles;
        if (UseVariableFPS && m_IsInMenu)
            ApplyMenuSettings();
        else
            ApplyGameplaySettings();
    }

    public void ApplyMenuSettings()
    {
        if (UseVariableFPS)
            Quality.TargetFps = m_Settings[Quality.Level].TargetMenuFPS;
        m_IsInMenu = true;
    }

    public void ApplyGameplaySettings()
    {
        Quality.TargetFps = m_Settings[Quality.Level].TargetFps;
        m_IsInMenu = false;
    }

    public void EnableDifferentFPSConfigInMenus() => ApplyMenuSettings();

    /// <summary>What one quality level sets.</summary>
    public sealed class Settings
    {
        public int SolverIterations = 4;
        public float ShootMultiplier = 1,
            ShootMultiplierScoreMultiplier = 1;
        public bool Zoning,
            GameplayParticles;

        /// <summary>0: as many as the monitor shows.</summary>
        public int TargetFps,
            TargetMenuFPS;
        public int VsyncCount;
    }
}
