/*
 * Shows a whole number beside an icon and animates its changes. Value starts a tween from the
 * number on screen to the new one, and each step of it goes through Write; Set skips the tween and
 * writes at once.
 */
namespace Tumbrix.Battle;

/// <summary>An icon and a number in a dark pill. The number counts up to a new value and bumps.</summary>
public sealed class Counter : Component
{
    private const float CountSeconds = 0.4f;

    public string Icon = "icons/coin";

    private Text m_Number = null!;
    private Node m_Picture = null!;
    private Tween? m_Count;
    private int m_Shown, m_Value;

    public int Value
    {
        get => m_Value;
        set
        {
            if (value == m_Value) return;
            m_Value = value;
            m_Count?.Kill();
            // Starts from m_Shown and not from the old target, so a change halfway goes on from
            // the number in view: a count from 0 to 100 that gets 150 at 60 runs from 60 to 150.
            m_Count = Tween.Value(m_Shown, value, CountSeconds, Write, owner: this);
            if (!m_Picture.IsTweening) m_Picture.PunchScale(new(0.18f), 0.25f, 1);
        }
    }

    protected override void Build(Builder b)
    {
        b.Size(290, 76).Panel("pill").Text(out m_Number, "counter", t => t.Value = "0", size: new(190, 60), at: new(-20, 0), pin: Align.Right);
        b.Child(out m_Picture, c => c.Size(92, 92).Pin(Align.Left).At(-10, 0).Image(Icon, size: new(92, 92)));
    }

    /// <summary>Without counting.</summary>
    public void Set(int value)
    {
        // A count still running would write over the number set here.
        m_Count?.Kill();
        m_Value = value;
        Write(value);
    }

    private void Write(float value)
    {
        m_Shown = (int)MathF.Round(value);
        m_Number.Value = m_Shown.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
    }
}
