/*
 * Draws one achievement as a medal that can be pressed. Build lays out the parts, and Init fills
 * them; it may be called again on the same badge, which is how the list refreshes. A press
 * presents the achievement to the manager and then runs the caller's action, if there is one.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>An achievement's medal with its name: in colour once it is earned, else pale, with a lock and a bar.</summary>
public sealed class AchievementUiBadge : Component
{
    public const float Height = 300;

    private const float Width = 216,
        MedalSize = 206;

    [Inject]
    private AchievementsManager m_AchievementsManager = null!;

    private Button m_Button = null!;
    private Image m_Medal = null!;
    private Node m_Locked = null!;
    private FillBar m_Progress = null!;
    private Text m_Description = null!;
    private NotificationBadge m_Notification = null!;

    /// <summary>
    /// Reads the mark and not the achievement, so it holds what Init last showed until a press
    /// hides it.
    /// </summary>
    public bool IsNew => m_Notification.Active;

    protected override void Build(Builder b) =>
        b.Size(Width, Height)
            .Flex()
            .With(out m_Button, x =>
            {
                x.Style = "bare";
                x.Contents = c =>
                    c.Child("Medal", BuildMedal).Label(out m_Description, "profile-caption", "", size: new(Width - 12, 84), pin: Align.Bottom);
            });

    public void Init(Achievement achievement, Action<Achievement>? onClick)
    {
        bool isComplete = achievement.IsComplete;
        m_Medal.Sprite = achievement.Config.AchievementVisualSettings.BadgeSprite;
        // One flag serves both: an unearned medal is grey and has its lock. The bar lies inside
        // the lock's node and goes with it.
        m_Medal.Grey = m_Locked.Active = !isComplete;
        m_Medal.Alpha = isComplete ? 1 : 0.55f;
        m_Progress.Show(achievement.Task.Progress, "");
        // A goal of one step has nothing between empty and done, so it gets no bar; a target of 50
        // does.
        m_Progress.Active = achievement.Task.TargetAmount > 1;
        m_Description.Value = achievement.Name;
        m_Description.Color = Palette.Of(isComplete ? "ink" : "inkSoft");
        m_Notification.Show(isComplete && !achievement.IsPresented);
        m_Button.OnClick(() =>
        {
            // Comes before the callback, because it sets the unlock date that the details popup
            // will read.
            m_AchievementsManager.Present(achievement);
            m_Notification.HideNotification();
            onClick?.Invoke(achievement);
        });
    }

    private void BuildMedal(Builder b)
    {
        b.Size(MedalSize, MedalSize)
            .Pin(Align.Top)
            .At(0, -6)
            .Image(out m_Medal, size: new(MedalSize))
            .Child(out m_Locked, c =>
                c.Fill()
                    .Image("icons/lock", size: new(60), pin: Align.TopRight)
                    .FillBar(out m_Progress, size: new(160, 34), at: new(0, 16), pin: Align.Bottom)
            )
            .Badge(out m_Notification);
        m_Notification.Rect.Anchored = new(-4, -4);
    }
}
