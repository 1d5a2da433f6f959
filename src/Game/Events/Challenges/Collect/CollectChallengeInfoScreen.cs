/*
 * Explains the running collect challenge in a popup: its goal, reward, progress, remaining time
 * and calendar. The properties reach through to the event, and OnOpening copies what it finds
 * there into the controls that Build left empty. OnUpdate then compares the live challenge with
 * the reward noted at opening, and closes the popup once they no longer match.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class CollectChallengeInfoScreenProperties(CollectionChallengesEvent collectEvent) : ScreenPropertiesBase(BackgroundVisibility.Hide)
{
    /// <summary>
    /// Asked of the event at each access, unlike CalendarText, which is taken once when the
    /// properties are made.
    /// </summary>
    public Challenge Challenge => collectEvent.Challenge;
    public string CalendarText { get; } = collectEvent.CalendarDates;

    public TimeSpan GetRemainingTime() => collectEvent.RemainingTime;
}

/// <summary>What today's challenge asks for, what it pays, and on which days there is one.</summary>
public sealed class CollectChallengeInfoScreen : UIScreen<CollectChallengeInfoScreenProperties>
{
    private EventPopup m_Popup = null!;
    private Image m_LeftResource = null!,
        m_RightResource = null!;
    private RewardSlot m_Resource = null!,
        m_Reward = null!;
    private Text m_ResourcesText = null!,
        m_RewardText = null!,
        m_CalendarText = null!;
    private FillBar m_Progress = null!;
    private Button m_Ok = null!;
    /// <summary>
    /// Noted at opening as the mark of the challenge on view. The Challenge object itself cannot
    /// serve for that, since the same one is used for the next challenge.
    /// </summary>
    private RewardDefinition? m_ShownReward;

    /// <summary>
    /// The look and the empty texts here are placeholders until OnOpening sets them from the day's
    /// settings.
    /// </summary>
    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "mint",
            "",
            head: h =>
                h.Image(out m_LeftResource, size: new(190), at: new(36, 10), pin: Align.Left)
                    .Image(out m_RightResource, size: new(150), at: new(-50, 40), pin: Align.Right),
            body: c =>
                c.Plate("plate", p =>
                        p.Line(160, r =>
                            r.RewardSlot(out m_Resource)
                                .Column(w => w.Flex().Label(out m_ResourcesText, "challenge-step", "").FillBar(out m_Progress, "sun"), gap: 14)
                        )
                    )
                    .Plate("plate-gold", p =>
                        p.Line(160, r => r.RewardSlot(out m_Reward).Column(w => w.Flex().Label(out m_RewardText, "challenge-step", "")))
                    )
                    .Plate("well", p => p.Label("note", "Collect_Challenge_Calendar").Label(out m_CalendarText, "paper-heading", ""), gap: 4)
                    .ActionButton(out m_Ok, "Kit_GotIt")
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    /// <summary>
    /// The challenge must have been started by now: its Settings and Reward are null until
    /// StartChallenge has set them.
    /// </summary>
    protected override void OnOpening()
    {
        var challenge = Properties!.Challenge;
        var settings = challenge.Settings;
        m_ShownReward = challenge.Reward;
        m_Popup.SetLook(FeatureLook.Named(settings.Look));
        // Passed as a function, so title and number are looked up whenever it is run, while the
        // sentences further down are finished strings.
        m_Popup.Title.Value = Localization.Compose(() => $"{Localization.GetTranslation(settings.TitleKey)} #{challenge.Number}");
        m_Popup.Timer.CountDown(Properties.GetRemainingTime);
        m_LeftResource.Sprite = m_RightResource.Sprite = settings.Icon;
        m_CalendarText.Value = Properties.CalendarText;
        m_Resource.Show(settings.Icon, "");
        // Shows what has been counted, without what still waits to be. With 30 of 100 counted and
        // 80 brought home, it shows 30 of 100. It is not refreshed while the popup is open.
        m_Progress.Show(challenge.CurrentAmount, challenge.TargetAmount);
        m_Reward.Show(challenge.Reward.RewardTypeDef!.Icon, challenge.Reward.Amount);
        m_ResourcesText.Value = Sentence("Collect_Challenge_InfoPopup_Collect", settings.ResourceNameKey);
        m_RewardText.Value = Sentence("Collect_Challenge_InfoPopup_Earn", settings.RewardNameKey);
    }

    /// <summary>It goes with its challenge, also when the clock jumps right into the next one.</summary>
    protected override void OnUpdate()
    {
        // IsRunning catches an end with no successor, and the reward a successor that started
        // between two updates. Asking for Opened keeps this from closing the popup in any other
        // state.
        if (State == ScreenState.Opened && (!Properties!.Challenge.IsRunning || Properties.Challenge.Reward != m_ShownReward))
            UI_Close();
    }

    /// <summary>
    /// Translates the name first and then sets it into the translated sentence, so both keys need
    /// an entry of their own.
    /// </summary>
    private static string Sentence(string key, string nameKey) => Localization.GetFormattedTranslation(key, Localization.GetTranslation(nameKey));
}
