/*
 * Keeps an on/off value and mirrors it in a track panel and a sliding knob. A click sets Value,
 * which passes through SetQuietly to store the value and restyle the parts, and only then raises
 * Changed. The value may be set before Build has made the parts: it is just stored, and Build
 * reads it for the first look.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>A switch: its knob lies left or right.</summary>
public sealed class Toggle : Component, IClick, IMeasured
{
    private static readonly Vector2 s_Size = new(152, 84);

    private Panel? m_Track;
    private Node? m_Knob;
    private bool m_Value;

    public event Action<bool>? Changed;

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

    public bool Value
    {
        get => m_Value;
        set
        {
            if (m_Value == value)
                return;
            SetQuietly(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Changes the value and tells nobody.</summary>
    public void SetQuietly(bool value)
    {
        m_Value = value;
        if (m_Knob is null)
            return;
        m_Track!.Style = value ? "switch-on" : "switch";
        if (!m_Knob.ActiveInTree)
        {
            m_Knob.Rect.Anchored = new(Place, 0);
            return;
        }
        // A second switch within 0.12 s would otherwise leave two tweens pulling the knob to
        // opposite sides.
        m_Knob.StopTweens();
        m_Knob.LocalMoveTo(new Vector3(Place, 0, 0), 0.12f).Ease(Ease.OutBack).On(Clock.Real);
    }

    /// <summary>
    /// Distance from the middle: 34 + 36 (half the knob) = 70 of the track's half width 76, which
    /// leaves 6 at the edge.
    /// </summary>
    private float Place => m_Value ? 34 : -34;

    internal override void OnAdded() => Rect.Content = this;

    Want IMeasured.Measure(int axis) => new(s_Size[axis], s_Size[axis]);

    protected internal override void Build(Builder b)
    {
        b.Panel(out m_Track, m_Value ? "switch-on" : "switch");
        m_Knob = b.Add("Knob", k => k.Size(72, 76).At(Place, 0).Panel("knob"));
    }

    void IClick.OnClick(Pointer pointer)
    {
        if (!Ui.IsUsable(Node))
            return;
        if (!Interactable)
        {
            Ui.Refuse(this);
            return;
        }
        Value = !Value;
        // Value is read again after the Changed listeners ran, so if one switched it back, the
        // sound fits the value that holds now.
        Sound.Post(Value ? StyleSheet.Current.Press.OnSound : StyleSheet.Current.Press.OffSound);
    }
}

public sealed partial class Builder
{
    public Builder Toggle(
        out Toggle toggle,
        bool value = false,
        Action<Toggle>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(toggle))] string name = ""
    )
    {
        toggle = AddPlaced<Toggle>(
            name,
            t =>
            {
                // Comes before the caller's values, so a Changed listener added there doesn't hear
                // the starting value.
                t.SetQuietly(value);
                values?.Invoke(t);
            },
            size,
            at,
            pin
        );
        return this;
    }
}
