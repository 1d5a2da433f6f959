namespace Tumbrix.Minigames;

/// <summary>The crumbs that break off where sand is dug.</summary>
public sealed class SandCrumbs : Component
{
    public const string Effect = "dig/fx/crumbs";

    public int Count = 5;

    /// <summary>Its own luck, so that the look never changes the game's.</summary>
    private readonly Rng m_Luck = new(1);
    private Particles m_Particles = null!;

    /// <summary>From the rim of a disc, on the side that it moves to; without a direction all around.</summary>
    public void Throw(Vector2 place, float radius, Vector2 direction)
    {
        for (int i = 0; i < Count; i++)
        {
            var outwards = Num.Unit(m_Luck.NextInDisc() + 0.55f * direction);
            var velocity = outwards * m_Luck.NextFloat(0.8f, 3.2f) + 1.5f * Vector2.UnitY;
            m_Particles.Emit(new(place + outwards * radius, -0.9f), new(velocity, 0));
        }
    }

    protected override void Build(Builder b) => b.Particles(out m_Particles, Effect);
}
