/*
 * Draws a reward as an icon above an amount. SetReward picks between the plain icon and a
 * container that the reward type brings along, and CurrentIcon hides that choice from the rest, so
 * sprite and position come from whichever is in use. SetIconAndAmount and SetAmount change the
 * look without choosing anew.
 */
namespace Tumbrix.Progression;

/// <summary>One reward: its icon, or what its kind shows instead, and how much.</summary>
public sealed class RewardView : Component
{
    public float Side = 200;
    public bool IsOnTile;

    /// <summary>Stands on something light that is not its own, and so writes in dark letters.</summary>
    public bool IsOnPaper;

    private Image m_Icon = null!;
    private Text m_Amount = null!;
    private RewardContainer? m_VisualReward;

    public Image CurrentIcon => m_VisualReward?.Icon ?? m_Icon;

    public Vector3 RewardIconPosition => CurrentIcon.Rect.Center;

    protected override void Build(Builder b)
    {
        // The flags and Side are read while building, so they must be set before that, as a
        // template does.
        float margin = IsOnTile ? 20 : 0;
        if (IsOnTile)
            b.Panel("plate-gold");
        b.Size(Side, Side * 1.2f)
            .Image(out m_Icon, size: new(Side, Side), at: new(0, -margin), pin: Align.Top)
            .Text(
                out m_Amount,
                IsOnTile || IsOnPaper ? "paper-title" : "number",
                size: new(Side * 1.3f - margin, 56),
                at: new(0, margin),
                pin: Align.Bottom
            );
    }

    public void SetReward(RewardDefinition reward)
    {
        var type = reward.RewardTypeDef!;
        // A view can be given one reward after another, so the container of the last one goes
        // first.
        m_VisualReward?.Destroy();
        m_VisualReward = type.Container is null ? null : Create(type.Container, m_Icon);
        m_VisualReward?.SetMaterial(m_Icon.Material);
        // The plain icon gives way to the container, which would otherwise be drawn together with
        // it.
        m_Icon.Enabled = m_VisualReward is null;
        // Avatars get round corners, 40 at the default side of 200; other kinds reset the radius
        // to 0.
        m_Icon.Radius = type.RewardType == ERewardConfigType.Avatar ? Side * 0.2f : 0;
        // Comes after the container is chosen, because CurrentIcon decides by it which image gets
        // the sprite.
        SetIconAndAmount(type.Icon, type.RewardAmountText(reward.Amount));
    }

    public void SetIconAndAmount(Sprite? icon, string amount)
    {
        CurrentIcon.Sprite = icon;
        SetAmount(amount);
    }

    public void SetAmount(string amount) => m_Amount.Value = amount;
}
