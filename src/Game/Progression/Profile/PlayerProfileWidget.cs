using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's picture, name and stars in the corner of the home page.</summary>
public sealed class PlayerProfileWidget : Component
{
    private StarsCollector m_Stars = null!;

    public StarsCollector Stars => m_Stars;

    protected override void Build(Builder b) =>
        b.Size(290, 116)
            .Child("Picture", c =>
                c.Size(116, 116)
                    .Pin(Align.Left)
                    .Panel("portrait")
                    .Image("avatars/ProfileAvatars_0", i => i.Radius = 32, size: new(104, 104), at: new(0, 1))
                    .With<NotificationsListener>()
            )
            .Text(
                out _,
                "number",
                t =>
                    (t.Align, t.Rich, t.Size, t.Value) = (
                        Align.Left,
                        false,
                        38,
                        Localization.GetTranslation(PlayerProfileData.DefaultNameLocalizationKey)
                    ),
                size: new(150, 50),
                at: new(132, -4),
                pin: Align.TopLeft
            )
            .Use(out m_Stars, x =>
            {
                (x.Style, x.TextStyle, x.TextAlign, x.IconSize, x.Width) = ("bare", "number", Align.Left, 56, 212);
                x.Rect.Pin(Align.BottomLeft);
                x.Rect.Anchored = new(140, 4);
            });
}
