namespace Tumbrix.Battle;

/// <summary>On: each base has floors, sea and light of its own. Off: levels are played in the classic layout.</summary>
public sealed class NewEnvironmentsConfig
{
    public bool UseNewEnvironmentsValue = true;
}
