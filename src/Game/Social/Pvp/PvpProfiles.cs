/*
 * Builds the player data that PvpSync sends to the server, and turns another player's data into a
 * rival profile for the game. OwnData is put together anew at each read from the current progress,
 * cards and shields. ToRival goes the other way, fills in whatever the server left out, and passes
 * each card through ToCard, which ties its level to the player's own.
 */
using BackendHttp;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>Translates between the game and the server: the player as others shall meet him, and others as the player meets them.</summary>
public sealed class PvpProfiles(
    ArmoryManager armory,
    ArmoryCardsConfig cards,
    MetaProgress progress,
    PlayerDiorama diorama,
    DioramaFactory dioramas,
    CityData city,
    CitySettings citySettings,
    PlayerShields shields,
    EmojiConfigs emojis,
    TruePvpConfig config
)
{
    public TbxPvpPlayerData OwnData =>
        new()
        {
            DioramaProgress = OwnDiorama,
            BaseBuilderProgress = progress.IsInCityMeta ? OwnCity : new(),
            TroopData = OwnTroops,
            Shields = Math.Max(shields.SavedShieldsCount, 0),
            MaxAvailableEmoji = emojis.GetMaxId(),
        };

    public TbxPvpTroopData OwnTroops =>
        new()
        {
            Cannon = OwnUnit(CardType.Cannon),
            Mob = OwnUnit(CardType.Mob),
            Champion = OwnUnit(CardType.Champion),
        };

    /// <summary>At the moment of its completion a diorama counts as the start of the next.</summary>
    private TbxPvpDioramaProgress OwnDiorama =>
        !progress.IsInCityMeta && diorama.IsCompleted
            ? new() { Index = progress.ProgressIndex + 1 }
            : new()
            {
                Index = progress.HighestProgressIndex,
                SegmentIndex = progress.ProgressSegmentIndex,
                SegmentSpentResources = progress.ProgressSegmentSpentResources,
                Damaged = progress.IsDamaged,
            };

    /// <summary>
    /// Sent only in the city meta; otherwise OwnData puts an empty record in its place.
    /// </summary>
    private TbxPvpBaseBuilderProgress OwnCity =>
        new()
        {
            Buildings = city.Buildings.ConvertAll(x => new TbxPvpBaseBuilderBuilding { Id = (int)x.Id, Level = x.Level }),
            NumBricks = city.Resources,
            MaxBricks = CityDioramaData.FromCityData(city, citySettings, shields.SavedShieldsCount).MaxBricks,
        };

    /// <summary>
    /// With the cheat on, everyone has one shield or none, whatever the server says. Otherwise
    /// missing data counts as no shields.
    /// </summary>
    public int ShieldsOf(TbxPlayerData player) => shields.CheatStatus ? (shields.EnemiesShieldStatus ? 1 : 0) : player.PvpPlayerData?.Shields ?? 0;

    public StarRankDioramaProgressPlayerProfile ToRival(TbxPlayerData player)
    {
        // Missing parts become empty records, so a player who has no such data yet still gives a
        // whole profile.
        var data = player.PvpPlayerData ?? new();
        var built = data.DioramaProgress ?? new();
        // Taken once through ShieldsOf, so that the diorama and the city agree, under the cheat
        // too.
        int shieldsCount = ShieldsOf(player);
        return new(
            UserProfile.CreateFromPlayerData(player.PlayerData ?? new(), false),
            player.ChampionsLeagueData?.LeagueId ?? 0,
            new(
                dioramas.CreateDiorama(built.Index, built.SegmentIndex, built.SegmentSpentResources, built.Damaged, shieldsCount),
                CityDioramaData.FromPvpData(data.BaseBuilderProgress, shieldsCount)
            ),
            new(
                ToCard(CardType.Mob, data.TroopData?.Mob),
                ToCard(CardType.Cannon, data.TroopData?.Cannon),
                ToCard(CardType.Champion, data.TroopData?.Champion),
                null
            )
        );
    }

    /// <summary>Never much stronger or weaker than the player's own card of that type.</summary>
    private CardData ToCard(CardType type, TbxPvpUnit? unit)
    {
        int own = armory.GetSelectedCard(type)?.Level ?? 1,
            range = config.MaxCardLevelDifferenceRange;
        // With an own level of 10 and a range of 3, a rival's 20 becomes 13 and his 2 becomes 7; a
        // missing unit gets 10. The outer Max matters for low levels: with an own level of 2, a
        // rival's 0 passes the clamp of -1 to 5 and is raised to 1. The range must not be
        // negative, or Math.Clamp throws.
        int level = Math.Max(Math.Clamp(unit?.Level ?? own, own - range, own + range), 1);
        // An unknown or missing id falls back to the first card of the type, so each type needs at
        // least one card in the config.
        var card = new CardData(
            cards.Of(type).FirstOrDefault(x => x.Id == unit?.Id) ?? cards.Of(type)[0],
            new(level, isUnlocked: true, remainingCoinsToLevelUp: 1, tier: 0, rvsUsedToLevelUp: 0, blueprints: 0, CardState.ECardState.None),
            armory.CardsTierProgressionProfile
        );
        card.UpdateTier();
        return card;
    }

    /// <summary>
    /// The two maxima are taken apart and may come from different cards: with id 3 at level 9 and
    /// id 7 at level 2 they are 7 and 9. The appended 0 keeps Max from throwing when no card is
    /// unlocked.
    /// </summary>
    private TbxPvpUnit OwnUnit(CardType type)
    {
        var selected = armory.GetSelectedCard(type);
        var unlocked = armory.GetUnlockedCards(type);
        return new()
        {
            Id = selected?.Id ?? 0,
            Level = selected?.Level ?? 0,
            OverallMaxUnlockedId = unlocked.Select(x => x.Id).Append(0).Max(),
            OverallMaxAvailableLevel = unlocked.Select(x => x.Level).Append(0).Max(),
        };
    }
}
