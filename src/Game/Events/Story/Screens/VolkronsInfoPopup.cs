/*
 * Explains the story in three steps, each with a picture, a title and a text, which InfoPage lays
 * out; it needs no properties and keeps no state.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class VolkronsInfoPopup : UIScreen
{
    protected override void Build(Builder b) =>
        b.InfoPage(
            this,
            "story",
            new("icons/lantern", "StoryMode_Step1", "StoryMode_Step1Text"),
            new("pictures/story/wizard", "StoryMode_Step2", "StoryMode_Step2Text", "pictures/story/nod"),
            new("icons/mail", "StoryMode_Step3", "StoryMode_Step3Text", "icons/key")
        );
}
