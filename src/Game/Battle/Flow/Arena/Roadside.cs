namespace Tumbrix.Battle;

/// <summary>Scatters a dressing's props along a stretch of the way, anew each time, so that none stands in another.</summary>
public sealed class Roadside : Component
{
    /// <summary>Metres from the middle of the road that its kerbs and banners take.</summary>
    private const float RoadRoom = 7.6f;

    public Dressing Dressing = null!;

    /// <summary>Metres ahead of its origin.</summary>
    public float From,
        To;

    /// <summary>What stands already: X and Y are its place on the ground, Z its radius.</summary>
    public List<Vector3> Taken = [];

    protected override void OnCreate()
    {
        // It has random numbers of its own, so that another dressing doesn't make another fight.
        var luck = new Rng(Rng.Int(0, int.MaxValue));
        float Draw(Vector2 pair) => luck.NextFloat(pair.X, pair.Y);
        var props = new List<Prop>();

        foreach (var row in Dressing.Props)
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (float z = From + Draw(row.Every with { X = 0 }); z < To; z += Draw(row.Every))
            {
                float size = Draw(row.Size),
                    room = row.Room * size;
                var place = new Vector2(side * MathF.Max(Draw(row.Aside), RoadRoom + room / 2), z);
                if (Taken.Exists(other => Vector2.Distance(place, new(other.X, other.Y)) < room + other.Z))
                    continue;
                Taken.Add(new(place, room));
                var at = new Vector3(place.X, Dressing.Level, z);
                float turn = row.Turn is [var left, var right] ? (side < 0 ? left : right) : luck.NextFloat(0, 360);
                var prop = new Prop(Aside: MathF.Abs(place.X) - Arena.HalfWidth, Models: []);
                if (row.On.Length > 0)
                    prop.Models.Add(Put(row.On, at, turn, size * row.OnSize).Model);
                string file = row.Models[(int)luck.NextFloat(0, row.Models.Count - 0.001f)];
                prop.Models.Add(Put(file, at + new Vector3(0, row.Lift * size, 0), turn, size).Model);
                props.Add(prop);
            }
        KeepBudget(props);
    }

    /// <summary>However the dice fell, the lowest quality draws no more than its share. It keeps first what is cheap and near the road.</summary>
    private void KeepBudget(List<Prop> props)
    {
        float left = Dressing.TrianglesPerMetre * (To - From);
        foreach (var prop in props.OrderBy(prop => prop.Triangles * prop.Aside))
            if (prop.Triangles <= left)
                left -= prop.Triangles;
            else
                prop.Models.ForEach(model => model.IsExtra = true);
    }

    private Scenery Put(string file, Vector3 place, float turn, float size) => Create(new Template<Scenery>(prop => prop.File = file), this, prop =>
        {
            prop.LocalPosition = place;
            prop.LocalEuler = new(0, turn, 0);
            prop.Scale = new(size);
        });

    /// <summary>A thing and what it stands on, so many metres from the kerb.</summary>
    private sealed record Prop(float Aside, List<Model> Models)
    {
        public int Triangles => Models.Sum(model => model.Asset?.FewestTriangles ?? 0);
    }
}
