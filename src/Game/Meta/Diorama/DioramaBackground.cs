/*
 * Sets four islands and two clouds around a diorama and keeps the clouds moving. Build places the
 * models once, choosing island art by Theme, and collects the clouds in m_Clouds; OnUpdate then
 * shifts them along X by elapsed time.
 */
namespace Tumbrix.Meta;

/// <summary>The sea around a diorama: islands of its own kind, and clouds that drift by.</summary>
public sealed class DioramaBackground : Component
{
    private static readonly string[] s_OwnIslands = ["fair", "dunes", "frost", "stars"];
    private static readonly (Vector3 Place, float Size, int Kind)[] s_Islands =
    [
        (new(-5.5f, -1.5f, 31), 1.25f, 3),
        (new(12.5f, -1.5f, 19), 1.05f, 2),
        (new(-13.5f, -1.5f, 15), 0.9f, 1),
        (new(9, -1.5f, 47), 1.7f, 4),
    ];
    private static readonly (Vector3 Place, float Size)[] s_Clouds = [(new(-9, 5, 26), 1.6f), (new(8, 6, 33), 2.1f)];

    public string Theme = "bay";
    public float CloudSpeed = 0.35f,
        CloudRange = 26;

    private readonly List<Model> m_Clouds = [];

    protected override void Build(Builder b)
    {
        bool hasOwn = s_OwnIslands.Contains(Theme);
        // A theme listed in s_OwnIslands replaces the islands of kinds 1, 2 and 4, while kind 3
        // keeps its model. With "bay", all four stay numbered.
        foreach (var (place, size, kind) in s_Islands)
            b.Model(hasOwn && kind != 3 ? $"island-{Theme}" : $"island-{kind}", m =>
                (m.LocalPosition, m.LocalEuler, m.Scale) = (place, new(0, kind * 75, 0), new(size))
            );
        foreach (var (place, size) in s_Clouds)
        {
            b.Model(out var cloud, "cloud", m => (m.LocalPosition, m.Scale) = (place, new(size)));
            m_Clouds.Add(cloud);
        }
    }

    protected override void OnUpdate()
    {
        foreach (var cloud in m_Clouds)
        {
            var place = cloud.LocalPosition;
            // Shifting by CloudRange before the wrap and back after it keeps X from -26 up to 26:
            // a cloud reaching 26.1 becomes 52.1, wraps to 0.1 and reappears at -25.9.
            place.X = Num.Repeat(place.X + CloudSpeed * Time.Delta + CloudRange, CloudRange * 2) - CloudRange;
            cloud.LocalPosition = place;
        }
    }
}
