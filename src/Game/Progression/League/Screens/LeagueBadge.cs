using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A league's badge, which hovers in a glow over the plinth of the hero picture, and dresses the frame around it.</summary>
public sealed class LeagueBadge : Component
{
    public const float Size = 300;

    private Image m_Icon = null!;

    protected override void Build(Builder b) =>
        b.Size(Size, Size)
            .Image("pictures/rays", i => i.Alpha = 1, size: new(Size * 1.8f))
            .Image(out m_Icon, size: new(Size))
            .Clip("Hover", 3, k =>
                k.AnchorTo("Icon", new(0, 12), Ease.InOutSine, from: default(Vector2), seconds: 1.5f)
                    .AnchorTo("Icon", default, Ease.InOutSine, from: new(0, 12), at: 1.5f)
                    .Loop()
            );

    // Behind the hero, so that the glow does not bleach it.
    protected override void OnCreate() => ToBack();

    protected override void OnEnable() => Anim.Play("Hover");

    public void Show(ChampionsLeagueRankConfig rank, FeatureFrame frame)
    {
        m_Icon.Sprite = rank.IconBig;
        frame.SetLook(rank.Look);
        frame.Title.Value = Localization.GetTranslation(rank.NameKey);
    }
}
