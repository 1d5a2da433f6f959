/*
 * Puts 1500 running units on a road amid scenery and logs what drawing them costs. Build sets up
 * the camera and scenery, then adds the units row by row to one list. OnUpdate walks that list,
 * works out a unit's row from its index alone and colours it by its distance behind a moving
 * front, so units have to be added in row order.
 */
namespace Tumbrix.Engine;

/// <summary>1500 toys of two sides on the road, among all that stands around a battle.</summary>
[Showcase("crowd")]
internal sealed class CrowdShowcase : Component
{
    private const int Columns = 25,
        Rows = 60;

    private static readonly Rgba s_Gold = new(1, 0.78f, 0.12f);

    private readonly List<CrowdUnit> m_Units = [];

    protected internal override void Build(Builder b)
    {
        b.Air()
            .Camera()
            .VirtualCamera(v =>
            {
                v.Position = new(0, 26, -21);
                v.Euler = new(39.5f, 0, 0);
                v.FieldOfView = 45;
            });
        // The lambda reads i itself, which the whole loop shares, so a piece lands right only if
        // the builder runs the lambda before i goes up. The pieces lie from z -12 to 30.
        for (int i = 0; i < 8; i++)
            b.Model("road", m => m.LocalPosition = new(0, 0, i * 6 - 12));
        b.Model("tower-big", m =>
        {
            m.Position = new(0, 0, 33);
            m.Euler = new(0, 180, 0);
            m.Scale = new(1.3f);
            m.Shadow = 1.6f;
        });
        b.Model("cannon-popper", m =>
        {
            m.Position = new(-1, 0.5f, -4);
            m.Scale = new(1.6f);
            m.Shadow = 0.9f;
        });
        b.Model("spinner", m =>
        {
            m.Position = new(-2, 0, 9);
            m.Euler = new(0, 70, 0);
        });
        foreach (float x in (ReadOnlySpan<float>)[-2.6f, 2.6f])
        {
            b.Model("gate-film-normal", m =>
            {
                m.Position = new(x, 0, 3);
                m.Scale = new(4.4f, 1, 1);
            });
            b.Model("gate-post-normal", m => m.Position = new(x - 2.3f, 0, 3)).Model("gate-post-normal", m => m.Position = new(x + 2.3f, 0, 3));
        }
        // X and Y are the place on the ground, Z the number in the model's name, W the scale.
        Vector4[] islands = [new(-16, 10, 1, 1.2f), new(17, 12, 2, 1.2f), new(16, 32, 3, 1.4f), new(-17, 36, 2, 1.3f), new(6, 56, 1, 1.6f)];
        foreach (var at in islands)
            b.Model($"island-{at.Z}", m =>
            {
                m.Position = new(at.X, -3, at.Y);
                m.Scale = new(at.W);
            });

        for (int i = 0; i < Columns * Rows; i++)
        {
            bool isRed = i / Columns >= Rows / 2;
            // Whole-number division gives the row, the remainder the column. Unit 760 is in row
            // 30, column 10: x -0.84, z 4.5 + 12.6 + 1 = 18.1, before the random shift. The extra
            // 1 parts the two sides.
            var at = new Vector3(
                (i % Columns - (Columns - 1) / 2f) * 0.42f + Rng.Float(-0.1f, 0.1f),
                0,
                4.5f + i / Columns * 0.42f + (isRed ? 1 : 0) + Rng.Float(-0.1f, 0.1f)
            );
            b.CrowdUnit(out var unit, isRed ? "mob-red" : "mob-blue", u =>
            {
                u.Position = at;
                u.Euler = new(0, isRed ? 180 : 0, 0);
                u.Play("run");
            });
            m_Units.Add(unit);
        }
    }

    private int m_Frames;
    private double m_Since;

    protected override void OnUpdate()
    {
        if (++m_Frames % 100 == 0)
        {
            // Seconds for 100 frames, times 1000 and divided by 100, is times 10.
            Log.Info($"{Renderer.DrawCalls} draw calls, {Renderer.Triangles:N0} triangles, {(Time.RealNow - m_Since) * 10:F1} ms a frame");
            m_Since = Time.RealNow;
        }
        // A wave of tint, one of another side's colour and one of rage run through the crowd.
        for (int i = 0; i < m_Units.Count; i++)
        {
            // Rows the front is past this one, negative while it is still to come. It crosses 10
            // rows a second and starts again after 6 seconds. With the front at 20, row 19 is half
            // tinted, rows 11 to 14 are gold and rows 3 to 5 rage.
            float wave = (float)(Time.Now * 10 % Rows) - i / Columns;
            m_Units[i].Tint = wave is > 0 and < 2 ? new Rgba(1, 1, 1) * (1 - wave / 2) : Rgba.Clear;
            m_Units[i].TeamColor = wave is > 5 and < 10 ? s_Gold : Rgba.Clear;
            m_Units[i].Rage = wave is > 14 and < 18 ? 1 : 0;
        }
    }
}
