using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The same chunk once more, for a video.</summary>
public sealed class RevivePopup : UIScreen<RevivePopupProperties>
{
    private Text m_Message = null!;
    private IconAmount m_Resources = null!;
    private RewardedVideoButton m_Revive = null!;
    private Button m_Cancel = null!;

    protected override void Build(Builder b) =>
        b.Size(860, 960)
            .Panel("popup")
            .With<SimpleScaleTransition>()
            .Text("paper-title", Localization.GetTranslation("Revive_Title"), size: new(780, 80), at: new(0, -60), pin: Align.Top)
            .Child("Heart", c =>
                c.Size(260, 260)
                    .Pin(Align.Top)
                    .At(0, -150)
                    .Image("icons/heart", size: new(260, 260))
                    .Clip("Beat", 1, k => k.PunchScale("", new(0.12f), 2, seconds: 0.5f).Loop())
            )
            .Text(out m_Message, "body", t => t.Wrap = true, size: new(700, 110), at: new(0, -404), pin: Align.Top)
            .Row(r => r.Use(out m_Resources, x => (x.Icon, x.TextSize) = ("icons/lantern", 50)), size: new(760, 70), at: new(0, -506), pin: Align.Top)
            .VideoButton(
                out m_Revive,
                "Revive",
                "video",
                Localization.GetTranslation("Revive_Revive"),
                values: x => x.DisableAfterWatch = false,
                size: new(560, 150),
                at: new(0, 210),
                pin: Align.Bottom
            )
            .Button(out m_Cancel, "neutral", Localization.GetTranslation("Revive_GiveUp"), size: new(420, 110), at: new(0, 56), pin: Align.Bottom);

    protected override void OnCreated()
    {
        Transition = Node.Get<SimpleScaleTransition>();
        m_Revive.Init(() => Leave(Properties!.ReviveCallback));
    }

    protected override void OnOpening()
    {
        var tag = LevelTag.Read(Properties!.LevelTag);
        m_Message.Value = tag.ReviveKey is null
            ? Localization.GetTranslation("Revive_Text")
            : Localization.GetFormattedTranslation(tag.ReviveKey, tag.ReviveArgument);
        m_Resources.Active = tag.Resources is not null;
        m_Resources.Value = tag.Resources ?? 0;
        Find("Heart")!.Get<Animator>()!.Play("Beat");
        m_Cancel.OnClick(() => Leave(Properties!.SkipCallback));
    }

    private void Leave(Action next)
    {
        if (State != ScreenState.Opened)
            return;
        UI_Close();
        next();
    }
}
