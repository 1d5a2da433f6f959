namespace Tumbrix.Core;

/// <summary>Fits frame rate and quality to the machine: a battle may ask for more than a menu.</summary>
public interface IPerformanceAdapter
{
    void ApplyGameplaySettings();

    void ApplyMenuSettings();
}
