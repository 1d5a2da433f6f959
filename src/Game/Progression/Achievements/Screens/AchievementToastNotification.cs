/*
 * Shows a newly unlocked achievement for a few seconds. OnOpening fills in medal and name and
 * starts Visit, which drops the plate in, waits for time or a press, slides it out and closes. A
 * press on the plate goes to OpenDetails instead, which closes the toast, presents the achievement
 * to the manager and brings up its details.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Drops in from above with a new medal. It holds nobody up: a press elsewhere sends it away, and so does time.</summary>
public sealed class AchievementToastNotification : UIScreen<AchievementProperties>
{
    /// <summary>
    /// On a screen 2000 high the line lies at 1600: a press at 1500 sends the toast away, one at
    /// 1700 is left to its button.
    /// </summary>
    private const float Seconds = 4.5f,
        UpperPart = 0.8f;

    private static readonly Vector2 s_Shown = new(0, -64),
        s_Hidden = new(0, 300);

    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private AchievementsManager m_Achievements = null!;

    private Button m_OpenDetail = null!;
    private Image m_Medal = null!;
    private Text m_TitleText = null!;
    private Routine? m_Visit;

    protected override void Build(Builder b) =>
        b.Fill().Child("Toast", c => c.Size(940, 190).Pin(Align.Top).PressablePlate(out m_OpenDetail, BuildLine));

    protected override void OnCreated()
    {
        m_OpenDetail.Panel!.Style = "plate-gold";
        m_OpenDetail.EnableWith(OpenDetails);
    }

    protected override void OnOpening()
    {
        m_Medal.Sprite = Properties!.Achievement.Config.AchievementVisualSettings.BadgeSprite;
        m_TitleText.Value = Properties.Achievement.Name;
        // An earlier visit still running would slide out and close the new toast at its own time.
        m_Visit?.Stop();
        m_Visit = Run(Visit());
    }

    private void BuildLine(Builder b) =>
        b.Row(
            r =>
                r.Image(out m_Medal, size: new(210))
                    .Column(
                        c => c.Flex().Label("strong", "Achievements_Unlocked", Align.Left).Label(out m_TitleText, "paper-title", "", Align.Left),
                        align: Align.Left
                    ),
            gap: 20,
            pad: new Edges(10, 10, 30, 0)
        );

    private IEnumerator<Wait> Visit()
    {
        // The time starts before the drop, so its 0.4 seconds are part of the 4.5; sliding out
        // comes on top.
        double end = Time.Now + Seconds;
        Sound.Post("unlock", this);
        // A tween left from an earlier visit would go on moving the plate against the new one.
        m_OpenDetail.StopTweens();
        m_OpenDetail.Rect.Anchored = s_Hidden;
        m_OpenDetail.AnchorTo(s_Shown, 0.4f).Ease(Ease.OutBack).Then(() => m_Medal.PunchScale(new(0.3f), 0.5f, 3, 0.5f));
        yield return Wait.Until(() => Time.Now > end || Input.Pointer.Pressed && Input.Pointer.Position.Y < UpperPart * Screen.Height);
        yield return m_OpenDetail.AnchorTo(s_Hidden, 0.2f).Ease(Ease.InQuad);
        UI_Close();
    }

    private void OpenDetails()
    {
        UI_Close();
        m_Achievements.Present(Properties!.Achievement);
        // The toast lies above the popup, which may still show another medal.
        if (m_UIFrame.IsVisible<AchievementsDetailScreenPopup>())
            m_UIFrame.GetScreen<AchievementsDetailScreenPopup>()!.Show(Properties.Achievement);
        else
            m_UIFrame.Open<AchievementsDetailScreenPopup>(Properties);
    }
}
