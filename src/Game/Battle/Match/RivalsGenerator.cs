/*
 * Builds an opponent from random draws around the player's own standing: profile, league, base and
 * cards. GetRandomDioramaProgressRival settles the shield first, because a shielded base is never
 * a damaged one, then the base, and last the cards, which must be unlocked at that base's segment.
 * Card levels start from the player's selected card of the same type and are shifted by difficulty
 * or by chance. MatchMaker uses it for made-up rivals and for the card levels of server opponents
 * that aren't real players.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>Makes up rivals that could be real: a name, a base near the player's own, and cards that such a player would have.</summary>
public sealed class RivalsGenerator(
    RivalNames names,
    ArmoryCardsConfig cards,
    IArmory armory,
    IPlayerStanding standing,
    IPlayerShields shields,
    IAvatars avatars,
    IDioramaConfigProvider dioramas,
    DioramaFactory dioramaFactory,
    FlowDifficulty difficulty,
    PvpUpdateManager odds,
    IRemoteConfig remote
)
{
    private const string CanRivalsHaveShieldsKey = "CanRivalsHaveShields";
    /// <summary>
    /// Limits on one draw, tested from the rarest up, so silver gets only what lies between them:
    /// 0.002 is gold, 0.006 silver, 0.5 normal.
    /// </summary>
    private const float GoldChance = 0.003f,
        SilverChance = 0.01f;
    private const int SegmentsOfADiorama = 5;

    /// <summary>Only a profile. A generic one has a picture that suits anybody.</summary>
    public UserProfile GetRandomRival(bool generic)
    {
        string name = names.Random();
        string id = Guid.NewGuid().ToString();
        float luck = Rng.Float();
        var type =
            luck <= GoldChance ? UserType.Gold
            : luck <= SilverChance ? UserType.Silver
            : UserType.Normal;
        return new(id, name, type, isPlayer: false, avatars.GetRandomAvatarId(generic), "", avatars.GetRandomCountryCode(), default);
    }

    public StarRankDioramaProgressPlayerProfile GetRandomDioramaProgressRival(GameMode gameMode)
    {
        var profile = GetRandomRival(generic: false);
        var diorama = GenerateDiorama(GenerateShield());
        // The upper end of Rng.Int is left out, so the league is one lower, the same or one
        // higher. The inner Max keeps the clamp's range valid when there are no leagues.
        int league = Math.Clamp(standing.LeagueId + Rng.Int(-1, 2), 0, Math.Max(standing.LeaguesCount - 1, 0));
        return new(profile, league, new(diorama), GenerateGameplayArmoryData(diorama, gameMode));
    }

    /// <summary>
    /// Doesn't look at whether level labelling is on; MatchMaker checks that before it calls.
    /// </summary>
    public int GetServerOpponentCardLevelByOpponentDifficulty(CardData opponentCard) =>
        GetCardLevelByOpponentDifficulty(LevelOfSelected(opponentCard.CardType), opponentCard.Config);

    // The base

    /// <summary>Nobody meets a shield before he has had all of his own once.</summary>
    private bool GenerateShield()
    {
        if (Prefs.Int(CanRivalsHaveShieldsKey) == 0)
        {
            // Looked at only while a rival is being made. Once the mark is stored, the player's
            // own shields no longer matter and chance alone decides.
            if (shields.SavedShieldsCount != shields.MaxShieldsCount)
                return false;
            Prefs.Set(CanRivalsHaveShieldsKey, 1);
        }
        return Rng.Float() <= odds.RivalShieldedChance;
    }

    /// <summary>One brick short of a segment's end, or a quarter gone where somebody has just attacked.</summary>
    private Diorama GenerateDiorama(bool hasShield)
    {
        int index = standing.BaseProgressIndex;
        // Up to the configured index the rival has the player's own base. With 3, a player at base
        // 3 meets base 3, and one at base 4 gets a varied one. The default of -1 varies it from
        // base 0 on.
        if (remote.Get<RivalsGeneratorConfig>().UseFixedDioramaIndexUntilDioramaValue < index)
            index = CalculateDioramaIndex(index);
        var configuration = dioramas.GetDioramaConfiguration(index);
        // Skips the first segment where there are others: five segments give 1 to 4, a single one
        // gives 0.
        int segment = Rng.Int(Math.Min(1, configuration.SegmentsCount - 1), configuration.SegmentsCount);
        int spent = configuration.GetSegmentResources(segment) - 1;
        bool isDamaged = !hasShield && Rng.Float() <= odds.RivalDamagedChance;
        // A segment of 401 bricks has 400 spent when whole and 300 when damaged.
        if (isDamaged)
            spent = Num.Round(0.75f * spent);
        return dioramaFactory.CreateDiorama(index, segment, spent, isDamaged, hasShield ? 1 : 0);
    }

    private int CalculateDioramaIndex(int player)
    {
        int variation = odds.RivalDioramaIndexVariation,
            count = dioramas.DioramasCount;
        // Player at 10, variation 2 and 50 bases: 8 to 11. Both ends are held to the bases that
        // exist, so a player at 60 gets 49, the last one.
        return Rng.Int(Math.Min(count - 1, Math.Max(0, player - variation)), Math.Min(player + variation, count));
    }

    // The cards

    private GameplayArmoryData GenerateGameplayArmoryData(DioramaBase diorama, GameMode gameMode)
    {
        // Counts segments through all bases, five to each: base 3, segment 2 is 17. The unlock
        // conditions are asked with this number.
        int segment = diorama.DioramaIndex * SegmentsOfADiorama + diorama.DioramaSegmentIndex;
        return new(
            GenerateCardData(segment, CardType.Mob, gameMode),
            GenerateCardData(segment, CardType.Cannon, gameMode),
            GenerateCardData(segment, CardType.Champion, gameMode),
            null
        );
    }

    private CardData? GenerateCardData(int segment, CardType cardType, GameMode gameMode)
    {
        // A card that the armory doesn't know passes; only one that it marks as hidden is left
        // out.
        var possible = cards
            .Of(cardType)
            .Where(card => card.UnlockCondition.WouldBeUnlockedAtDiorama(segment) && armory.GetCard(card.Id) is not { IsHidden: true })
            .ToArray();
        if (possible.Length == 0)
        {
            Log.Error($"No {cardType} card is unlocked at segment {segment} of the base");
            return null;
        }
        var picked = Rng.Pick(possible);
        int level = GetRivalCardLevel(LevelOfSelected(cardType), picked, gameMode);
        var card = new CardData(
            picked,
            new(level, isUnlocked: true, remainingCoinsToLevelUp: 1, tier: 0, rvsUsedToLevelUp: 0, blueprints: 0, CardState.ECardState.None),
            armory.CardsTierProgressionProfile
        );
        // The card is made with tier 0, so its tier has to be brought up to date after the level
        // is set.
        card.UpdateTier();
        return card;
    }

    /// <summary>
    /// A castle raid copies the player's level without a draw. Without labelling, a player's 5
    /// gives 3 to 7, cut to 3 to 6 if the card ends at 6.
    /// </summary>
    private int GetRivalCardLevel(int playerCardLevel, CardConfig card, GameMode gameMode) =>
        gameMode == GameMode.CastleRaid ? playerCardLevel
        : difficulty.IsLevelLabelingEnabled ? GetCardLevelByOpponentDifficulty(playerCardLevel, card)
        : DrawLevel(playerCardLevel - 2, playerCardLevel + 2, card);

    private int GetCardLevelByOpponentDifficulty(int playerCardLevel, CardConfig card)
    {
        var (min, max) = difficulty.GetOpponentCardLevelOffsets();
        return DrawLevel(playerCardLevel + min, playerCardLevel + max, card);
    }

    /// <summary>Never above what the card can reach, however strong the player's own is.</summary>
    private static int DrawLevel(int lowest, int highest, CardConfig card)
    {
        int top = card.CardProgressionConfig.MaxLevel;
        // Both ends are clamped, so a range wholly above the card's top becomes that top.
        return Rng.IntTo(Math.Clamp(lowest, 1, top), Math.Clamp(highest, 1, top));
    }

    private int LevelOfSelected(CardType type) => armory.GetSelectedCard(type)?.Level ?? 1;
}
