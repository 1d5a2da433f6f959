namespace Tumbrix.UI;

/// <summary>The blue ground with dots behind a page of the main menu. It covers what lies beyond the safe area, too.</summary>
public sealed class PageGround : Component
{
    protected override void Build(Builder b)
    {
        b.Fill(new Edges(-40, -300, -40, -300))
            .Panel("page")
            .Child("Dots", c => c.Fill()
                    .With<Image>(i =>
                    {
                        i.Sprite = Content.Sprite("pictures/dot");
                        i.Tiled = true;
                        i.Alpha = 0.13f;
                        i.CatchesHits = false;
                    }))
            .Use(out PageWings wings);
        wings.Dye(Rgba.Parse("#2F8FE6"), Rgba.Parse("#2460D0"));
    }
}
