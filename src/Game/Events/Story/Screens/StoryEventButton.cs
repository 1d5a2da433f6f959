/*
 * Shows a story's button on the home page and opens the chapter screen from it. Init must hand
 * over the story before anything asks for IsVisible or shows the button, since both read it. Each
 * showing refreshes the caption and the badge; closing the chapter screen refreshes only the
 * caption.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Opens a story from the home page. Its badge calls once for each level that the player can pay for.</summary>
public sealed class StoryEventButton : HomeScreenWidget
{
    [Inject]
    private UIFrame m_Frame = null!;

    private SideButton m_Side = null!;
    private StoryModeEvent m_Story = null!;
    private StoryLevel? m_NotifiedLevel;

    public override bool IsVisible => m_Story.IsActive;

    private StoryModeChapter Chapter => m_Story.DefaultChapter;

    protected override void Build(Builder b) => b.With(out m_Side, x => (x.Icon, x.Tile) = ("icons/lantern", "violet"));

    protected override void OnCreate() => m_Side.Clicked += OpenStoryMainScreen;

    public void Init(StoryModeEvent storyEvent) => m_Story = storyEvent;

    protected override void ShowInternal()
    {
        RefreshCaption();
        RefreshNotification();
    }

    private void RefreshCaption()
    {
        if (Chapter.CurrentLevel is { } level)
            m_Side.ShowProgress(m_Story.Resources, level.GetCost(Chapter.TierIndex));
        else
            m_Side.Caption = Localization.GetTranslation("StoryMode_Button");
    }

    private void RefreshNotification()
    {
        if (Chapter.CurrentLevel is not { } level)
            return;
        // With a cost of 50, reaching 50 shows the badge once; a refresh that finds less forgets
        // the level, so the badge shows again when 50 is next reached.
        if (m_Story.Resources < level.GetCost(Chapter.TierIndex))
            m_NotifiedLevel = null;
        else if (m_NotifiedLevel != level)
        {
            m_NotifiedLevel = level;
            m_Side.Badge.Show(true);
        }
    }

    private void OpenStoryMainScreen()
    {
        m_Side.Badge.HideNotification();
        m_Frame.Open<StoryModeChapterScreen>(new StoryModeChapterProperties(m_Story, Chapter, RefreshCaption));
    }
}
