namespace Tumbrix.UI;

/// <summary>A lower bar and smaller cards below the base, which leave it more room.</summary>
public sealed class NewFooterConfiguration
{
    public bool Enabled;
}
