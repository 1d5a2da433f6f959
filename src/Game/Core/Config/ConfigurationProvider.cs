namespace Tumbrix.Core;

/// <summary>Reads a remote record once in its life: a change reaches the game at the next start or reload.</summary>
public sealed class ConfigurationProvider<T>(IRemoteConfig remote, T? cheats = null) : ConfigurationProviderBase
    where T : class, new()
{
    private readonly T m_CheatsConfig = cheats ?? new();
    private T? m_KWConfig;

    public T Config => UseCheatsConfig ? m_CheatsConfig : m_KWConfig ??= remote.Get<T>();

    /// <summary>All variants of the record, asked for anew each time.</summary>
    public IReadOnlyList<T> Configs => UseCheatsConfig ? [m_CheatsConfig] : remote.All<T>();

    public override object CheatsConfig => m_CheatsConfig;

    /// <summary>Gives the cheat record a page in the debug panel, with the edits of earlier starts.</summary>
    public ConfigurationProvider<T> AddToCheatsMenu(CheatsManager manager)
    {
        if (Device.IsDevelopment)
            manager.AddDebugPanelOption(new DebugPanelCustomOptions(this));
        return this;
    }
}

/// <summary>A remote record beside a designer asset of the same kind, which can take its place.</summary>
public sealed class ConfigurationProvider<TInterface, TRemote, TCheat>(IRemoteConfig remote, TCheat cheats)
    where TInterface : class
    where TRemote : class, TInterface, new()
    where TCheat : CheatConfiguration, TInterface
{
    private readonly TRemote m_Configuration = remote.Get<TRemote>();

    public TInterface Config => cheats.ShouldOverrideKnobwise ? cheats : m_Configuration;
}
