namespace Tumbrix.Meta;

/// <summary>A string of bricks that tumbles through the city in an arc.</summary>
public sealed class FlyingBricks : Component
{
    private const int Count = 22;
    private const float Arc = 3,
        Scatter = 0.9f,
        Size = 1.5f;

    // Their own luck: what only flies about must not change what a seed gives the game.
    private readonly Rng m_Luck = new(1);

    /// <param name="duration">From the first one's start to the last one's.</param>
    /// <param name="flight">How long each is in the air.</param>
    public void Play(Vector3 source, Vector3 destination, float duration, float flight)
    {
        for (int i = 0; i < Count; i++)
        {
            Vector3 from = source + Aside(),
                to = destination + Aside(),
                spin = Aside() * 400 + new Vector3(0, 200, 0);
            var brick = Create(new Template<Model>(m => m.File = "brick"), this, m => m.Scale = default);
            Tween.Value(0f, 1, flight, Fly, owner: brick).After(duration * i / Count).Then(Land);

            void Fly(float t)
            {
                brick.Position = Vector3.Lerp(from, to, t) + new Vector3(0, Arc * 4 * t * (1 - t), 0);
                brick.Euler = spin * t;
                brick.Scale = new(Size);
            }

            void Land()
            {
                Sound.Post("brickLand", this);
                brick.Destroy();
            }
        }
    }

    private Vector3 Aside() => new(m_Luck.NextFloat(-Scatter, Scatter), 0, m_Luck.NextFloat(-Scatter, Scatter));
}
