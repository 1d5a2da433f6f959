namespace Tumbrix.Battle;

/// <summary>What is to be seen on a cannon while champions come sooner.</summary>
public sealed class FeverPowerUpVisual : Component
{
    public List<Node> Objects = [];

    public void Show(bool show)
    {
        foreach (var node in Objects) node.Active = show;
    }

    protected override void OnCreate() => Show(false);
}
