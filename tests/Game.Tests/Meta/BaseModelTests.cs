/*
 * Checks the base models of the themes: that their parts load, that each building has height, and
 * that props appear as soon as building starts.
 */
using Tumbrix.Meta;

namespace Tumbrix.Tests;

public class BaseModelTests
{
    /// <summary>The art scripts name in the ground's nodes what stands on it: every building and prop must exist.</summary>
    [Theory]
    [InlineData("bay")]
    [InlineData("fair")]
    [InlineData("kingdom")]
    [InlineData("dunes")]
    [InlineData("frost")]
    [InlineData("stars")]
    public void EveryThemeIsComplete(string theme)
    {
        using var run = Headless.Start();
        var model = run.Create<BaseModel>(values: m => m.Theme = theme);
        List<Model> parts = [];
        model.AllBelow(parts);
        Assert.All(parts, p => Assert.True(p.Asset is not null, $"no model '{p.File}'"));
        // A building that exists lifts the work place by more than one unit between empty and
        // full; a missing one does not.
        for (int i = 0; i < BaseModel.Buildings; i++)
            Assert.True(model.WorkPlace(i, 1).Y > model.WorkPlace(i, 0).Y + 1, $"building {i + 1} is missing");
    }

    [Fact]
    public void PropsComeWithTheFirstBrick()
    {
        using var run = Headless.Start();
        var model = run.Create<BaseModel>();
        List<Model> parts = [];
        int Shown()
        {
            parts.Clear();
            model.AllBelow(parts);
            return parts.Count;
        }
        for (int i = 0; i < BaseModel.Buildings; i++)
            model.SetFill(i, 0);
        int ghosts = Shown();
        model.SetFill(2, 0.01f);
        // More than one new model has to appear, because the building alone would account for one
        // and prove nothing about its props.
        Assert.True(Shown() > ghosts + 1);
    }
}
