/*
 * Names the provider through which PerformanceAdapter reads whether menus have their own frame
 * rate, from either a remote record or a cheat configuration; both implement one interface, so the
 * reader needn't know which.
 */
global using VariableFPSConfigProvider = Tumbrix.Core.ConfigurationProvider<
    Tumbrix.Core.IVariableFPSConfig,
    Tumbrix.Core.VariableFPSConfig,
    Tumbrix.Core.VariableFPSCheatConfig
>;

namespace Tumbrix.Core;

public interface IVariableFPSConfig
{
    /// <summary>Menus run at a frame rate of their own.</summary>
    bool UseVariableFPS { get; }
}

/// <summary>Remote record.</summary>
public sealed class VariableFPSConfig : IVariableFPSConfig
{
    public bool UseVariableFPS;

    /// <summary>
    /// Implemented explicitly because the public field already has this name.
    /// </summary>
    bool IVariableFPSConfig.UseVariableFPS => UseVariableFPS;
}

public sealed class VariableFPSCheatConfig : CheatConfiguration, IVariableFPSConfig
{
    public bool UseVariableFPS;

    bool IVariableFPSConfig.UseVariableFPS => UseVariableFPS;
}
