namespace Tumbrix.Meta;

/// <summary>The city's hour: a warm sun, lilac shade, and a blue sea that fades into violet behind the town hall.</summary>
public sealed class CityEvening : Component
{
    private const float HazeStart = 62,
        HazeDepth = 16,
        ClearAir = 220;

    private Air m_Air = null!;

    protected override void Build(Builder b) => b.Air(out m_Air, a =>
        {
            a.Sky = Content.Get<Material>("materials/sea-city");
            a.SunColor = new(1, 0.94f, 0.88f);
            a.Ambient = new(0.64f, 0.61f, 0.72f);
            a.FogColor = new(0.52f, 0.38f, 0.9f);
        });

    protected override void OnCreate() => SetHaze(HazeStart);

    /// <summary>The air is clear at first, and the haze closes in: a camera that comes from afar would see nothing else.</summary>
    public void CloseIn(float seconds) => Tween.Value(ClearAir, HazeStart, seconds, SetHaze, owner: this).Ease(Ease.InOutSine);

    private void SetHaze(float start)
    {
        m_Air.FogStart = start;
        m_Air.FogEnd = start + HazeDepth;
    }
}
