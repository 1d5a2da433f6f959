namespace Tumbrix.Core;

/// <summary>Marks a node that is only a note for developers: it is gone as soon as it is made.</summary>
public sealed class DebugInfo : Component
{
    protected override void OnCreate() => Node.Destroy();
}
