namespace Tumbrix.Core;

public abstract class ConfigurationProviderBase
{
    private bool m_UseCheatsConfig;

    /// <summary>Cheat records stand in only in a development build.</summary>
    public bool UseCheatsConfig
    {
        get => Device.IsDevelopment && m_UseCheatsConfig;
        set => m_UseCheatsConfig = value;
    }

    /// <summary>The record that stands in, for the debug panel.</summary>
    public abstract object CheatsConfig { get; }
}
