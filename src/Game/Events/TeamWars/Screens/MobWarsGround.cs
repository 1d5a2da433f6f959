using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>What the war's screens stand on: the colours of two teams, parted by a bolt.</summary>
public sealed class MobWarsGround : Component
{
    private const float BeyondSafeArea = -120;

    private Image m_Left = null!,
        m_Right = null!;

    public static FeatureLook LookOf(ETeam team) => FeatureLook.Named(team == ETeam.Blue ? "war" : "war-red");

    protected override void Build(Builder b) =>
        b.Fill(new Edges(0, BeyondSafeArea))
            .Child("Left", c => c.Fill().With(out m_Left))
            .Child("Right", c => c.Fill().With(out m_Right, i => (i.Sprite, i.KeepsShape) = (Content.Sprite("pictures/wars/split"), false)))
            .Image("pictures/rays", i => i.Alpha = 0.15f, size: new(KitLayout.RaysSize), at: new(0, KitLayout.RaysSize / 2 - 600), pin: Align.Top);

    public void Show(ETeam left, ETeam right)
    {
        Dye(m_Left, LookOf(left));
        Dye(m_Right, LookOf(right));
    }

    private static void Dye(Image half, FeatureLook look)
    {
        var top = Rgba.Lerp(look.Light, look.Tint, 0.5f);
        half.Color = top;
        // An image's lower colour is a factor on its upper one.
        half.Lower = new(look.Deep.R / top.R, look.Deep.G / top.G, look.Deep.B / top.B, 1);
    }
}

internal static class MobWarsPage
{
    /// <summary>Makes the node in hand a whole screen on the war's ground. The contents stand in a strip of 1080 in its middle.</summary>
    public static Builder WarPage(this Builder b, UIScreenBase screen, out MobWarsGround ground, Action<Builder> contents) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => screen.Transition = t)
            .Use(out ground)
            .Child("Page", c => contents(c.Strip(Align.Center, 1080)));

    public static Builder WarTitle(this Builder b, out Text title, string key) =>
        b.Label(out title, "page-title", key, size: new(740, 130), at: new(0, -50), pin: Align.Top);

    public static Builder WarClose(this Builder b, UIScreenBase screen)
    {
        b.Button(out var close, "close", icon: "icons/close", at: new(-FeatureFrame.Margin, -72), pin: Align.TopRight);
        close.OnClick(screen.UI_Close);
        return b;
    }

    public static Builder Versus(this Builder b, Vector2 at, Align pin) =>
        b.Child("Versus", c => c.Size(220, 140).Pin(pin).At(at.X, at.Y).Turn(new Vector3(0, 0, 6)).Label("war-versus", "MobWars_Versus"));
}
