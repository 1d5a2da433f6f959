/*
 * Counts the story's resource on the chapter screen: it reads 0 until Init hands it a story, then
 * refreshes at once to show that story's stock.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class StoryResourcesSpender : ResourceCounter
{
    private StoryModeEvent? m_Story;

    public StoryResourcesSpender()
    {
        Type = ParticleType.StoryResources;
        Flight = Content.Get<Flight>("ui/flights/lanterns")!;
        Icon = "icons/lantern";
    }

    protected override int Amount => m_Story?.Resources ?? 0;

    public void Init(StoryModeEvent story)
    {
        m_Story = story;
        Refresh();
    }
}
