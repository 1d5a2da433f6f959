/*
 * Leads the player to the play button by laying a working copy of it over the dimmed home page. A
 * press starts the battle and asks the popup to close; once it has closed, the callback from its
 * record runs. BattlePresentationSequenceTrigger waits for what that callback stores before its
 * sequence goes on.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

public sealed class BattleHighlightPopupScreenProperties(Action closeCallback) : ScreenPropertiesBase
{
    public Action CloseCallback => closeCallback;
}

/// <summary>The home page dims, and only its play button stays lit: a copy of it, in the same place.</summary>
public class BattleHighlightPopup : UIScreen<BattleHighlightPopupScreenProperties>
{
    [Inject]
    private GameFlowManager m_GameFlowManager = null!;

    private Button m_Play = null!;

    /// <summary>
    /// Build places the button at this height and the words 290 above it, at 430 and 720 here, so
    /// an override moves both together.
    /// </summary>
    protected virtual float PlayLine => Footer.PlayLine;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child("Words", c =>
                c.Size(880, 280)
                    .Pin(Align.Bottom)
                    .At(0, PlayLine + 290)
                    .Panel("popup", p => p.CatchesHits = false)
                    .Image("icons/attack", size: new(200), at: new(36, 6), pin: Align.Left)
                    .Label("paper-title", "BattleHighlight_Title", Align.Left, size: new(580, 76), at: new(260, 62), pin: Align.Left)
                    .Label("note", "BattleHighlight_Text", Align.Left, size: new(580, 120), at: new(260, -38), pin: Align.Left)
            )
            .Child("Spot", c =>
                c.Size(620, 188)
                    .Pin(Align.Bottom)
                    .At(0, PlayLine)
                    .Button(out m_Play, "battle", Localization.GetTranslation("HomePlay_Button"), "icons/play", x => x.Sound = "battleStart")
                    .Image(out _, "icons/hand", x => x.CatchesHits = false, size: new(190), at: new(290, -110), name: "Finger")
            )
            .Clip("Beckon", 1.1f, k => k.PunchScale("Spot", new(0.05f), 1).Loop());

    /// <summary>
    /// Runs once for each instance, so reopening the popup doesn't add a second handler.
    /// </summary>
    protected override void OnCreated() => m_Play.OnClick(GoGameplay);

    protected override void OnOpening()
    {
        Anim.Play("Beckon");
        Sound.Post("popupIn", this);
    }

    /// <summary>
    /// Needs the popup to have been opened with its record. It runs after the fade, not at the
    /// press.
    /// </summary>
    protected override void OnClosed() => Properties!.CloseCallback();

    private void GoGameplay()
    {
        // UI_Close also counts while the popup is still opening: the layer then closes it as soon
        // as it is open.
        m_GameFlowManager.GoGamePlay();
        UI_Close();
    }
}

/// <summary>Beside the small bar the play button stands lower.</summary>
public sealed class BattleHighlightPopupSmall : BattleHighlightPopup
{
    protected override float PlayLine => Footer.PlayLine - Footer.SmallDrop;
}
