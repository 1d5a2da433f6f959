namespace Tumbrix.Core;

/// <summary>Gives its node the size that a curve says, once or again and again.</summary>
public sealed class ScaleAnimation : Component
{
    /// <summary>Seconds; at 0, as many as the curve is long.</summary>
    public float Duration = 1;
    public Curve Curve = Curve.EaseInOut;
    public bool PlayOnAwake = true,
        Loop;

    /// <summary>These axes keep their size until the end.</summary>
    public bool IgnoreX,
        IgnoreY,
        IgnoreZ;
    public bool IgnoreTimeScale;

    private Routine? m_Playing;

    public event Action? Completed;

    public void Play()
    {
        m_Playing?.Stop();
        if (ActiveInTree)
            m_Playing = Run(Animate());
    }

    protected override void OnEnable()
    {
        if (PlayOnAwake)
            Play();
    }

    private IEnumerator<Wait> Animate()
    {
        var start = Scale;
        float seconds = Duration > 0 ? Duration : Curve.Length;
        for (float time = 0; time <= seconds && Enabled; )
        {
            float size = Curve.At(seconds > 0 ? time / seconds : 0);
            Scale = new(IgnoreX ? start.X : size, IgnoreY ? start.Y : size, IgnoreZ ? start.Z : size);
            yield return Wait.Frame;
            time += IgnoreTimeScale ? Time.RealDelta : Time.Delta;
            if (Loop && time > seconds)
                time = 0;
        }
        if (Curve.Keys is [.., var last])
            Scale = new(last.Value);
        Completed?.Invoke();
    }
}
