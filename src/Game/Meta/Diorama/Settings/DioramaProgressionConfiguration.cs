namespace Tumbrix.Meta;

/// <summary>All dioramas in order, and the one that answers for every index beyond.</summary>
public sealed record DioramaProgressionConfiguration(
    IReadOnlyList<DioramaConfiguration> DioramaConfigurations,
    DioramaConfiguration ComingSoonDioramaConfiguration
);
