/*
 * Offers the power-ups before a fight, with the rivals on the other side. The cards are created
 * once, then refreshed and popped in at each opening. A card's choice, a failed video and a touch
 * all end in Close, which passes a used type on to the OnUsed callback from the properties. The
 * card has already applied the power-up through PowerUpsManager by then, so the callback only
 * shows it.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class PowerUpsSelectorProperties(Action<EPowerUpType> onUsed) : ScreenPropertiesBase
{
    public Action<EPowerUpType> OnUsed => onUsed;
}

/// <summary>The offer before a fight. It stands beside the road, which the player must see to choose. The touch that begins the fight declines it.</summary>
public sealed class PowerUpsSelectorScreen : UIScreen<PowerUpsSelectorProperties>
{
    private const float Gap = 24,
        RivalHeight = 330,
        PopSeconds = 0.3f,
        PopEvery = 0.06f;

    [Inject]
    private PowerUpsManager m_PowerUps = null!;

    [Inject]
    private RoundManager m_RoundManager = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private readonly List<PowerUpCard> m_Cards = [];
    private readonly RivalUI[] m_Rivals = new RivalUI[2];
    private Column m_CardsRoot = null!;
    private BattleTypeWidget m_BattleTypeWidget = null!;

    protected override void Build(Builder b)
    {
        // Room for four cards and the three gaps between them: 4 * 136 + 3 * 24 = 616 high. The
        // hit area and the column share this size and place, so they must change together.
        Vector2 cards = new(PowerUpCard.Width, 4 * PowerUpCard.Height + 3 * Gap),
            place = new(-30, -190);
        // A finger that is quicker than the cards must not begin the fight in their place.
        b.FillMiddle()
            .HitArea(out _, size: cards, at: place, pin: Align.TopRight)
            .Column(out m_CardsRoot, _ => { }, gap: Gap, size: cards, at: place, pin: Align.TopRight)
            .Use(out m_BattleTypeWidget);
        for (int i = 0; i < m_Rivals.Length; i++)
            b.Child($"RivalPlace{i}", c =>
                c.Size(260, 400)
                    .Pin(Align.TopLeft)
                    .At(65, -205 - i * RivalHeight)
                    .Scale(0.5f)
                    .Use(
                        out m_Rivals[i],
                        new Template<RivalUI>(rival => (rival.LevelSize, rival.CardTypes) = (62, [CardType.Mob, CardType.Champion]))
                    )
            );
    }

    protected override void OnCreated()
    {
        // Cards follow the order of the settings, which is also the order in which they pop in.
        foreach (var powerUp in m_PowerUps.PowerUps)
        {
            var card = Create(new Template<PowerUpCard>(made => made.PowerUp = powerUp), m_CardsRoot);
            card.Chosen += Close;
            m_Cards.Add(card);
        }
    }

    protected override void OnOpening()
    {
        ShowOpponentsIfNeeded();
        for (int i = 0; i < m_Cards.Count; i++)
        {
            var card = m_Cards[i];
            card.Refresh();
            // A pop still running from an earlier opening would work against the zero scale set
            // next.
            card.StopTweens();
            card.Scale = Vector3.Zero;
            // Each card starts 0.06 s after the one before: the fourth begins at 0.18 s and is
            // done at 0.48 s.
            card.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).After(i * PopEvery).OnBegin(() => Sound.Post("packCard", this));
        }
    }

    /// <summary>
    /// A touch declines the offer: null closes the screen and no use is reported.
    /// </summary>
    protected override void OnEnable() => GameInput.OnInputDown.Listen(WhileOn, _ => Close(null));

    /// <summary>It stands before the fight's own screen, which keeps its home button.</summary>
    protected internal override void OnBackKey() => m_Frame.GetScreen<GameScreen>()!.OnBackKey();

    private void ShowOpponentsIfNeeded()
    {
        var round = m_RoundManager.CurrentRound!;
        // Outside player versus player the list is empty, which hides both rival places.
        var rivals = round.LevelConfig.IsPlayerVsPlayer ? round.Rivals : [];
        for (int i = 0; i < m_Rivals.Length; i++)
        {
            m_Rivals[i].Active = i < rivals.Length;
            // The cards are swapped in a copy made by "with", so the round's own entry keeps its
            // data.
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

    private void Close(EPowerUpType? used)
    {
        // Several ways lead here, and a video may end late. Only a call in the Opened state
        // counts, so a choice is not reported again once the screen is closing.
        if (State != ScreenState.Opened)
            return;
        UI_Close();
        if (used is { } type)
            Properties!.OnUsed(type);
    }
}
