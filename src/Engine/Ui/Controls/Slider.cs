/*
 * Turns a finger's place on a bar into a value between two ends, and shows it as a filled length
 * and a knob. Press and drag both go through Follow, which sets Value and posts a sound at each
 * new notch. A change of the value or of an end passes through SetQuietly, which clamps it and,
 * once Build has made the knob, moves what is drawn.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>A value between two ends, which the finger pulls along a bar.</summary>
public sealed class Slider : Component, IPointerDown, IDragStart, IDrag, IMeasured
{
    private static readonly Vector2 s_Size = new(480, 84);
    private const float KnobWidth = 72;
    /// <summary>
    /// Only the sound goes by these steps; the value is not rounded to them.
    /// </summary>
    private const int Notches = 10;

    /// <summary>So far above and below it still catches the finger.</summary>
    private const float Reach = 20;

    private Panel? m_Filled;
    private Node? m_Knob;
    private float m_Value,
        m_Low,
        m_High = 1;

    public event Action<float>? Changed;

    /// <summary>Greyed when not; it still catches the finger.</summary>
    public bool Interactable
    {
        get => !Rect.IsGrey;
        set
        {
            Rect.IsGrey = !value;
            Rect.Disturb();
        }
    }

    public float Low
    {
        get => m_Low;
        set
        {
            m_Low = value;
            // Clamps again, as the new end may push the value along; Changed is not raised for
            // that.
            SetQuietly(m_Value);
        }
    }

    public float High
    {
        get => m_High;
        set
        {
            m_High = value;
            SetQuietly(m_Value);
        }
    }

    public float Value
    {
        get => m_Value;
        set
        {
            // Compared after clamping, so a pull on past an end raises nothing.
            float was = m_Value;
            SetQuietly(value);
            if (m_Value != was)
                Changed?.Invoke(m_Value);
        }
    }

    /// <summary>Changes the value and tells nobody.</summary>
    public void SetQuietly(float value)
    {
        // The ends may stand in reverse, and Math.Clamp throws when its minimum is above its
        // maximum.
        m_Value = Math.Clamp(value, MathF.Min(m_Low, m_High), MathF.Max(m_Low, m_High));
        if (m_Knob is null)
            return;
        // Equal ends would divide by zero. From 10 down to 0, the value 2 gives (2 - 10) / (0 -
        // 10) = 0.8.
        float part = m_High == m_Low ? 0 : (m_Value - m_Low) / (m_High - m_Low);
        m_Filled!.Fill = part;
        // The knob stays within the bar, so its way is shorter by its own width.
        m_Knob.Rect.AnchorMin = m_Knob.Rect.AnchorMax = new(part, 0.5f);
        m_Knob.Rect.Anchored = new((0.5f - part) * KnobWidth, 0);
    }

    internal override void OnAdded() => Rect.Content = this;

    Want IMeasured.Measure(int axis) => new(axis == 0 ? KnobWidth * 2 : s_Size.Y, s_Size[axis], axis == 0 ? 1 : 0);

    protected internal override void Build(Builder b)
    {
        b.Child("Touch", x => x.Fill(new Edges(0, -Reach)).HitArea(out _));
        b.Add("Bar", x => x.Fill(new Edges(0, 20)).Panel("bar").Child("Filled", f => f.Fill(6).Panel(out m_Filled, "bar-fill")));
        m_Knob = b.Add("Knob", k => k.Size(KnobWidth, 76).Panel("knob"));
        SetQuietly(m_Value);
    }

    void IPointerDown.OnPointerDown(Pointer pointer) => Follow(pointer);

    void IDragStart.OnDragStart(Pointer pointer) { }

    void IDrag.OnDrag(Pointer pointer) => Follow(pointer);

    private void Follow(Pointer pointer)
    {
        if (!Interactable || !Ui.IsUsable(Node))
            return;
        // Half a knob is taken off to bring its middle under the finger: on a width of 480, 240
        // from the left gives 204 of 408, so 0.5.
        float x = Node.FromWorld(new(pointer.Position, 0)).X - Rect.Bounds.Min.X - KnobWidth / 2;
        int notch = Notch;
        Value = m_Low + (m_High - m_Low) * Num.Clamp01(x / MathF.Max(1, Rect.Width - KnobWidth));
        if (notch != Notch)
            Sound.Post(StyleSheet.Current.Press.SlideSound);
    }

    private int Notch => m_High == m_Low ? 0 : (int)MathF.Round((m_Value - m_Low) / (m_High - m_Low) * Notches);
}

public sealed partial class Builder
{
    public Builder Slider(
        out Slider slider,
        float low = 0,
        float high = 1,
        float value = 0,
        Action<Slider>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(slider))] string name = ""
    )
    {
        slider = AddPlaced<Slider>(
            name,
            s =>
            {
                // The ends come before the value, which is clamped to those in force: 15 would be
                // cut to 1 before 10 and 20 are set.
                s.Low = low;
                s.High = high;
                s.SetQuietly(value);
                values?.Invoke(s);
            },
            size,
            at,
            pin
        );
        return this;
    }
}
