/*
 * Draws a large portrait on a golden plate with the name beneath. Build makes the fixed parts, and
 * Show fills in a profile and may be called again for another.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A player in a golden frame, with his badge before his name.</summary>
public sealed class GodTierPlayerCard : Component
{
    /// <summary>
    /// The plate is sized from this: 274 by 282 around 230, which leaves 22 of gold at either side.
    /// </summary>
    private const float Picture = 230;

    private Portrait m_Avatar = null!;
    private NameTag m_UserName = null!;

    protected override void Build(Builder b) =>
        b.Size(800, 360)
            .Image("pictures/rays", i => i.Alpha = 0.45f, size: new(520), at: new(0, 50))
            .Child("Gold", c => c.Size(Picture + 44, Picture + 52).At(0, 46).Panel("plate-gold", p => p.Radius = 84))
            .Portrait(out m_Avatar, Picture, at: new(0, 50))
            .Row(r => r.Use(out m_UserName, x => (x.TextStyle, x.TextSize) = ("name-member", 56)), size: new(800, 76), pin: Align.Bottom);

    public void Show(UserProfile profile)
    {
        m_Avatar.Show(profile.AvatarData);
        m_UserName.Show(profile);
    }
}
