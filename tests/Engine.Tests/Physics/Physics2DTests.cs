/*
 * Checks flat physics: bodies against walls and triggers, sweeps through colliders, and the
 * cutting of outlines into pieces and triangles. Ball joins a round collider to a body and notes
 * in Heard what it touches and enters, while Box makes still rectangles around it. The outline
 * test needs no run, as Outline works on plain points.
 */
namespace Tumbrix.Engine.Tests;

public sealed class Physics2DTests
{
    private sealed class Ball : Component, ITouch2D, ITrigger
    {
        public Body2D Body = null!;
        public readonly List<string> Heard = [];

        protected override void Build(Builder b) => b.With<Collider2D>(c => c.Radius = 0.25f).With(out Body);

        public void OnTouch(Collider2D other) => Heard.Add($"touch {other.Name}");

        public void OnEnter(Thing other) => Heard.Add($"enter {other.Name}");
    }

    private static Collider2D Box(Headless run, string name, Vector2 place, Vector2 size, bool solid = true) =>
        run.Create<Collider2D>(values: box =>
        {
            box.Name = name;
            box.Position = new(place, 0);
            box.Size = size;
            box.Solid = solid;
        });

    private static IntPoint[] Rectangle(int left, int bottom, int right, int top) =>
        [new(left, bottom), new(right, bottom), new(right, top), new(left, top)];

    [Theory]
    [InlineData(3)]
    [InlineData(80)]
    public void A_thin_wall_stops_a_body_at_any_speed_until_it_is_gone(float speed)
    {
        using var run = Headless.Start();
        var wall = Box(run, "Wall", new(0, 2.3f), new(4, 0.05f));
        var ball = run.Create<Ball>();
        ball.Body.Velocity = new(0, speed);
        // The force is set once and acts on in every step. It holds the ball against the wall and
        // carries it off when the wall is gone.
        ball.Body.Force = new(0, 10);
        run.Frames(100);
        // The wall's lower face is at 2.275, which leaves the centre of the ball at about 2.025.
        // At speed 80 a step covers 1.6, many times the wall's thickness.
        Assert.InRange(ball.Position.Y, 1.95f, 2.1f);

        wall.Active = false;
        run.Frames(50);
        Assert.True(ball.Position.Y > 5);
    }

    [Fact]
    public void A_body_hears_what_it_enters_and_touches_once_each()
    {
        using var run = Headless.Start();
        Box(run, "Gate", new(0, 1), new(2, 0.2f), solid: false);
        Box(run, "Wall", new(0, 3), Vector2.One);
        var ball = run.Create<Ball>();
        ball.Body.Force = new(0, 5);
        run.Frames(150);
        // The ball goes on pressing against the wall to the end, but the touch is told once.
        Assert.Equal(["enter Gate", "touch Wall"], ball.Heard);
    }

    [Fact]
    public void A_fixed_body_follows_its_node_and_pushes_the_others()
    {
        using var run = Headless.Start();
        var pusher = run.Create<Ball>(values: b => b.Position = new(-1, 0, 0));
        var ball = run.Create<Ball>();
        pusher.Body.Fixed = true;
        pusher.MoveTo(new(2, 0, 0), 1).On(Clock.Step);
        run.Frames(55);
        // A fixed body gets where its node is taken, however the ball resists; the ball then lies
        // at least two radii, 0.5, further on.
        Assert.Equal(2, pusher.Position.X, 0.001);
        Assert.True(ball.Position.X > 2.45f);
    }

    [Fact]
    public void A_sweep_finds_what_it_starts_in_and_what_it_grazes_the_nearest_first()
    {
        using var run = Headless.Start();
        Box(run, "Grazed", new(5, 0.7f), Vector2.One);
        Box(run, "Missed", new(3, 0.9f), Vector2.One);
        Box(run, "Around", default, new(4, 4));
        Box(run, "OtherLayer", new(4, 0), Vector2.One).Layer = 3;
        var hits = new List<Hit2D>();
        // The sweep is 0.3 wide to either side. Grazed reaches down to 0.2 and is hit, Missed only
        // to 0.4. The mask 1 holds layer 0 alone, so layer 3 is left out.
        Physics2D.Sweep(default, new(8, 0), 0.3f, layers: 1, hits);
        Assert.Equal(["Around", "Grazed"], hits.Select(hit => hit.Collider.Name));
    }

    [Theory]
    [InlineData(40, -10, 60, 110, new[] { 4000f, 4000 })]
    [InlineData(40, 50, 60, 110, new[] { 9000f })]
    [InlineData(-10, -10, 110, 110, new float[0])]
    public void A_cut_leaves_pieces_whose_triangles_cover_them(int left, int bottom, int right, int top, float[] areas)
    {
        var pieces = new List<IntPoint[]>();
        var triangles = new List<int>();
        Outline.Cut(Rectangle(0, 0, 100, 100), Rectangle(left, bottom, right, top), pieces);
        var outlines = pieces.ConvertAll(piece => Array.ConvertAll(piece, p => new Vector2(p.X, p.Y)));
        // A cut through the whole height leaves two strips of 40 by 100. A notch of 20 by 50
        // leaves one piece of 9000, and a cut over everything leaves none.
        Assert.Equal(areas, outlines.Select(outline => Outline.Area(outline)));
        foreach (var outline in outlines)
        {
            Outline.Triangulate(outline, triangles);
            // Three indices make a triangle, and their areas must add up to the outline's. One
            // list serves all pieces, so Triangulate must replace its contents, or the second
            // strip would count 8000.
            Assert.Equal(Outline.Area(outline), triangles.Chunk(3).Sum(t => MathF.Abs(Outline.Area([outline[t[0]], outline[t[1]], outline[t[2]]]))));
        }
    }
}
