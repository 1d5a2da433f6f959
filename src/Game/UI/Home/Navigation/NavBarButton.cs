/*
 * Draws one page's button and keeps its selected, locked and badge states. NavBarController sets
 * Page and IsSmall while creating it, because Build already reads both. A tap runs OnBeingClicked,
 * which first tells the controller, so that it can deselect the button before, and then selects
 * this one. Selecting also clears the badge, which otherwise changes only by priority.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>One page's button in the bar, with a badge for which several reasons may compete.</summary>
public sealed class NavBarButton : Component
{
    /// <summary>
    /// The lowest int, so that with no badge shown any priority passes the comparison.
    /// </summary>
    private const int NoNotification = int.MinValue;
    private const float Rise = 10,
        LabelAir = 9;

    private static readonly Rgba s_Quiet = new(0.81f, 0.88f, 1);

    public NavBarPage Page = null!;

    public bool IsSmall;

    private Button m_Button = null!;
    private Image m_Icon = null!;
    private Node m_Lock = null!;
    private Text m_Label = null!;
    private NotificationBadge m_Notification = null!;
    private int m_CurrentNotificationPriority = NoNotification;

    public event Action<NavBarButton>? OnButtonClicked;
    public event Action<bool>? OnSelected;

    public ENavBarButton ButtonType => Page.Button;

    public bool IsSelected { get; private set; }

    public Image Icon => m_Icon;

    /// <summary>A button that is closed answers the finger and leads nowhere.</summary>
    public bool ButtonEnabled
    {
        // The initial true goes straight to the backing field without running the setter, which
        // would touch parts that Build hasn't made yet. Build matches it by making the lock
        // inactive.
        get;
        set
        {
            field = value;
            m_Lock.Active = m_Icon.Grey = !value;
        }
    } = true;

    /// <summary>
    /// Where the figure rests, and where the "Selected" clip starts: it rises from 62 to 72, or
    /// from 56 to 66 on a small bar.
    /// </summary>
    private Vector2 Place => new(0, IsSmall ? 56 : 62);

    private Vector2 IconSize => new(IsSmall ? 72 : 100);

    protected override void Build(Builder b) =>
        b.Flex(1, 1)
            .Size(200, 0)
            .Button(out m_Button, "bare", values: x =>
                x.Contents = c =>
                    c.Fill()
                        .Child("Figure", f =>
                            f.Size(IconSize.X, IconSize.Y)
                                .Pin(Align.Bottom)
                                .At(0, Place.Y)
                                .Image(out m_Icon, size: IconSize, values: i => i.Sprite = Page.Icon)
                                .Child(out m_Lock, l =>
                                    l.Size(58, 58).Pin(Align.BottomRight).At(12, -4).Inactive().Image("icons/lock", size: new(58, 58))
                                )
                                .Use(out m_Notification, n => n.Active = false)
                        )
                        .Text(
                            out m_Label,
                            "nav",
                            t => (t.Value, t.Color, t.Wrap, t.Shrink) = (Localization.GetTranslation(Page.NameKey), s_Quiet, false, 0.75f),
                            size: new(0, 36)
                        )
            )
            .Clip("Selected", 0.26f, k =>
                k.On(Clock.Real)
                    .AnchorTo("Figure", Place + new Vector2(0, Rise), Ease.OutBack, from: Place)
                    .ScaleTo("Figure", 1.3f, Ease.OutBack, from: 1)
                    .ColorTo("Label", Palette.Of("ink"), from: s_Quiet)
            );

    protected override void OnCreate()
    {
        m_Button.Rect.Fill();
        // The open page's button is wider than its column.
        m_Label.Rect.Strip(Align.Bottom, 36, LabelAir, LabelAir);
        m_Label.Rect.Anchored = new(0, 26);
        m_Button.OnClick(OnBeingClicked);
        // Comes last, when icon, label and badge exist for the feature to work on.
        if (Page.Feature is { } feature)
            Create(feature, this);
    }

    /// <summary>For a page whose picture and name change, as the league's do.</summary>
    public void Show(Sprite? icon, string nameKey)
    {
        // Only the display changes; Page keeps its own icon and key.
        m_Icon.Sprite = icon;
        m_Label.Value = Localization.GetTranslation(nameKey);
    }

    public void OnBeingClicked()
    {
        if (!ButtonEnabled)
        {
            m_Button.Deny();
            return;
        }
        // A tap on the button already selected runs through here too, so both events are raised
        // again.
        OnButtonClicked?.Invoke(this);
        SetSelected(true);
    }

    public void SetSelected(bool selected)
    {
        IsSelected = selected;
        Anim.Set("Selected", selected);
        // No priority is above int.MaxValue, so any badge goes. This happens before OnSelected, so
        // a badge set by a listener stays. Deselecting leaves the badge alone.
        if (selected)
            ClearNotification(int.MaxValue);
        OnSelected?.Invoke(selected);
    }

    public void SetVisibility(bool isVisible)
    {
        Active = isVisible;
        // The bar counts only active buttons, so Active must be set first. With one of five
        // hidden, a column grows from 0.2 to 0.25 of the bar and the paper has to follow.
        Above<NavBarController>()?.Arrange();
    }

    // Badge

    /// <summary>Takes the place of what is shown, unless that is more important.</summary>
    public void SetNotification(string notification, int notificationPriority, bool withAnimation, Sprite? notificationSprite = null)
    {
        // Equal priority replaces: over a badge of 5, another 5 is shown and a 3 is dropped. The 3
        // isn't kept for later, so its owner must set it again once the 5 is cleared.
        if (notificationPriority < m_CurrentNotificationPriority)
            return;
        m_CurrentNotificationPriority = notificationPriority;
        m_Notification.ShowNotification(notification, notificationSprite, withAnimation);
    }

    public void ClearNotification(int notificationPriority)
    {
        // A reason can clear its own badge or a lesser one: 3 leaves a badge of 5 standing, 5
        // removes it.
        if (notificationPriority < m_CurrentNotificationPriority)
            return;
        m_CurrentNotificationPriority = NoNotification;
        m_Notification.HideNotification();
    }
}
