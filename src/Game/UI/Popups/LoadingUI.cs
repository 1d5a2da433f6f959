namespace Tumbrix.UI;

/// <summary>Holds off the finger while the server is asked. It shows only when that takes a while, and can be closed at any moment.</summary>
public sealed class LoadingUI : UIScreen
{
    private const float Patience = 0.3f,
        FadeSeconds = 0.2f,
        DegreesPerSecond = 300;

    private Group m_Veil = null!;
    private Image m_Key = null!;
    private float m_Seconds;

    public override bool HoldsInput => true;

    protected override void Build(Builder b) =>
        b.Fill().HitArea().Group(out m_Veil, alpha: 0).Child("Veil", c => c.Fill(-300).Panel("veil")).Image(out m_Key, "icons/gear", size: new(180));

    protected override void OnOpening() => m_Veil.Alpha = m_Seconds = 0;

    protected override void OnUpdate()
    {
        m_Seconds += Time.RealDelta;
        m_Veil.Alpha = Num.Clamp01((m_Seconds - Patience) / FadeSeconds);
        m_Key.LocalEuler = new(0, 0, -m_Seconds * DegreesPerSecond);
    }
}
