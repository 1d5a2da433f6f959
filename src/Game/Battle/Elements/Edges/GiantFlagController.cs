namespace Tumbrix.Battle;

/// <summary>The flag of an enemy giant; 1 stands for the first rival.</summary>
public sealed class GiantFlagController : Component
{
    public int TeamId { get; set; }

    protected override void Build(Builder b) => b.Model("flag");
}
