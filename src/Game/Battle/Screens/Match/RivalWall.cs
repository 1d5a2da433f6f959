using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The wall behind the rival: the harder the level, the darker it is.</summary>
public class RivalWall : DifficultyIndicatorController
{
    /// <summary>The wall is slanted: this is above the middle of the screen.</summary>
    private static readonly Vector2 s_TagPlace = new(80, 874);

    protected override void Build(Builder b)
    {
        b.Child(out var normal, c => c.Fill().Panel("wall-rival"))
            .Child(out var hard, c => c.Fill().Panel("wall-hard"))
            .Child(out var superHard, c => c.Fill().Panel("wall-super-hard"))
            .With(out BackgroundDifficultySelector, s =>
            {
                s.NormalDifficultyObject = normal;
                s.HardDifficultyObject = hard;
                s.SuperHardDifficultyObject = superHard;
            })
            .Use(out DifficultyTag tag);
        tag.Rect.Pin(Align.Bottom);
        tag.Rect.Anchored = s_TagPlace;
        tag.Scale = new(1.12f);
        LabelDifficultySelector = tag.Selector;
    }
}
