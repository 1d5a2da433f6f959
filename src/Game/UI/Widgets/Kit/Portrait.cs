/*
 * Build makes a rounded picture over a slightly larger frame, and Show then puts the avatar's
 * sprite into it.
 */
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>A player's picture in an ink frame.</summary>
public sealed class Portrait : Component
{
    private const float Frame = 5,
        Roundness = 0.28f;

    public float Size = 74;

    [Inject]
    private IAvatars m_Avatars = null!;

    private Image m_Picture = null!;

    public Image Picture => m_Picture;

    /// <summary>
    /// The frame's radius grows by its overhang to keep both curves parallel: at 74 the picture has
    /// 20.72, the frame 25.72.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(Size, Size)
            .Child("Frame", c => c.Fill(-Frame).Panel("frame", p => p.Radius = Size * Roundness + Frame))
            .Image(out m_Picture, values: i => i.Radius = Size * Roundness, size: new(Size));

    public void Show(AvatarData avatar) => m_Picture.Sprite = m_Avatars.GetAvatarSprite(avatar);
}
