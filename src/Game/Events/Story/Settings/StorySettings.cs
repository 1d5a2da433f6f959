/*
 * Ties a story's id to its chapters, its button and its boost product; the same id finds the
 * remote config and the saved progress.
 */
using Tumbrix.Shop;

namespace Tumbrix.Events;

public sealed class StorySettings : Asset
{
    public string StoryId = "";
    public List<ChapterSettings> Chapters = [];
    public Template<StoryEventButton> Button = new();
    public ProductConfig DoubleResourcesProduct = null!;
    /// <summary>
    /// Fractions count too: 0.5 makes a boost of twelve hours.
    /// </summary>
    public float BoosterDurationInDays;

    public override IEnumerable<string> Validate()
    {
        if (StoryId.Length == 0 || Chapters.Count == 0 || DoubleResourcesProduct is null)
            yield return "needs a StoryId, a chapter and a DoubleResourcesProduct";
    }
}
