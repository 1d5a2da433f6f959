namespace Tumbrix.Core;

/// <summary>Switches on the marked nodes below it, so that they are created with it and not when they are first needed.</summary>
public sealed class Awaker : Component
{
    protected override void OnCreate()
    {
        foreach (var target in AllBelow(new List<AwakerTarget>(), inactive: true).Where(target => !target.WasAwoken))
            target.Active = true;
    }
}

public sealed class AwakerTarget : Component
{
    public bool WasAwoken { get; private set; }

    protected override void OnCreate() => WasAwoken = true;
}
