using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>A short word about what is going on. While something runs, it can hold off the finger. It fades by itself, so it needs no transition, and can be closed at any moment.</summary>
public sealed class MessagePopup : UIScreen
{
    public float FadeInDuration = 0.3f,
        BriefDuration = 2;

    private Group m_Group = null!;
    private HitArea m_InputBlocker = null!;

    private Text m_Text = null!;
    private Tween? m_End;
    private bool m_Visible;

    public override bool HoldsInput => m_InputBlocker.CatchesHits;

    /// <summary>Opens it, unless an earlier message still shows: the new one takes its place.</summary>
    public static MessagePopup On(UIFrame frame) => frame.IsVisible<MessagePopup>() ? frame.GetScreen<MessagePopup>()! : frame.Open<MessagePopup>()!;

    /// <summary>Before what needs the network: false when there is none, and then the player is told.</summary>
    public static bool RequireNetwork(UIFrame frame)
    {
        if (!Device.Online)
            On(frame).ShowBriefly(Localization.GetTranslation("MSG_No_Internet"));
        return Device.Online;
    }

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out m_Group, alpha: 0)
            .HitArea(out m_InputBlocker, a => a.CatchesHits = false)
            .Child("Bubble", c =>
                c.Size(820, 150).Panel("chip", p => p.Radius = 48).Text(out m_Text, "heading", t => t.Size = 44, size: new(760, 120))
            );

    public void ShowMessage(string text, bool inputBlocked)
    {
        m_End?.Kill();
        m_Text.Value = text;
        m_InputBlocker.CatchesHits = inputBlocked;
        Show();
    }

    /// <summary>It blocks nothing, and goes by itself.</summary>
    public void ShowBriefly(string text)
    {
        ShowMessage(text, inputBlocked: false);
        m_End = Tween.Later(BriefDuration, UI_Close, owner: this).On(Clock.Real);
    }

    public void Show()
    {
        if (m_Visible)
            return;
        m_Visible = true;
        this.FadeTo(1, FadeInDuration);
    }

    protected override void OnClosed()
    {
        this.StopTweens();
        m_Visible = false;
        m_Group.Alpha = 0;
        m_InputBlocker.CatchesHits = false;
    }
}
