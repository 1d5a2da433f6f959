/*
 * Asks whether to go on for a video or to give up, and passes the answer to one of two callbacks
 * in its properties. OnOpening fills the message and the amount from the level's tag. Both buttons
 * end in Leave, which closes the popup and then runs the chosen callback.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The same chunk once more, for a video.</summary>
public sealed class RevivePopup : UIScreen<RevivePopupProperties>
{
    private EventPopup m_Popup = null!;
    private Text m_Message = null!;
    private IconAmount m_Resources = null!;
    private RewardedVideoButton m_Revive = null!;
    private Button m_Cancel = null!;

    protected override void Build(Builder b) =>
        b.With<SimpleScaleTransition>(t => Transition = t)
            .Notice(out m_Popup, null, "coral", "Revive_Title", "icons/heart", c =>
                c.Label(out m_Message, "notice", "")
                    .Use(out m_Resources, x => (x.Icon, x.TextSize) = ("icons/lantern", 50))
                    .VideoButton(
                        out m_Revive,
                        "Revive",
                        "video",
                        Localization.GetTranslation("Revive_Revive"),
                        values: x => x.DisableAfterWatch = false,
                        size: new(620, 150)
                    )
                    .Answer(out m_Cancel, "neutral", "Revive_GiveUp")
            );

    /// <summary>
    /// The lambda reads Properties only when it runs, so it finds the callback of the current
    /// opening although Init is called at creation.
    /// </summary>
    protected override void OnCreated() => m_Revive.Init(() => Leave(Properties!.ReviveCallback));

    protected override void OnOpening()
    {
        var tag = LevelTag.Read(Properties!.LevelTag);
        m_Message.Value = tag.ReviveKey is null
            ? Localization.GetTranslation("Revive_Text")
            : Localization.GetFormattedTranslation(tag.ReviveKey, tag.ReviveArgument);
        // Only a missing amount hides the counter, and the 0 below is then just a filler. An
        // amount of 0 in the tag stays visible.
        m_Resources.Active = tag.Resources is not null;
        m_Resources.Value = tag.Resources ?? 0;
        m_Cancel.OnClick(() => Leave(Properties!.SkipCallback));
    }

    /// <summary>
    /// The eighth power narrows the sine to a short beat: half a second in, the scale is 1.1, while
    /// at a quarter it is only about 1.006, as 0.707 to the eighth is 1/16.
    /// </summary>
    protected override void OnUpdate()
    {
        // The heart beats once a second.
        if (State == ScreenState.Opened)
            m_Popup.Hero.Scale = new(1 + 0.1f * MathF.Pow(MathF.Sin((float)(Time.RealNow % 1) * MathF.PI), 8));
    }

    /// <summary>
    /// Answers only while the popup is fully open, so a press during the opening or after the
    /// closing runs no callback.
    /// </summary>
    private void Leave(Action next)
    {
        if (State != ScreenState.Opened)
            return;
        UI_Close();
        next();
    }
}
