/*
 * Draws one level in one of two layouts and starts it, replays its conversation or claims its
 * rewards. StoryTrail calls Init once and then Refresh, which picks the layout from the level's
 * state and hands on to RefreshOpen or RefreshSmall. A press on play goes through TryToPlayLevel
 * to PlayLevel, which waits for the resource particles, and then to StartLevel, which launches the
 * level and runs the callback given to Init. The chapter screen calls ShowStory and ClaimRewards
 * when a won level is due, and waits for their callbacks.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One level of the chapter: a small tile while it is locked or done, a wide one with its rewards and its price while it is open.</summary>
public sealed class StoryLevelView : Component
{
    public static readonly Vector2 OpenSize = new(1008, 266),
        SmallSize = new(444, 132);

    private const float CompletedSeconds = 2;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private StoryRewards m_StoryRewards = null!;

    [Inject]
    private ParticlesEmissionManager m_Particles = null!;

    private readonly List<RewardSlot> m_RewardViews = [];
    private Panel m_Plate = null!;
    private Node m_Small = null!,
        m_Open = null!;
    private Image m_Sign = null!,
        m_Boss = null!,
        m_Stamp = null!;
    private Text m_SmallName = null!,
        m_Name = null!,
        m_Cost = null!;
    private Row m_RewardsRoot = null!;
    private Button m_Play = null!,
        m_Replay = null!;
    private Chip m_Hint = null!;

    private StoryModeEvent m_Story = null!;
    private StoryModeChapter m_Chapter = null!;
    private StoryLevel m_Level = null!;
    private Action m_PlayActionCallback = null!;
    /// <summary>
    /// The tier whose rewards the slots show; -1 lies before the first tier, so the first open
    /// refresh builds them.
    /// </summary>
    private int m_RewardsTier = -1;
    private bool m_IsBoss,
        m_IsStarting;

    /// <summary>
    /// A won level keeps the open layout until its rewards are claimed; only then does it shrink to
    /// the small tile.
    /// </summary>
    public bool IsUnlock => m_Level.CanBePlayed || m_Level.State == ELevelState.Completed;
    public bool IsClaimed => m_Level.State == ELevelState.Claimed;

    private int Cost => m_Level.GetCost(m_Chapter.TierIndex);

    protected override void Build(Builder b) =>
        b.Size(SmallSize.X, SmallSize.Y).Panel(out m_Plate, "plate").Child(out m_Small, BuildSmall).Child(out m_Open, BuildOpen);

    private void BuildSmall(Builder b) =>
        b.Fill()
            .Image(out m_Sign, size: new(70, 70), at: new(26, 4), pin: Align.Left)
            .Label(out m_SmallName, "paper-heading", "", Align.Left, new(200, 70), new(110, 4), Align.Left)
            .Image(out m_Boss, "pictures/story/king", size: new(190, 190), at: new(6, 10), pin: Align.BottomRight)
            .Button(out m_Replay, "low", icon: "icons/chapters", size: new(104, 84), at: new(-20, 6), pin: Align.Right);

    private void BuildOpen(Builder b) =>
        b.Fill()
            .Label(out m_Name, "paper-title", "", Align.Left, new(440, 70), new(34, -14), Align.TopLeft)
            .Row(out m_RewardsRoot, _ => { }, gap: 18, align: Align.Left, size: new(450, 134), at: new(34, 38), pin: Align.BottomLeft)
            .Button(out m_Play, "action", size: new(450, 148), at: new(-34, -10), pin: Align.Right, values: x =>
                x.Contents = c =>
                    c.Row(
                        r =>
                            r.Label("heading", "StoryMode_Play")
                                .Image("icons/lantern", size: new(80, 80))
                                .Text(out m_Cost, "heading", t => t.Wrap = false),
                        gap: 8
                    )
            )
            .Image(out m_Stamp, "icons/check", size: new(190, 190), at: new(-160, 4), pin: Align.Right)
            .Chip(out m_Hint, at: new(-20, 34), pin: Align.TopRight);

    protected override void OnCreate()
    {
        m_Play.OnClick(TryToPlayLevel);
        m_Replay.OnClick(() => ShowStory(null));
    }

    public void Init(StoryModeEvent storyEvent, StoryModeChapter chapter, StoryLevel level, string levelName, bool isBoss, Action playActionCallback)
    {
        m_Story = storyEvent;
        m_Chapter = chapter;
        m_Level = level;
        m_IsBoss = isBoss;
        m_PlayActionCallback = playActionCallback;
        m_SmallName.Value = m_Name.Value = levelName;
    }

    public void Refresh()
    {
        // Reads the layout from before this refresh, so it must come ahead of the assignment to
        // m_Open.Active; a view that was already open does not pop again.
        if (IsUnlock && !m_Open.Active)
            this.PopUp();
        // StoryTrail places the views by this size, so it has to be set before the trail is
        // arranged.
        Rect.SizeDelta = IsUnlock ? OpenSize : SmallSize;
        m_Open.Active = IsUnlock;
        m_Small.Active = !IsUnlock;
        m_Plate.Style =
            IsUnlock ? "plate"
            : IsClaimed ? "plate-own"
            : m_IsBoss ? "story-boss"
            : "plate-off";
        if (IsUnlock)
            RefreshOpen();
        else
            RefreshSmall();
    }

    public void ShowStory(Action? closeCallback) => m_Frame.Open<StoryPopup>(new StoryPopupProperties(m_Level.Settings.Conversation, closeCallback));

    /// <summary>
    /// The rewards are claimed at once, before the popup shows them; the callback runs only after
    /// the popup has called back and ShowCompleted has played.
    /// </summary>
    public void ClaimRewards(Action closeCallback)
    {
        var rewards = m_StoryRewards.Claim(m_Story, m_Chapter, m_Level);
        string title = Localization.GetTranslation("StoryMode_Rewards_Title");
        m_Frame.Open<RewardsSummaryPopup>(new RewardsSummaryProperties(title, rewards, () => Run(ShowCompleted(closeCallback))));
    }

    private void RefreshSmall()
    {
        m_Sign.Sprite = Content.Sprite(IsClaimed ? "icons/check" : "icons/lock");
        m_Replay.Active = IsClaimed;
        // The king gives way to the replay button, which takes the same right edge once the level
        // is claimed.
        m_Boss.Active = m_IsBoss && !IsClaimed;
        m_SmallName.Color = Palette.Of(
            IsClaimed ? "ink"
            : m_IsBoss ? "paper"
            : "inkSoft"
        );
    }

    private void RefreshOpen()
    {
        m_Play.Active = m_Level.CanBePlayed;
        // This runs only for an unlocked level, so one that cannot be played here is won and
        // awaits its claim.
        m_Stamp.Active = !m_Level.CanBePlayed;
        m_Cost.Value = NumberAbbreviation.SimpleFormat(Cost);
        m_Cost.Color = m_Story.Resources >= Cost ? Rgba.White : Palette.Of("red");
        // The slots are rebuilt only when the tier has changed; a level that stays closed through
        // a tier change catches up when it next opens.
        if (m_RewardsTier == m_Chapter.TierIndex)
            return;
        m_RewardsTier = m_Chapter.TierIndex;
        foreach (var view in m_RewardViews)
            view.Destroy();
        m_RewardViews.Clear();
        foreach (var reward in m_StoryRewards.Of(m_Chapter, m_Level))
        {
            m_RewardViews.Add(Create(new Template<RewardSlot>(x => x.Size = 134), m_RewardsRoot));
            m_RewardViews[^1].Show(reward.RewardTypeDef!.Icon, reward.Amount);
        }
    }

    private IEnumerator<Wait> ShowCompleted(Action closeCallback)
    {
        m_Plate.Style = "plate-own";
        m_Stamp.PunchScale(new(0.4f), 0.4f, 1);
        foreach (var view in m_RewardViews)
            view.Claim();
        yield return Wait.Seconds(CompletedSeconds);
        closeCallback();
    }

    private void TryToPlayLevel()
    {
        // m_IsStarting stops a second press from starting the level again while the price is in
        // flight or after it has landed.
        if (m_IsStarting || !m_Level.CanBePlayed)
            return;
        if (m_Story.Resources >= Cost)
        {
            Run(PlayLevel(Cost));
            return;
        }
        m_Play.Deny();
        m_Hint.Text = Localization.GetTranslation("StoryMode_Hint");
        m_Hint.PopUp();
    }

    /// <summary>Whoever closes the game while the price is in the air has neither paid nor played.</summary>
    private IEnumerator<Wait> PlayLevel(int cost)
    {
        bool hasLanded = false;
        m_IsStarting = true;
        // Promised for as long as the particles fly, and set back to 0 in the finally block before
        // PlayLevel is given the real cost.
        m_Story.PromiseCost(cost);
        m_Frame.RequestUIInteractionBlock();
        try
        {
            m_Particles.EmmitParticles(ParticleType.StoryResources, cost, m_Play.Rect.Center, onAllParticlesEnd: () => hasLanded = true);
            yield return Wait.Until(() => hasLanded);
        }
        finally
        {
            m_Frame.RequestUIInteractionUnblock();
            m_Story.PromiseCost(0);
            // If the routine is disposed while it waits, hasLanded is still false and the level
            // can be tried again; after a landing the flag stays up, since the level is about to
            // start.
            m_IsStarting = hasLanded;
        }
        StartLevel(cost);
    }

    private void StartLevel(int cost)
    {
        m_Story.PlayLevel(m_Level, m_Chapter.TierIndex, cost);
        // Resources is read after PlayLevel, so the launcher gets the amount which that call
        // leaves.
        Instantiator.New<StoryLevelLauncher>().Launch(m_Level.Settings, m_Story.Resources, m_Chapter.TierIndex);
        // This is the chapter screen's UI_Close, passed down through the trail.
        m_PlayActionCallback();
    }
}
