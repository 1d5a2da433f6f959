namespace Tumbrix.Meta;

/// <summary>White over the whole picture, behind which the islands give way to the city.</summary>
public sealed class CloudCover : Component
{
    private const float Seconds = 0.7f;

    private Group m_Group = null!;

    protected override void Build(Builder b) =>
        b.Canvas(c => c.Child("White", w => w.Fill().Group(out m_Group).With<Image>(i => i.Color = Palette.Of("foam"))), order: 100);

    public Tween Close() => Fade(0, 1);

    public Tween Lift() => Fade(1, 0);

    private Tween Fade(float from, float to)
    {
        m_Group.Alpha = from;
        return Tween.Value(from, to, Seconds, alpha => m_Group.Alpha = alpha, owner: this).Ease(Ease.InOutSine);
    }
}
