/*
 * Hosts a conversation in a popup. The conversation is created only once the popup has opened,
 * with its track taken from the properties; its end closes the popup, and the closing, whatever
 * caused it, runs the caller's callback, so that callers can wait on it.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class StoryPopupProperties(StoryConversationTrack storyConversation, Action? closeCallback = null) : ScreenPropertiesBase
{
    public StoryConversationTrack StoryConversation => storyConversation;
    public Action? CloseCallback => closeCallback;
}

public sealed class StoryPopup : UIScreen<StoryPopupProperties>
{
    protected override void Build(Builder b) =>
        b.Fill().Group(out _).With<SimpleFadeTransition>(t => Transition = t).Child("Night", c => c.Fill(new Edges(0, -250)).Panel("story-night"));

    protected override void OnOpened() => Create(new Template<StoryConversation>(x => x.Track = Properties!.StoryConversation), this).Init(Finish);

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();

    /// <summary>The conversation also ends when Escape has closed the popup under it.</summary>
    private void Finish()
    {
        if (State == ScreenState.Opened)
            UI_Close();
    }
}
