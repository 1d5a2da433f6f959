using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>A brick to press: it sinks under the finger and springs back.</summary>
public sealed class Button : Component, IPointerDown, IPointerUp, IClick, IMeasured
{
    private string m_StyleName = "neutral";
    private ButtonStyle m_Style = StyleSheet.Current.Button("neutral");
    private Row? m_Face;
    private bool m_IsInteractable = true,
        m_HasDenied;

    public event Action? Clicked;

    public Panel? Panel { get; private set; }

    public Text? Label { get; private set; }

    public Image? Icon { get; private set; }

    /// <summary>In place of icon and label; set before it is built.</summary>
    public Action<Builder>? Contents { get; set; }

    public string Style
    {
        get => m_StyleName;
        set
        {
            m_StyleName = value;
            m_Style = StyleSheet.Current.Button(value);
            if (Panel is not null)
                Panel.Style = m_Style.Panel;
            if (Label is not null)
                Label.Style = m_TextStyle ?? m_Style.Text;
            Rect.ContentChanged();
        }
    }

    /// <summary>In place of the label's usual style.</summary>
    public string? TextStyle
    {
        get => m_TextStyle;
        set
        {
            m_TextStyle = value;
            if (Label is not null)
                Label.Style = value ?? m_Style.Text;
        }
    }

    private string? m_TextStyle;

    /// <summary>In place of the style's sound; empty where its listener posts one.</summary>
    public string? Sound { get; set; }

    /// <summary>The label's text.</summary>
    public string Caption
    {
        get => Label?.Value ?? m_Caption;
        set
        {
            m_Caption = value;
            if (Label is null)
                return;
            Label.Value = value;
            Label.Active = value.Length > 0;
        }
    }

    private string m_Caption = "";

    /// <summary>Greyed when not; it still catches the finger.</summary>
    public bool Interactable
    {
        get => m_IsInteractable;
        set
        {
            if (m_IsInteractable == value)
                return;
            m_IsInteractable = value;
            Rect.IsGrey = !value;
            Rect.Disturb();
        }
    }

    /// <summary>A finger is on it.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Listens in place of everybody who listened so far.</summary>
    public void OnClick(Action handler) => Clicked = handler;

    public void SetIcon(Sprite? sprite)
    {
        if (Icon is null)
            return;
        Icon.Sprite = sprite;
        Icon.Active = sprite is not null;
    }

    internal override void OnAdded() => Rect.Content = this;

    protected internal override void Build(Builder b)
    {
        b.Panel(out var panel, m_Style.Panel);
        Panel = panel;
        if (Contents is not null)
        {
            Contents(b);
            return;
        }
        b.Row(
            out m_Face,
            r =>
                r.Image(out var icon, null, size: new(m_Style.IconSize, m_Style.IconSize))
                    .Text(out var label, m_TextStyle ?? m_Style.Text, t => t.Value = m_Caption),
            gap: m_Style.Gap,
            pad: new Edges(m_Style.Pad, m_Style.Rise * 2, m_Style.Pad, 0)
        );
        Icon = m_Face.Children[0].Get<Image>();
        Label = m_Face.Children[1].Get<Text>();
        Icon!.Active = false;
        Label!.Active = m_Caption.Length > 0;
    }

    /// <summary>As large as its style says, wider for a long label.</summary>
    Want IMeasured.Measure(int axis)
    {
        float own = m_Style.Size[axis];
        if (axis == 1 || m_Face is null)
            return new(own, own);
        return new(own, MathF.Max(own, m_Face.Rect.WantOn(0).Best));
    }

    // The press is its own: what stands above it does not hear of it.
    void IPointerDown.OnPointerDown(Pointer pointer) => IsHeld = true;

    void IPointerUp.OnPointerUp(Pointer pointer) => IsHeld = false;

    void IClick.OnClick(Pointer pointer)
    {
        if (!Ui.IsUsable(Node))
            return;
        if (!m_IsInteractable)
        {
            Deny();
            return;
        }
        m_HasDenied = false;
        foreach (Action listener in Clicked?.GetInvocationList() ?? [])
        {
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Log.Exception(e, this);
            }
        }
        // Who was pressed in vain has answered already.
        if (!m_HasDenied)
            Engine.Sound.Post(Sound ?? m_Style.Sound);
    }

    internal static List<Button> All { get; } = [];

    protected override void OnEnable() => All.Add(this);

    /// <summary>Answers that it can't be used: a sound, and it shakes its head.</summary>
    public void Deny()
    {
        m_HasDenied = true;
        Ui.Refuse(this);
    }

    protected override void OnDisable()
    {
        IsHeld = false;
        All.Remove(this);
    }
}

public sealed partial class Builder
{
    public Builder Button(
        out Button button,
        string style = "neutral",
        string caption = "",
        string? icon = null,
        Action<Button>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(button))] string name = ""
    )
    {
        button = AddPlaced<Button>(
            name,
            b =>
            {
                b.Style = style;
                b.Caption = caption;
                values?.Invoke(b);
            },
            size,
            at,
            pin
        );
        if (icon is not null)
            button.SetIcon(Content.Sprite(icon));
        return this;
    }
}
