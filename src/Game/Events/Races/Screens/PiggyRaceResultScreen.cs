/*
 * Shows the ranking with each racer's prize, either preliminary or final, and hands the player his
 * reward at the end. Refresh draws everything from the manager's race, and an unclaimed reward is
 * what makes the results final. OnUpdate watches for that moment while the screen is open. From
 * then on the screen can't be dismissed: ClaimEvent claims the reward, and AnimatePrize closes the
 * screen after the rewards have flown and the league has shown its progress.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>
/// The claim callback is invoked when the player claims, without waiting for the prize animation to
/// end. The other one waits until the screen has closed.
/// </summary>
public sealed class PiggyRaceResultScreenProperties(
    BackgroundVisibility background = BackgroundVisibility.Show,
    Action? onScreenClosed = null,
    Action? claimCallback = null
) : ScreenPropertiesBase(background)
{
    public Action? OnScreenClosed => onScreenClosed;
    public Action? ClaimCallback => claimCallback;
}

/// <summary>Who takes what: as it stands while the race runs, and for good when it is over. Then the only way out is with the prize.</summary>
public class PiggyRaceResultScreen : UIScreen<PiggyRaceResultScreenProperties>
{
    private const float TimeBetweenStarsAndCoins = 0.5f,
        TimeAfterCoins = 2;

    [Inject]
    private PiggyRaceManager m_Manager = null!;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;
    private FeaturePage m_Page = null!;
    private InfiniteScrollContent<PiggyRaceResultElement> m_Ranking = null!;
    /// <summary>
    /// Stays null in a space race, which has no bowl.
    /// </summary>
    private PiggyRaceBowl? m_Bowl;
    private RacePotPlate m_Pot = null!;
    private RankMedal m_Place = null!;
    private Text m_Verdict = null!;
    private IconAmount m_PrizeCoins = null!,
        m_PrizeStars = null!;
    private Button m_Claim = null!;
    private Particles m_Confetti = null!;
    /// <summary>
    /// Set by Refresh alone. It stays true after the claim, so the screen can't be dismissed during
    /// the prize animation either.
    /// </summary>
    private bool m_IsFinal;

    public override bool MayBeDismissed => !m_IsFinal;

    protected virtual RaceTheme Theme => RaceTheme.Bricks;
    protected virtual ITemplate<PiggyRaceResultElement> Row => new Template<PiggyRaceResultElement>();

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, this, Theme.Look, "Race_Results", BuildBody, headHeight: 620, head: BuildHead)
            .Child("Cheer", c => c.Size(0, 0).At(0, 620).Particles(out m_Confetti, "fx/canvas-confetti", p => p.Emits = false))
            .Use<RewardCounters>();

    protected override void OnCreated()
    {
        // The theme's hero takes the place of the bowl. BuildHead must have run by now, since it
        // decides whether there is one.
        m_Page.Hero.Active = m_Bowl is null;
        m_Claim.OnClick(ClaimEvent);
    }

    protected override void OnOpening()
    {
        Refresh();
        Sound.Post("raceOpen", this);
    }

    protected override void OnUpdate()
    {
        // Refresh sets m_IsFinal, so this fires once, when the race ends under an open screen.
        // Until then the ranking stays as it was at the opening.
        if (!m_IsFinal && m_Manager.ExistNonClaimedReward)
            Refresh();
    }

    protected override void OnClosing() => Sound.Post("raceClose", this);

    protected override void OnClosed() => Properties?.OnScreenClosed?.Invoke();

    private void BuildHead(Builder b)
    {
        if (!Theme.IsSpace)
        {
            b.Piece(out m_Bowl, at: new(0, 26), pin: Align.Bottom);
            m_Bowl.Scale = new(0.76f);
        }
        b.Piece(out m_Pot, at: new(0, -62), pin: Align.Bottom).Piece(out PiggyRaceOfflineIndicator offline, at: new(40, -220), pin: Align.TopLeft);
    }

    private void BuildBody(Builder b) =>
        b.Child("BelowPot", c => c.Size(0, 30))
            .List(out m_Ranking, x => x.SlotPrefab = Row)
            .Child("Prize", c =>
                c.Strip(Align.Top, 170)
                    .Panel("plate-gold")
                    .RankMedal(out m_Place, 140, at: new(24, 4), pin: Align.Left)
                    .Label(out m_Verdict, "strong", "", size: new(780, 48), at: new(70, 48))
                    .Row(
                        r => r.IconAmount(out m_PrizeCoins, "icons/coin", textSize: 56).IconAmount(out m_PrizeStars, "icons/star", textSize: 56),
                        gap: 50,
                        size: new(780, 84),
                        at: new(70, -18)
                    )
            )
            .ActionButton(out m_Claim, "Kit_Claim");

    private void Refresh()
    {
        var race = m_Manager.Race;
        m_IsFinal = m_Manager.ExistNonClaimedReward;
        // The claim button and the close button swap places: exactly one of them is offered at a
        // time.
        m_Claim.Parent!.Active = m_IsFinal;
        m_Page.CloseButton.Active = !m_IsFinal;
        m_Page.Timer.Say(Localization.GetTranslation(m_IsFinal ? "PiggyRaceWidgetFinished" : "Race_Preliminary"));
        m_Pot.Show(race.CurrentPot);
        m_Bowl?.Fill(race.CurrentPot.Coins, m_Manager.ExpectedPrize);
        m_Place.Show(race.PlayerPosition);
        m_PrizeCoins.Value = race.PlayerReward.Coins;
        m_PrizeStars.Value = race.PlayerReward.Stars;
        // A player who qualifies reads about the stars for his place. Otherwise the text names the
        // distance he had to reach for a prize.
        m_Verdict.Value = race.PlayerQualifies
            ? Localization.GetFormattedTranslation("Race_YourPrize", m_Manager.Settings.GetStarsForPosition(race.PlayerPosition))
            : Localization.GetFormattedTranslation("SpaceRace_TooNear", PiggyRaceInfoScreen.PrizeDistance(m_Manager.Settings));
        var results = race.CalculateRaceResult();
        // The rows read from this one list whenever they are filled, so scrolling doesn't
        // calculate the results again.
        m_Ranking.Init(results.Count, (row, i) => row.Init(results[i]));
        m_Ranking.FocusTo(results.FindIndex(result => result.Participant.IsPlayer), EFocusType.Center);
        // Confetti needs all three: a final result, a player who qualifies, and a place that has a
        // medal's metal. A good place in a preliminary ranking stays quiet.
        if (m_IsFinal && race.PlayerQualifies && RankMedal.MetalOf(race.PlayerPosition) is not null)
            Cheer();
    }

    private void Cheer()
    {
        m_Confetti.Emit(90);
        Sound.Post("racePodium", this);
    }

    private void ClaimEvent()
    {
        // Switched off first, so a second press can't claim again while the animation runs.
        m_Claim.Interactable = false;
        // Read before the claim, so the animation has its amounts whatever the claim does to the
        // race.
        var prize = m_Manager.Race.PlayerReward;
        m_Manager.ClaimRaceRewards();
        Run(AnimatePrize(prize));
        Properties?.ClaimCallback?.Invoke();
    }

    /// <summary>
    /// Stars fly first, then coins, each from its own picture in the prize plate. An amount of 0 is
    /// skipped along with its wait, so an empty prize goes straight on to the league.
    /// </summary>
    private IEnumerator<Wait> AnimatePrize(RacePot prize)
    {
        if (prize.Stars > 0)
        {
            m_Emitter.EmitParticles(Content.Get<RewardTypeDefinition>("rewards/stars")!, prize.Stars, m_PrizeStars.Picture.Position);
            yield return Wait.Seconds(TimeBetweenStarsAndCoins);
        }
        if (prize.Coins > 0)
        {
            m_Emitter.EmitParticles(Content.Get<RewardTypeDefinition>("rewards/coins")!, prize.Coins, m_PrizeCoins.Picture.Position);
            // Coins alone are given 2 seconds. After stars it is 0.5 + 2 = 2.5, as the stars are
            // still under way.
            yield return Wait.Seconds(prize.Stars > 0 ? TimeBetweenStarsAndCoins + TimeAfterCoins : TimeAfterCoins);
        }
        // The league's progress has to finish before the screen closes.
        yield return Wait.For(m_League.TryShowProgress());
        UI_Close();
    }
}

/// <summary>
/// The theme leaves out the bowl, and the row type adds the distance to each racer.
/// </summary>
public sealed class SpaceRaceResultScreen : PiggyRaceResultScreen
{
    protected override RaceTheme Theme => RaceTheme.Space;
    protected override ITemplate<PiggyRaceResultElement> Row => new Template<SpaceRaceResultElement>();
}
