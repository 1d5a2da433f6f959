using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>What lies around an arena of the classic layout: one background at a time, made when it is first shown.</summary>
public sealed class EnvironmentManager : Component
{
    public enum EnvironmentType
    {
        Water,
        City,
        Desert,
        Forest,
        Space,
        Volcano,
    }

    /// <summary>One decorative set.</summary>
    public sealed class Environment
    {
        public EnvironmentType Type;
        public Link<Template<BackgroundSet>> Set;
    }

    public EnvironmentType DefaultEnvironment;
    public List<Environment> Environments = [];

    private readonly Dictionary<Environment, BackgroundSet> m_Sets = [];

    public EnvironmentType CurrentType { get; private set; }

    /// <summary>Weak machines do without.</summary>
    public void SetBackground(EnvironmentType type)
    {
        if (!GeneralSettings.IsZoningEnabled)
            return;
        CurrentType = type;
        foreach (var environment in Environments)
        {
            bool isShown = environment.Type == type;
            if (m_Sets.TryGetValue(environment, out var set))
                set.Active = isShown;
            else if (isShown)
                m_Sets[environment] = Create(environment.Set.Load()!, this);
        }
    }

    public void ShowEnvironments(bool show) => Active = show;

    protected override void OnCreate() => SetBackground(DefaultEnvironment);
}
