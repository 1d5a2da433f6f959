/*
 * Draws one avatar tile and reports a tap on it. Init sets the picture, lock, condition text,
 * badge and tap action for one avatar, and can be called again to reuse the tile for another.
 * SetSelected comes after it, because the style it picks depends on the lock that Init has set.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>One avatar to choose: free, chosen, new, or locked with what it takes.</summary>
public sealed class AvatarContainer : Component
{
    private const float Tile = 244;

    private Button m_Button = null!;
    private Node m_Ring = null!,
        m_Check = null!;
    private Image m_Picture = null!,
        m_Lock = null!;
    private Text m_Condition = null!;
    private NotificationBadge m_Badge = null!;

    public AvatarData AvatarData { get; private set; }

    protected override void Build(Builder b) =>
        b.Size(320, Tile)
            .Child("Cell", c => c.Size(Tile, Tile).Pin(Align.Top).PressablePlate(out m_Button, BuildTile))
            .Label(out m_Condition, "avatar-condition", "", size: new(310, 84), at: new(0, -Tile - 10), pin: Align.Top);

    /// <summary>An avatar that comes with a condition is shown as locked.</summary>
    public void Init(AvatarData avatar, Sprite? sprite, bool isNew, string? unlockDescription, Action<AvatarData> onClick)
    {
        // Only null means unlocked; an empty description would still lock the tile.
        bool isLocked = unlockDescription is not null;
        AvatarData = avatar;
        Name = avatar.AvatarId!;
        m_Picture.Sprite = sprite;
        // One value drives all three, so the grey picture, the lock and the condition text can't
        // disagree. It is written in both cases, which clears the lock when a tile is reused.
        m_Picture.Grey = m_Lock.Active = m_Condition.Active = isLocked;
        m_Picture.Alpha = isLocked ? 0.4f : 1;
        m_Condition.Value = unlockDescription ?? "";
        m_Badge.Show(isNew);
        // A tap on a locked tile goes to the button's own Deny and never reaches onClick.
        m_Button.EnableWith(isLocked ? m_Button.Deny : Choose);

        void Choose()
        {
            // The badge goes at once, as the tap does not fill the tile anew.
            m_Badge.HideNotification();
            onClick(avatar);
        }
    }

    public void SetSelected(bool isSelected)
    {
        m_Ring.Active = m_Check.Active = isSelected;
        // Chosen is tested before locked, so a locked avatar that is selected still gets the
        // chosen style.
        m_Button.Panel!.Style =
            isSelected ? "avatar-cell-chosen"
            : m_Lock.Active ? "avatar-cell-locked"
            : "avatar-cell";
    }

    private void BuildTile(Builder b) =>
        b.ReadyRing(out m_Ring, 72)
            .Image(out m_Picture, values: i => i.Radius = 56, size: new(Tile - 36), at: new(0, 4))
            .Image(out m_Lock, "icons/lock", size: new(96))
            .CheckMark(out m_Check, 66, at: new(12, 12))
            .Badge(out m_Badge);
}
