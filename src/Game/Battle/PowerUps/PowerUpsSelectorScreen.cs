using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class PowerUpsSelectorProperties(Action<EPowerUpType> onUsed) : ScreenPropertiesBase
{
    public Action<EPowerUpType> OnUsed => onUsed;
}

/// <summary>
/// The offer before a fight. It stands above the towers, for the player must see the road to choose. A touch on the road begins the fight; the offer
/// stays a little longer, so that he can still take it, and never leaves while his finger is off the road: it may be on its way here. A bar tells how
/// long. What explains it goes at once: a bonus level's clock runs now.
/// </summary>
public sealed class PowerUpsSelectorScreen : UIScreen<PowerUpsSelectorProperties>
{
    private const float Gap = 12,
        RivalHeight = 330,
        PopSeconds = 0.3f,
        PopEvery = 0.06f,
        SecondsToRead = 6,
        LeaveSeconds = 0.3f;

    [Inject]
    private PowerUpsManager m_PowerUps = null!;

    [Inject]
    private RoundManager m_RoundManager = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    [Inject]
    private TimeScaleManager m_Time = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    private readonly List<PowerUpCard> m_Cards = [];
    private readonly RivalUI[] m_Rivals = new RivalUI[2];
    private Row m_CardsRoot = null!;

    /// <summary>A finger that is quicker than the cards must not begin the fight in their place.</summary>
    private HitArea m_BehindCards = null!;
    private FillBar m_TimeLeft = null!;
    private BattleTypeWidget m_BattleTypeWidget = null!;
    private Node m_Lesson = null!;
    private double? m_LeavesAt;
    private bool m_HoldsTime,
        m_IsLeaving;

    protected override void Build(Builder b)
    {
        Vector2 cards = new(4 * PowerUpCard.Width + 3 * Gap, PowerUpCard.Height),
            place = new(-14, -200);
        b.FillMiddle()
            .HitArea(out m_BehindCards, size: cards, at: place, pin: Align.TopRight)
            .Row(out m_CardsRoot, _ => { }, gap: Gap, size: cards, at: place, pin: Align.TopRight)
            .FillBar(out m_TimeLeft, "sun", size: new(cards.X, 24), at: place - new Vector2(0, cards.Y + 2), pin: Align.TopRight)
            .Child(out m_Lesson, c =>
                c.Size(756, 150)
                    .Pin(Align.TopRight)
                    .At(-14, -352)
                    .Panel("popup", p => p.CatchesHits = false)
                    .Label("note", "PowerUp_Lesson", size: new(700, 124), at: new(0, 4))
            )
            .Use(out m_BattleTypeWidget);
        for (int i = 0; i < m_Rivals.Length; i++)
            b.Child($"RivalPlace{i}", c =>
                c.Size(260, 400)
                    .Pin(Align.TopLeft)
                    .At(65, -205 - i * RivalHeight)
                    .Scale(0.5f)
                    .Use(out m_Rivals[i], new Template<RivalUI>(rival => rival.CardTypes = [CardType.Mob, CardType.Champion]))
            );
    }

    protected override void OnCreated()
    {
        m_TimeLeft.FullColor = m_TimeLeft.Color;
        foreach (var powerUp in m_PowerUps.PowerUps)
        {
            var card = Create(new Template<PowerUpCard>(made => made.PowerUp = powerUp), m_CardsRoot);
            card.Chosen += Close;
            m_Cards.Add(card);
        }
    }

    protected override void OnOpening()
    {
        m_IsLeaving = m_TimeLeft.Active = false;
        ShowOpponentsIfNeeded();
        m_Lesson.Active = m_PowerUps.NeedExplaining;
        m_Lesson.PopUp();
        for (int i = 0; i < m_Cards.Count; i++)
        {
            var card = m_Cards[i];
            card.Refresh();
            card.StopTweens();
            card.Scale = Vector3.Zero;
            card.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).After(i * PopEvery).OnBegin(() => Sound.Post("packCard", this));
        }
        // Four grey buttons would only hide the towers.
        m_CardsRoot.Active = m_BehindCards.Active = m_Cards.Exists(card => card.CanBeHad);
    }

    protected override void OnEnable()
    {
        GameInput.OnInputDown.Listen(WhileOn, Dismiss);
        GameInput.OnInputStay.Listen(WhileOn, LeaveWhenRead);
        m_Events.onGameSubPhaseChanged.Listen(WhileOn, MakeWay);
        MakeWay(GameSubPhase.ROUND_PLAY);
    }

    /// <summary>It stands before the fight's own screen, which keeps its home button.</summary>
    protected internal override void OnBackKey() => m_Frame.GetScreen<GameScreen>()!.OnBackKey();

    private void ShowOpponentsIfNeeded()
    {
        var round = m_RoundManager.CurrentRound!;
        var rivals = round.LevelConfig.IsPlayerVsPlayer ? round.Rivals : [];
        for (int i = 0; i < m_Rivals.Length; i++)
        {
            m_Rivals[i].Active = i < rivals.Length;
            if (i < rivals.Length)
                m_Rivals[i].RefreshUI(rivals[i] with { GameplayArmoryData = CardsInFight(rivals, i) });
        }
        m_BattleTypeWidget.Show(round, m_Pvp.CurrentAttackType);
    }

    /// <summary>The first rival's mobs and champion fight for all of them.</summary>
    private static GameplayArmoryData CardsInFight(StarRankDioramaProgressPlayerProfile[] rivals, int rival) =>
        rivals[rival].GameplayArmoryData with
        {
            MobCardData = rivals[0].GameplayArmoryData.MobCardData,
            ChampionCardData = rivals[0].GameplayArmoryData.ChampionCardData,
        };

    protected override void OnUpdate()
    {
        HoldTime(m_Frame.IsVisible<LoadingScreen>());
        if (m_LeavesAt is { } leaves)
            m_TimeLeft.Fraction = (float)(leaves - Time.Now) / SecondsToRead;
    }

    protected override void OnDisable()
    {
        m_LeavesAt = null;
        HoldTime(false);
    }

    private void Dismiss(Vector3 position)
    {
        // The fight's own screen says it from now on.
        m_BattleTypeWidget.Active = false;
        m_Lesson.Active = false;
        m_LeavesAt ??= Time.Now + SecondsToRead;
        m_TimeLeft.Active = m_CardsRoot.Active;
    }

    /// <summary>Who aims an ultimate needs the whole road, and finds the offer here again.</summary>
    private void MakeWay(GameSubPhase subPhase) => Scale = subPhase == GameSubPhase.ULTIMATE ? Vector3.Zero : Vector3.One;

    private void LeaveWhenRead(Vector3 position)
    {
        if (m_IsLeaving || Time.Now < m_LeavesAt)
            return;
        m_IsLeaving = true;
        Run(Leave());
    }

    /// <summary>Before the player's eyes, so that he doesn't look for it later.</summary>
    private IEnumerator<Wait> Leave()
    {
        m_TimeLeft.Active = false;
        foreach (var card in m_Cards)
            card.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack);
        yield return Wait.Seconds(LeaveSeconds);
        Close(null);
    }

    /// <summary>The fight waits for who watches a video.</summary>
    private void HoldTime(bool isHeld)
    {
        if (isHeld == m_HoldsTime)
            return;
        m_HoldsTime = isHeld;
        m_Time.AnimateToTimeScale(this, isHeld ? 0 : 1, 0);
    }

    private void Close(EPowerUpType? used)
    {
        if (State != ScreenState.Opened)
            return;
        UI_Close();
        if (used is { } type)
            Properties!.OnUsed(type);
    }
}
