/*
 * Shows particles, text, a sprite, a line and models on a canvas side by side and keeps them
 * moving. Build creates them and holds in fields what changes later. OnStart launches Repeat,
 * which every 3 seconds replays the effects, shakes the camera, photographs the scene and emits
 * coins. Meanwhile OnUpdate sets the tower's shader value, the toy's angle and the line's points
 * each frame.
 */
namespace Tumbrix.Engine;

/// <summary>Particles, letters, lines and pictures in the world, and models on a canvas: ./play --scene effects.</summary>
[Showcase("effects")]
internal sealed class EffectsShowcase : Component
{
    /// <summary>
    /// The order matters: Build places the entries at index 3 and 4 by hand and lines up the
    /// others.
    /// </summary>
    private static readonly string[] s_Effects = ["puff", "hit", "bricks", "confetti", "tower-fall"];
    private static readonly ShakeShape s_Quake = new() { Sustain = 0.2f, Decay = 0.5f };

    private static readonly ShaderValue s_Built = new("_Fill");

    private readonly List<Particles> m_Shown = [];
    private readonly RenderTarget m_Film = new(480, 480);
    /// <summary>
    /// Build fills this and the fields below through out parameters, so it has to run before Repeat
    /// and OnUpdate use them.
    /// </summary>
    private Image m_Photo = null!;
    private Particles m_Coins = null!;
    private Model m_Tower = null!;
    private Line m_Chain = null!;
    private Stage3D m_Turning = null!;
    private Node m_Toy = null!;

    protected internal override void Build(Builder b)
    {
        b.Air()
            .Camera()
            .VirtualCamera(v =>
            {
                v.Position = new(0, 11, -12);
                v.Euler = new(36, 0, 0);
            });
        var floor = new Material("road")
            .Set(new("_Ground"), new Rgba(0.80f, 0.93f, 0.98f))
            .Set(new("_Kerb"), Palette.Of("tin"))
            .Set(new("_Trim"), Palette.Of("violet"));
        for (int i = 0; i < 4; i++)
        {
            b.Model(out var road, "road", m => m.LocalPosition = new(0, 0, i * 6 - 6));
            // Only the last two pieces, at z 6 and 12, get the recoloured floor; both share one
            // material.
            if (i > 1)
                road.SetMaterials(floor);
        }
        b.Model(out m_Tower, "tower-small", m =>
        {
            m.Position = new(3.5f, 0, 9);
            m.Euler = new(0, 180, 0);
        });
        for (int i = 0; i < s_Effects.Length; i++)
        {
            // Indices 0 to 2 stand at x -4, -1 and 2. Index 3 starts high up, and index 4 sits at
            // the tower's x and z.
            b.Particles(out var effect, "fx/" + s_Effects[i], p => p.Position =
                    i == 3 ? new(0, 6, 4)
                    : i == 4 ? new(3.5f, 1, 9)
                    : new(i * 3 - 4, 0.6f, 3));
            m_Shown.Add(effect);
        }
        b.Text3D("x25", t =>
            {
                t.Position = new(-3, 2.2f, 8);
                t.Height = 1.6f;
                t.Style = "hero";
            })
            .SpriteRenderer("icons/coin", r =>
            {
                r.Position = new(0, 1.2f, 8);
                r.FacesCamera = true;
                r.Scale = new(0.6f);
            })
            .Line(out m_Chain, l =>
            {
                l.Color = Palette.Of("ink");
                l.Width = 0.12f;
            });

        // Four cards of 230 and three gaps of 24 take 992 of the row's 1010, so a fifth would not
        // fit.
        b.Canvas(c =>
            c.Row(
                    r =>
                    {
                        foreach (string model in (ReadOnlySpan<string>)["knight-blue", "wizard-red", "cannon-popper"])
                            r.Child(model, x => x.Size(230, 260).Panel("card-2").Stage3D(s => s.Model(model), size: new(220, 220)));
                        r.Child("Live", x =>
                            x.Size(230, 260)
                                .Panel("card-4")
                                .Stage3D(out m_Turning, s => s.Child(out m_Toy, t => t.Model("mob-blue")), s => s.Live = true, size: new(220, 220))
                        );
                    },
                    gap: 24,
                    size: new(1010, 280),
                    at: new(0, 60),
                    pin: Align.Bottom
                )
                .Image(out m_Photo, values: i => i.Radius = 24, size: new(240, 240), at: new(60, -60), pin: Align.TopLeft)
                .Particles(out m_Coins, "fx/coins", p => p.LocalPosition = new(-200, -100, 0))
        );
    }

    protected override void OnStart() => Run(Repeat());

    private IEnumerator<Wait> Repeat()
    {
        // Runs without end, so the yield at the bottom is what hands control back to the game each
        // round.
        while (true)
        {
            foreach (var effect in m_Shown)
                effect.Play();
            Camera.Shake(s_Quake, Position, -Vector3.UnitY);
            if (Camera.Main is { } camera)
            {
                camera.Render(m_Film);
                // The sprite refers to the film's own texture, so the film has to outlive its use
                // in the photo. Without a main camera the photo keeps what it had.
                m_Photo.Sprite = new Sprite("photo", m_Film.Texture, new(0, 0, m_Film.Width, m_Film.Height));
            }
            m_Coins.Emit(12);
            yield return Wait.Seconds(3);
        }
    }

    protected override void OnDestroy() => m_Film.Dispose();

    protected override void OnUpdate()
    {
        // The remainder is taken first: the value climbs from 0 to 1 in 3.2 seconds, goes on to
        // about 1.2 by 3.85, then drops to 0.
        m_Tower.Set(s_Built, (float)(Time.Now % 3.85 / 3.2));
        m_Toy.LocalEuler = new(0, (float)Time.Now * 90 % 360, 0);
        Span<Vector3> points = stackalloc Vector3[12];
        for (int i = 0; i < points.Length; i++)
            points[i] = new(i * 0.6f - 3.3f, 1 + 0.3f * MathF.Sin(i + (float)Time.Now * 3), 6);
        m_Chain.SetPoints(points);
    }
}
