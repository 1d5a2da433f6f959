/*
 * Checks that colours survive the trip through hue, saturation and value, and that deleting a
 * swatch renumbers the stored ones.
 */
using Tumbrix.DevTools;

namespace Tumbrix.Tests;

public sealed class ColorPickerTests
{
    [Theory]
    [InlineData("#FF0000FF", 0)]
    [InlineData("#33CC33FF", 120)]
    [InlineData("#0080FFFF", 210)]
    [InlineData("#FF0080FF", 330)]
    [InlineData("#808080FF", 0)]
    public void A_colour_comes_back_from_its_hue(string hex, int degrees)
    {
        var colour = new HSVA(Rgba.Parse(hex));

        // Byte 80 is 128 of 255, so 0080FF has a hue near 209.9 degrees and only matches 210 once
        // rounded; grey counts as 0.
        Assert.Equal((hex, degrees), (colour.HSVAToColor().ToString(), Num.Round(colour.h * 360)));
    }

    [Fact]
    public void Deleting_a_swatch_leaves_no_gap_in_the_stored_ones()
    {
        using var run = Headless.Start();
        var library = run.Create<SwatchLibrary>();
        foreach (float hue in new[] { 0.25f, 0.5f, 0.75f })
            library.Add(new(hue, 1, 1));
        var middle = library.AllBelow(new List<Swatch>())[1];

        // A press held for 60 frames of 0.02 must not delete; the quick press after it does.
        middle.OnPointerDown(null!);
        run.Frames(60, 0.02f);
        middle.OnClick(null!);
        Assert.True(Prefs.Has("Swatch2"));
        middle.OnPointerDown(null!);
        middle.OnClick(null!);

        Assert.Equal(new HSVA(0.75f, 1, 1), Json.Plain.Read<HSVA>(Prefs.Text("Swatch1")));
        Assert.False(Prefs.Has("Swatch2"));
    }
}
