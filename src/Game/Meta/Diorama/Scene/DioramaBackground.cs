/*
 * Dresses the sea from three fixed tables of places, filled with the models of a theme. Build sets
 * the islands, swimmers and clouds and keeps the last two in lists, which OnUpdate goes through to
 * pose the swimmers and move the clouds. Theme has to be set before Build runs.
 */
namespace Tumbrix.Meta;

/// <summary>The sea around a diorama: islands of its own kind, what swims between them, and clouds that drift by.</summary>
public sealed class DioramaBackground : Component
{
    private static readonly (Vector3 Place, float Size, float Turn)[] s_Islands =
    [
        (new(-5.5f, -1.5f, 31), 1.25f, 225),
        (new(12.5f, -1.5f, 19), 1.05f, 150),
        (new(-13.5f, -1.5f, 15), 0.9f, 75),
        (new(9, -1.5f, 47), 1.7f, 300),
        // Only a wide window shows these.
        (new(-16.5f, -1.5f, 1), 0.85f, 20),
        (new(16.5f, -1.5f, 5), 0.7f, 110),
        (new(13.5f, -1.5f, -7), 0.55f, 260),
    ];
    private static readonly Vector3[] s_Swimmers = [new(-5.9f, -1.4f, -8.2f), new(6.6f, -1.4f, 16), new(-11.5f, -1.4f, -7), new(11.5f, -1.4f, 0)];
    private static readonly (Vector3 Place, float Size)[] s_Clouds = [(new(-9, 5, 26), 1.6f), (new(8, 6, 33), 2.1f)];

    public DioramaTheme Theme = null!;
    public float CloudSpeed = 0.35f,
        CloudRange = 26;

    private readonly List<Model> m_Clouds = [],
        m_Swimmers = [];

    protected override void Build(Builder b)
    {
        // The theme's models are dealt out in turn: with three islands, places 0, 3 and 6 get the
        // first one. The list must not be empty, since the remainder would divide by zero.
        foreach (var (i, (place, size, turn)) in s_Islands.Index())
            b.Model(Theme.Islands[i % Theme.Islands.Count], m =>
            {
                m.LocalPosition = place;
                m.LocalEuler = new(0, turn, 0);
                m.Scale = new(size);
            });
        foreach (var (i, place) in s_Swimmers.Index())
        {
            b.Model(out var swimmer, Theme.Swimmers[i % Theme.Swimmers.Count], m =>
                (m.LocalPosition, m.LocalEuler) = (place, new(0, 150 + i * 25, 0))
            );
            m_Swimmers.Add(swimmer);
        }
        foreach (var (place, size) in s_Clouds)
        {
            b.Model(out var cloud, "cloud", m => (m.LocalPosition, m.Scale) = (place, new(size)));
            m_Clouds.Add(cloud);
        }
    }

    protected override void OnUpdate()
    {
        // Each swimmer is a second ahead of the one before, so that they don't move in unison.
        for (int i = 0; i < m_Swimmers.Count; i++)
            m_Swimmers[i].Pose("live", (float)(Time.Now % 600) + i);
        foreach (var cloud in m_Clouds)
        {
            var place = cloud.LocalPosition;
            // Shifted by CloudRange so that it wraps from 0 to 52 and then shifted back: a cloud
            // that reaches 26.1 comes in again at -25.9.
            place.X = Num.Repeat(place.X + CloudSpeed * Time.Delta + CloudRange, CloudRange * 2) - CloudRange;
            cloud.LocalPosition = place;
        }
    }
}
