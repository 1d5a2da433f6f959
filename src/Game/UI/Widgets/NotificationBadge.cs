/*
 * Pops a badge up on a button and puts it away again, with a text and an optional icon in it. The
 * Show overloads turn a flag or a count into a text, where null hides the badge; a text goes
 * through the long ShowNotification to the short one, which activates the component and plays the
 * entry clip.
 */
namespace Tumbrix.UI;

/// <summary>The red mark on a button that has something new behind it.</summary>
public sealed class NotificationBadge : Component
{
    private Text m_Text = null!;
    private Image m_Icon = null!;

    protected override void Build(Builder b) =>
        b.Pin(Align.TopRight)
            .At(14, 14)
            .Fit(Axes.Horizontal)
            .Panel("badge")
            .Row(r => r.Image(out m_Icon, size: new(34, 34)).Text(out m_Text, "badge", t => t.Wrap = false), gap: 4, pad: new Edges(12, 0))
            .Clip("Show", 0.22f, k => k.ScaleTo(1, Ease.OutBack, from: 0).On(Clock.Real))
            .Clip("Beat", 1.4f, k => k.PunchScale("", new(0.16f), 2, seconds: 0.5f).Loop());

    protected override void OnCreate()
    {
        Rect.Height = 52;
        Rect.Min = new(52, 52);
        m_Icon.Active = m_Icon.Sprite is not null;
    }

    public void ShowNotification()
    {
        // Without this the entry clip would start again from scale 0 at each update of a visible
        // count.
        if (Active)
            return;
        Active = true;
        Anim.Play("Show");
    }

    public void ShowNotification(string text, Sprite? icon = null, bool withAnimation = false)
    {
        m_Text.Value = text;
        // Null keeps the icon of an earlier call.
        if (icon is not null)
        {
            m_Icon.Sprite = icon;
            m_Icon.Active = true;
        }
        ShowNotification();
        // The beat loops, so it has to be replaced when a later call doesn't ask for it.
        if (withAnimation)
            Anim.Next("Beat");
        else if (Anim.Current == "Beat")
            Anim.Play("Show");
    }

    /// <summary>A "!", or nothing.</summary>
    public void Show(bool isNew) => Show(isNew ? "!" : null);

    /// <summary>A count; nothing for 0.</summary>
    public void Show(int count) =>
        Show(
            count > 99 ? "99+"
            : count > 0 ? $"{count}"
            : null
        );

    public void HideNotification() => Active = false;

    private void Show(string? text)
    {
        if (text is null)
            HideNotification();
        else
            ShowNotification(text);
    }
}
