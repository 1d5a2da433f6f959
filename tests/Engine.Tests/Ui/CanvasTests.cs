/*
 * Checks how canvases take part in hiding, hit testing, stacking and placing. Each test starts a
 * headless run, hands a build action to Scenery through a Template, then changes the live nodes
 * and reads the outcome from Ui, from counted clicks or from positions. The window measures 1080
 * by 1920 with y pointing up, so its middle is (540, 960).
 */
namespace Tumbrix.Engine.Tests;

public class CanvasTests
{
    private sealed class Scenery : Component
    {
        /// <summary>
        /// Must be set by the template's action, because Build calls it without a null check.
        /// </summary>
        public Action<Builder>? Make;

        protected override void Build(Builder b) => Make!(b);
    }

    private static void Tap(Headless run, Vector2 at)
    {
        run.Press(at);
        run.Release();
        // Press and release arrive together but are played out one frame after the other, so a
        // single frame would not finish the tap.
        run.Frames(2);
    }

    [Fact]
    public void A_group_on_a_canvas_hides_it_and_the_canvases_inside()
    {
        using var run = Headless.Start();
        Group all = null!;
        run.Create(new Template<Scenery>(s => s.Make = b => b.Canvas(c => c.Group(out all).Child("A", Plate).Canvas(n => n.Child("B", Plate)))));
        Assert.NotEqual(0, Ui.Prepare());
        all.Alpha = 0;
        // The inner canvas has no group of its own, so the count reaches 0 only if the alpha is
        // passed down to it.
        Assert.Equal(0, Ui.Prepare());

        static void Plate(Builder b) => b.Size(100, 100).Panel("well");
    }

    [Fact]
    public void ACanvasInTheWorldIsHitWhereTheCameraSeesIt()
    {
        using var run = Headless.Start();
        Button button = null!,
            over = null!;
        Canvas canvas = null!;
        int clicks = 0;
        run.Create(
            new Template<Scenery>(s =>
                s.Make = b =>
                    b.Camera(c => c.Position = new(0, 0, -10))
                        .Canvas(out canvas, c => c.Button(out button), world: true)
                        .Canvas(c => c.Button(out over, at: new(0, -500)), order: 1)
            )
        );
        canvas.Scale = new(0.01f);
        canvas.Position = new(1, 0, 0);
        button.Clicked += () => clicks++;
        over.Clicked += () => clicks += 10;
        // From 10 units away the window's half height, 960 pixels, spans 10 * tan 25° = 4.66
        // units. That is about 206 pixels a unit, so x = 1 is seen near 746.
        var seen = Camera.Main!.ToScreen(button.Position);
        Assert.InRange(seen.X, 600, 1000);
        Tap(run, new(seen.X, seen.Y));
        Assert.Equal(1, clicks);
        // At scale 0.01 a button 320 wide spans 3.2 units, which puts its edge about 329 pixels
        // from its middle. 330 just misses.
        Tap(run, new(seen.X - 330, seen.Y));
        Assert.Equal(1, clicks);
        // Lowers the world button by 500 pixels' worth, right behind the other one. Contains
        // proves that it is there, so 11 instead of 2 means it was covered.
        canvas.Position = new(0, -500f / 1920 * 2 * 10 * MathF.Tan(25 * MathF.PI / 180), 0);
        Assert.True(button.Rect.Contains(new(540, 460)));
        Tap(run, new(540, 460));
        Assert.Equal(11, clicks);
    }

    [Fact]
    public void OrderDecidesWhoIsOnTopAndGroupsWhoIsThere()
    {
        using var run = Headless.Start();
        SortingLayers.Define("Default", "Popups");
        Canvas high = null!,
            inner = null!;
        Group veil = null!;
        Panel low = null!,
            popup = null!,
            first = null!;
        run.Create(
            new Template<Scenery>(s =>
                s.Make = b =>
                    b.Canvas(out high, c => c.Child("A", x => x.Size(100, 100).Group(out veil).Panel(out popup, "well")), layer: "Popups")
                        .Canvas(
                            c =>
                                c.Child("B", x => x.Size(100, 100).Panel(out low, "well"))
                                    .Canvas(out inner, n => n.Child("C", x => x.Size(100, 100).Panel(out first, "well")), order: 5),
                            order: 3
                        )
            )
        );
        var middle = new Vector2(540, 960);
        // Front to back: the layer outranks the order, so popup leads although the others have 5
        // and 3.
        Assert.Equal([popup, first, low], Ui.Hits(middle, []));
        inner.Order = 2;
        Assert.Equal([popup, low, first], Ui.Hits(middle, []));
        veil.CatchesHits = false;
        Assert.Equal([low, first], Ui.Hits(middle, []));
        inner.SetParent(veil);
        Assert.Equal([low], Ui.Hits(middle, []));
        veil.CatchesHits = true;
        // Under veil, inner obeys its CatchesHits but still sorts by its own order 2, behind low.
        Assert.Equal([popup, low, first], Ui.Hits(middle, []));
        high.Active = false;
        Assert.Equal([low], Ui.Hits(middle, []));
        high.Active = true;
        Assert.False(Ui.IsOver(new(700, 960)));
        high.Active = false;
        low.CatchesHits = first.CatchesHits = false;
        Assert.False(Ui.IsOver(middle));
    }

    [Fact]
    public void PlacesAreWindowPixels()
    {
        using var run = Headless.Start();
        Node box = null!;
        run.Create(
            new Template<Scenery>(s =>
                s.Make = b =>
                {
                    b.Node.LocalPosition = new(5, 6, 7);
                    b.Canvas(c => c.Child(out box, x => x.Size(100, 100).Pin(Align.TopRight)));
                }
            )
        );
        Assert.Equal(new(1080, 1920, 0), box.Position);
        box.Position = new(200, 300, 0);
        // Pinning top right puts both anchor and pivot there, hence (-880, -1620).
        Assert.Equal(new(200 - 1080, 300 - 1920), box.Rect.Anchored);
    }
}
