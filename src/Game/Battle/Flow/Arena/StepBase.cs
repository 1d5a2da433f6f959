namespace Tumbrix.Battle;

/// <summary>The round pad between two roads, where the cannon turns, and where a rival's base can stand.</summary>
public sealed class StepBase : Component
{
    public string ModelFile = "road-pad";
    public float Radius = 8.4f;
    /// <summary>From its centre to the end of a road that leads to it.</summary>
    public float DistanceToRoad = 5;

    private Model m_Ground = null!;

    public Visual Ground => m_Ground;

    protected override void Build(Builder b) => b.Model(out m_Ground, ModelFile);
}
