/*
 * Draws a bubble with an attacker's name and the outcome of the attack, and keeps it over a flag
 * of the base. The owner sets Flag at creation and calls Show, which places the bubble before it
 * grows; after that OnLateUpdate keeps it in place as the camera moves. BreakShield and ShowEmoji
 * add to a bubble already shown. Hide only shrinks it, so the owner still has to destroy it.
 */
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>A bubble over a flag: whose it is, and what came of it.</summary>
public sealed class FlagTooltip : Component
{
    private const float Width = 400,
        Height = 132,
        Margin = 24;

    /// <summary>From the top: above it stands the headline.</summary>
    private const float Ceiling = 300;

    public DioramaPvpFlag Flag = null!;

    private Panel m_Bubble = null!;
    private Image m_Icon = null!;
    private BreakingShield m_Shield = null!;
    private Text m_Name = null!,
        m_Outcome = null!;
    private Emoji m_Emoji = null!;
    /// <summary>
    /// The last known top of the flag, kept while the flag is dead or hidden so that the bubble has
    /// a place to stay.
    /// </summary>
    private Vector3 m_Place;

    public bool Shown { get; private set; }

    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .Panel(out m_Bubble, "plate")
            .Image(out m_Icon, size: new(92, 92), at: new(12, 4), pin: Align.Left)
            .Piece(out m_Shield, x => x.Active = false, at: new(12, 4), pin: Align.Left)
            .Text(out m_Name, "name", t => t.Rich = false, size: new(Width - 130, 46), at: new(112, -14), pin: Align.TopLeft)
            .Text(out m_Outcome, "pvp-outcome", size: new(Width - 130, 48), at: new(112, 22), pin: Align.BottomLeft)
            .Use(out m_Emoji, x => x.Active = false);

    protected override void OnLateUpdate() => Follow();

    /// <summary>It follows the camera, and stays in the window, below the headline.</summary>
    private void Follow()
    {
        if (Camera.Main is not { } camera)
            return;
        if (Flag is { Alive: true, IsShown: true })
            m_Place = Flag.Top;
        // Sizes are in layout units but Position is in pixels, hence the factor. At a scale of
        // 0.5, side is (200 + 24) * 0.5 = 112 pixels, and highest lies (300 + 66) * 0.5 = 183
        // pixels below the top.
        float unit = Parent!.WorldScale.X,
            side = (Width / 2 + Margin) * unit,
            highest = Screen.Height - (Ceiling + Height / 2) * unit;
        var point = camera.ToScreen(m_Place);
        Position = new(
            Num.Lerp(side, Screen.Width - side, (point.X - side) / (Screen.Width - 2 * side)),
            MathF.Min(point.Y + Height / 2 * unit, highest),
            0
        );
    }

    public void Show(string name, AttackOutcome outcome)
    {
        Shown = true;
        m_Bubble.Style = outcome.Plate;
        m_Icon.Sprite = Content.Sprite(outcome.Icon);
        m_Name.Value = name;
        outcome.WriteInto(m_Outcome);
        // Placed at once, as a caller may ask Meets right after Show, before any late update has
        // run.
        Follow();
        Scale = default;
        this.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
    }

    /// <summary>Neither could be read any more.</summary>
    public bool Meets(FlagTooltip other)
    {
        var apart = Vector3.Abs(Position - other.Position) / Parent!.WorldScale.X;
        return apart.X < Width && apart.Y < Height;
    }

    /// <summary>In place of the icon.</summary>
    public void BreakShield()
    {
        m_Icon.Active = false;
        m_Shield.Active = true;
        m_Shield.Break();
    }

    public void ShowEmoji(EmojiConfig emoji)
    {
        m_Emoji.Active = true;
        m_Emoji.Rect.Anchored = new(Width / 2 - 50, Height / 2 + 26);
        m_Emoji.Show(emoji);
        m_Emoji.StartLoop(emoji.ReceivedAttackEffect);
        Sound.Post("emoji", this);
    }

    public void Hide()
    {
        // Cleared before the 0.16 seconds of shrinking, so a leaving bubble no longer counts as
        // shown.
        Shown = false;
        this.ScaleTo(0, 0.16f).Ease(Ease.InBack);
    }
}
