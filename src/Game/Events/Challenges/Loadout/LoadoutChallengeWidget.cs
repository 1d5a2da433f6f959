/*
 * Shows the running challenge on the home screen and passes the player's clicks to the manager.
 * The face follows the decks: with the prescribed cards equipped it shows progress, otherwise the
 * cards to equip, except that a claimable mission brings up the progress face with its claim
 * button. New progress waits until SetProgressIfPossible moves the bar, clears the manager's flag
 * and checks for completion. After a claim the manager already holds the next challenge, and the
 * widget fills itself again once the old one has been dismissed.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The loadout challenge above the play button. One face shows the cards and equips them; the other shows how far the mission has come.</summary>
public sealed class LoadoutChallengeWidget : Component
{
    public const string LoadoutChallengeTitleCounterKey = "LoadoutChallenge_Title_Counter";

    private const float FillSeconds = 0.75f,
        PresentationHeight = 150;

    [Inject]
    private LoadoutChallengeManager m_Manager = null!;

    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Node m_Presentation = null!;
    private HomeBanner m_Progress = null!;
    private Row m_Cards = null!;
    private Chip m_Title = null!;
    private Text m_Mission = null!,
        m_StarsInProgress = null!;
    private IconAmount m_Stars = null!;
    private Button m_Plate = null!,
        m_Equip = null!,
        m_Info = null!,
        m_Collect = null!;
    /// <summary>
    /// The amount on the bar, which may lag behind the mission until the bar is next drawn.
    /// </summary>
    private int m_ShownAmount;

    public bool HasProgressToShow => m_Manager.ChallengeProgressChangedOrCompleted;

    /// <summary>
    /// The active face is itself the state, so ShowFace is the place to change it.
    /// </summary>
    private bool IsInProgress => m_Progress.Active;

    protected override void Build(Builder b) =>
        b.Size(HomeBanner.FooterSize.X, PresentationHeight)
            .Child(out m_Presentation, c => c.Size(HomeBanner.FooterSize.X, PresentationHeight).PressablePlate(out m_Plate, BuildPresentation))
            .Child("Banner", c =>
                c.Size(HomeBanner.FooterSize.X, HomeBanner.FooterSize.Y)
                    .With(out m_Progress, x => x.Icon = "icons/cards")
                    .Text(out m_StarsInProgress, "challenge-prize", size: new(124, 40), at: new(-4, 6), pin: Align.BottomRight)
                    .Button(out m_Collect, "small-confirm", Localization.GetTranslation("Kit_Claim"), size: new(390, 90), at: new(10, 2))
            )
            .Clip("Present", 0.4f, k => k.ScaleTo(1, Ease.OutBack, from: 0.6f))
            .Clip("Dismiss", 0.5f, k => k.ScaleTo(0, Ease.InBack, from: 1, at: 0.2f, seconds: 0.3f));

    private void BuildPresentation(Builder b) =>
        b.Column(
                c =>
                    c.Line(40, r => r.Label(out m_Mission, "loadout-mission", "").IconAmount(out m_Stars, "icons/star", textSize: 30), gap: 8)
                        .Line(
                            72,
                            r =>
                                r.Row(out m_Cards, cards => cards.Flex(), gap: 8, align: Align.Left)
                                    .Button(out m_Equip, "low-confirm", Localization.GetTranslation("Card_EquipButton"), size: new(220, 70)),
                            gap: 8
                        ),
                gap: 4,
                pad: new Edges(22, 16, 40, 16)
            )
            .Piece(out m_Title, DescribeTitle, at: new(24, 30), pin: Align.TopLeft)
            .Button(out m_Info, "square", "i", size: new(68, 68), at: new(30, 30), pin: Align.TopRight);

    private static void DescribeTitle(Chip title)
    {
        title.Height = 44;
        title.TextStyle = "caption";
    }

    protected override void OnCreate()
    {
        m_Mission.Rect.Flexible = new(1, 0);
        m_Progress.SetPrize("icons/star");
        m_Plate.EnableWith(m_Manager.EquipRequiredCards);
        m_Equip.OnClick(m_Manager.EquipRequiredCards);
        m_Info.OnClick(OpenInfo);
        m_Collect.OnClick(Claim);
        m_Progress.Clicked += OnProgressClicked;
        m_Manager.OnRequiredCardsEquipped.Listen(this, OnRequiredCardsEquipped);
        m_Manager.OnRewardAvailable.Listen(this, OnRewardAvailable);
        m_Armory.OnCardSelected.Listen(this, OnCardSelected);
        SetUpChallenge();
    }

    protected override void OnEnable()
    {
        // With a change still to show on the progress face, the check below is left to
        // SetProgressIfPossible, so the claim button comes after the bar has moved.
        ShowFace(m_Manager.HasRequiredCards);
        // A mission that was completed before the game was closed has no progress left to show.
        if (!HasProgressToShow || !IsInProgress)
            m_Manager.CheckChallengeCompletion();
    }

    public IEnumerator<Wait> SetProgressIfPossible()
    {
        // On the other face it leaves with the flag still up, so the progress can be shown later.
        if (!IsInProgress || m_Manager.ChallengeMission is not { } mission)
            yield break;
        // From 3 shown to 5 reached, the bar moves for 0.75 seconds; with equal amounts there is
        // no sound and no wait.
        if (m_ShownAmount != mission.CurrentAmount)
        {
            Sound.Post("notch", this);
            ShowProgress(mission, FillSeconds);
            yield return Wait.Seconds(FillSeconds);
        }
        // The reset comes first, because the check raises the flag again for a claimable mission.
        m_Manager.ResetProgressFlag();
        m_Manager.CheckChallengeCompletion();
    }

    private void SetUpChallenge()
    {
        var mission = m_Manager.ChallengeMission!;
        LoadoutCard.ShowAll(m_Cards, m_Manager.ChallengeCardsList, side: 72);
        m_Title.Text = Localization.GetFormattedTranslation(LoadoutChallengeTitleCounterKey, m_Manager.ChallengeCount + 1);
        m_Mission.Value = m_Progress.Title.Value = mission.Description;
        m_Stars.Value = mission.Reward.Amount;
        m_StarsInProgress.Value = IconAmount.Format(mission.Reward.Amount);
        m_Progress.Picture.Sprite = mission.MissionIcon;
        ShowProgress(mission, 0);
        // Clears the claim button that the former challenge may have left.
        ShowClaim(false);
    }

    private void ShowProgress(MissionBase mission, float seconds)
    {
        m_ShownAmount = mission.CurrentAmount;
        m_Progress.Bar.Show(m_ShownAmount, mission.TargetAmount, seconds);
    }

    private void ShowFace(bool isInProgress)
    {
        m_Progress.Active = isInProgress;
        m_Presentation.Active = !isInProgress;
        // The width stays the same; the height becomes 150 for the face with the cards.
        Rect.Size = isInProgress ? HomeBanner.FooterSize : HomeBanner.FooterSize with { Y = PresentationHeight };
        Anim.Play("Present");
    }

    private void ShowClaim(bool isClaimable)
    {
        m_Progress.Ready = isClaimable;
        m_Collect.Active = isClaimable;
        m_Progress.Timer.CountDown(() => m_Manager.RemainingTime);
        m_Progress.Timer.Active = !isClaimable;
        m_Progress.Title.Active = m_Progress.Bar.Active = !isClaimable;
    }

    private void OnRequiredCardsEquipped()
    {
        // Keeps the Present clip from playing again when the face is already up.
        if (!IsInProgress)
            ShowFace(isInProgress: true);
    }

    /// <summary>With another card in a deck the mission stands still: the player shall see that before he fights.</summary>
    private void OnCardSelected(CardData card)
    {
        // A completed mission keeps its face, so the claim button stays within reach whatever the
        // decks hold.
        if (IsInProgress && !m_Manager.HasRequiredCards && m_Manager.ChallengeMission is { IsComplete: false })
            ShowFace(isInProgress: false);
    }

    private void OnRewardAvailable()
    {
        // Turns the face even if the cards are no longer equipped. The bar is then set without
        // moving, since ShowClaim hides it.
        OnRequiredCardsEquipped();
        ShowProgress(m_Manager.ChallengeMission!, 0);
        ShowClaim(true);
    }

    private void OnProgressClicked()
    {
        // While the claim button shows, a click on the banner claims as well.
        if (m_Collect.Active)
            Claim();
        else
            OpenInfo();
    }

    private void OpenInfo() => m_Frame.Open<LoadoutChallengeInfoScreen>();

    private void Claim()
    {
        // Null means that there was nothing to claim, as when the event has ended; the widget then
        // stays as it is.
        if (m_Manager.ClaimChallenge() is not { } stars)
            return;
        Sound.Post("star", this);
        m_RewardsEmitter.EmitParticles(stars, m_StarsInProgress.Rect.Center);
        Run(PresentNextChallenge());
    }

    private IEnumerator<Wait> PresentNextChallenge()
    {
        // The manager has moved on already, so the content is replaced even if the run is cut
        // short during the clip; a destroyed widget is left alone.
        try
        {
            yield return Anim.Play("Dismiss");
        }
        finally
        {
            if (Alive)
                SetUpChallenge();
        }
        // Present scales the widget back up from the zero that Dismiss left.
        ShowFace(m_Manager.HasRequiredCards);
    }
}
