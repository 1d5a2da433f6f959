using Tumbrix.Core;
using Tumbrix.Shop;

namespace Tumbrix.UI;

/// <summary>A mission: what to do, how far it has come, what it pays, and at its end the button that claims or swaps it.</summary>
public class MissionRow : Component, IClick
{
    public const float Height = 128;

    private const float EndWidth = 164;

    private Panel m_Plate = null!;
    private Image m_Icon = null!,
        m_Check = null!;
    private Text m_Description = null!;
    private FillBar m_Bar = null!;
    private IconAmount m_Reward = null!;
    private Node m_End = null!;
    private Button m_Claim = null!;
    private RewardedVideoButton m_Swap = null!;
    private bool m_CanClaim,
        m_CanSwap,
        m_IsDone,
        m_IsClaimed;

    public FillBar Bar => m_Bar;

    public IconAmount Reward => m_Reward;

    /// <summary>The button that a tap anywhere on the row means.</summary>
    private Button? Answer => m_Claim.Active ? m_Claim : null;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, Height).Panel(out m_Plate, "plate").Row(BuildLine, gap: 18, pad: new Edges(16, 8, 22, 0));
        m_Reward.Rect.Min = new(140, -1);
        m_Description.Align = Align.Left;
    }

    public void Show(SpriteRef icon, string description, int have, int need, bool claimed = false)
    {
        icon.ShowIn(m_Icon);
        m_Description.Value = description;
        m_Bar.Show(have, need);
        m_IsClaimed = claimed;
        m_IsDone = claimed || have >= need;
        Dress();
    }

    /// <summary>A mission that still runs points at how far it is.</summary>
    void IClick.OnClick(Pointer pointer)
    {
        if (Answer is IClick button)
            button.OnClick(pointer);
        else if (!m_IsDone && !m_Bar.Node.IsTweening)
            m_Bar.PunchScale(new(0.06f), 0.3f, 1);
    }

    /// <summary>Without a handler a mission that is done shows its tick at once.</summary>
    public void OnClaim(Action handler)
    {
        m_Claim.OnClick(handler);
        m_CanClaim = true;
        Dress();
    }

    /// <summary>The swap button shows while the mission runs.</summary>
    public void AllowSwap(bool allowed = true)
    {
        m_CanSwap = allowed;
        Dress();
    }

    /// <summary>What a kind of mission shows in the place of the bar.</summary>
    protected virtual void BuildBelowText(Builder b) { }

    /// <summary>Buttons of its own, at the row's end.</summary>
    protected virtual void BuildMore(Builder b) { }

    private void BuildLine(Builder b) =>
        BuildMore(
            b.Image(out m_Icon, size: new(92, 92))
                .Column(c => BuildBelowText(c.Flex().Text(out m_Description, "strong", t => t.Rect.Flexible = new(1, 0)).FillBar(out m_Bar)), gap: 4)
                .IconAmount(out m_Reward, textSize: 36)
                .Child(out m_End, c => c.Size(EndWidth, 76)
                        .Button(out m_Claim, "low-confirm", Localization.GetTranslation("Kit_Claim"), size: new(EndWidth, 76))
                        .VideoButton(out m_Swap, "MissionSwap", "low-video", size: new(EndWidth, 76), values: x =>
                        {
                            x.DisableAfterWatch = false;
                            x.Contents = s =>
                                s.Image("icons/video", size: new(58), at: new(-32, 4)).Image("icons/refresh", size: new(58), at: new(32, 4));
                        })
                        .Image(out m_Check, "icons/check", size: new(72, 72)))
        );

    private void Dress()
    {
        m_Plate.Style = m_IsDone ? "plate-own" : "plate";
        m_Claim.Active = m_IsDone && m_CanClaim && !m_IsClaimed;
        m_Check.Active = m_IsDone && !m_Claim.Active;
        m_Swap.Active = !m_IsDone && m_CanSwap;
        m_End.Active = m_IsDone || m_CanSwap;
    }
}
