using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>What the player's own profile and another's have in common above their tabs.</summary>
internal static class ProfileHead
{
    public const float Height = 610;

    /// <summary>Where the name begins, beside the picture.</summary>
    public static readonly Vector2 NamePlace = new(340, -214);

    public static Builder ProfilePicture(this Builder b, out Portrait portrait)
    {
        b.Child(out var frame, c =>
                c.Size(256, 256).Pin(Align.TopLeft).At(48, -206).PressablePlate(out _, x => x.Portrait(out _, 212, at: new(0, 4)))
            )
            .Label("page-title", "Profile_Title", Align.Left, size: new(440, 130), at: new(FeatureFrame.Margin, -56), pin: Align.TopLeft);
        frame.Get<Button>()!.Panel!.Style = "avatar-cell";
        portrait = frame.Below<Portrait>(inactive: true)!;
        return b;
    }

    /// <summary>The name takes the middle, so the hero steps aside.</summary>
    public static void MoveHeroAside(this FeaturePage page) => page.Hero.Rect.Fill(new Edges(760, Tabs.Height + 6, 16, 240));
}
