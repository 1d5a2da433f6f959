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
}

/// <summary>Marks the field that holds a provider's cheat record, for the debug panel.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CheatConfigAttribute : Attribute;
