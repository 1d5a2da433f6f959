/*
 * Announces either a new tier or the end of a chapter, chosen by the Complete flag. Build lays out
 * the popup with an empty title and message, and OnOpening fills both from the properties. The
 * button only closes the screen; the caller's callback runs from OnClosed, so what follows hangs
 * on the closing and not on the button.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class TierUpPopupProperties(int tier, bool complete, Action? closeCallback) : ScreenPropertiesBase
{
    /// <summary>Counted from 1.</summary>
    public int Tier => tier;
    public bool Complete => complete;
    public Action? CloseCallback => closeCallback;
}

/// <summary>The chapter begins again, dearer and richer; or its last tier is done.</summary>
public sealed class TierUpPopup : UIScreen<TierUpPopupProperties>
{
    private EventPopup m_Popup = null!;
    private Text m_Message = null!;
    private Button m_Continue = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "story", "", c =>
                c.Label(out m_Message, "story-note", "")
                    .Button(out m_Continue, "confirm", Localization.GetTranslation("Common_Ok"), size: new(400, 124))
            )
            .Child("Confetti", c => c.Ignore().At(0, 200).Particles("fx/canvas-confetti"));

    protected override void OnCreated() => m_Continue.OnClick(UI_Close);

    protected override void OnOpening()
    {
        bool complete = Properties!.Complete;
        // Only the tier title takes a number. It is shown as given, so a caller that holds a
        // zero-based index must add one first: index 1 is tier 2.
        m_Popup.Title.Value = complete
            ? Localization.GetTranslation("StoryMode_TheEnd")
            : Localization.GetFormattedTranslation("StoryMode_Tier", Properties.Tier);
        m_Message.Value = Localization.GetTranslation(complete ? "StoryMode_TheEnd_Text" : "StoryMode_Tier_Text");
        Sound.Post("tierUp", this);
    }

    protected override void OnClosed() => Properties!.CloseCallback?.Invoke();
}
