namespace Tumbrix.Core;

/// <summary>A pulse to another scale and back, which can be asked for again at any moment without a jerk.</summary>
public sealed class BounceScaleAnimation : Component
{
    public Curve HalfCurve = Curve.EaseInOut;
    public Vector3 ScaleAtStart = Vector3.One,
        ScaleAtMiddle = new(1.15f);
    public float Duration = 0.3f;

    private float m_AnimationElapsedTime = float.MaxValue;

    /// <summary>0 at both ends, 1 in the middle.</summary>
    public static float CalculateRatio(float duration, float time) => 1 - 4 * MathF.Pow(time / duration - 0.5f, 2);

    /// <summary>On its way back it turns round where it is; on its way up it just goes on.</summary>
    public void Play()
    {
        if (m_AnimationElapsedTime > Duration / 2)
            m_AnimationElapsedTime = MathF.Max(0, Duration - m_AnimationElapsedTime);
    }

    protected override void OnUpdate()
    {
        if (m_AnimationElapsedTime >= Duration)
            return;
        m_AnimationElapsedTime += Time.Delta;
        float ratio = Num.Clamp01(CalculateRatio(Duration, m_AnimationElapsedTime));
        Scale = Vector3.Lerp(ScaleAtStart, ScaleAtMiddle, Num.Clamp01(HalfCurve.At(ratio)));
    }
}
