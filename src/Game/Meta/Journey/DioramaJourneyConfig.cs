namespace Tumbrix.Meta;

/// <summary>Remote record: whether the bases made by hand are shown as a journey.</summary>
public sealed class DioramaJourneyConfig
{
    public bool Enabled;
}
