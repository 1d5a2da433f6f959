/*
 * Checks how opponents are made up for a battle or a race: how near their base, league and card
 * levels lie to the player's, when they carry shields and how many a mode gets. The constructor
 * builds a small set of cards and bases and joins it into one RivalsGenerator, which the
 * MatchMaker shares. The tests then change m_Player, which the generator was given both as
 * standing and as shields, and draw many rivals so that the whole spread shows. xUnit makes a new
 * instance per test, so nothing a generator remembers passes to the next test.
 */
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Tests;

public sealed class RivalsTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom before the constructor body, so the run with its
    /// fixed seed is in place before the rest is built. The seed also keeps the sets of drawn
    /// values below repeatable.
    /// </summary>
    private readonly Headless m_Run = Headless.Start(seed: 5);
    private readonly CardTierProgressionProfile m_Tiers = new() { CardTierConfigs = [new(), new() { FirstLevel = 4 }] };
    private readonly ArmoryCardsConfig m_Cards = new();
    private readonly Player m_Player = new() { LeaguesCount = 3 };
    private readonly MatchMaker m_MatchMaker;
    private readonly RivalsGenerator m_Generator;

    public RivalsTests()
    {
        foreach (
            var (list, type) in new[] { (m_Cards.Cannons, CardType.Cannon), (m_Cards.Mobs, CardType.Mob), (m_Cards.Champions, CardType.Champion) }
        )
        {
            for (int i = 0; i < 2; i++)
            {
                // The id takes its tens from the card type and its last digit from the place in
                // the list. Unlock level 5 matches the five segments that one base has below.
                var card = new CardConfig { Id = (int)type * 10 + i, CardType = type };
                // The second card of each kind comes with the second base.
                card.InitConfig([1, 1, 1, 1, 1], [1], unlockLevel: i * 5, blueprints: 0);
                list.Add(card);
            }
        }
        var configuration = new DioramaProgressionConfiguration(
            [.. Enumerable.Range(0, 20).Select(_ => new DioramaConfiguration([101, 101, 101, 101, 101], false))],
            new([500], true)
        );
        var provider = new DioramaConfigProvider(configuration);
        var difficulty = new FlowDifficulty(new FakeConfig());
        m_Generator = new(
            new(),
            m_Cards,
            new StarterCards(m_Cards, m_Tiers),
            m_Player,
            m_Player,
            new AvatarSpriteService(),
            provider,
            new(provider),
            difficulty,
            new(new FakeConfig()),
            new FakeConfig()
        );
        m_MatchMaker = new(m_Generator, difficulty);
    }

    public void Dispose() => m_Run.Dispose();

    [Fact]
    public void Rivals_are_near_the_player()
    {
        m_Player.BaseProgressIndex = 18;
        var rivals = Enumerable.Range(0, 200).Select(_ => m_Generator.GetRandomDioramaProgressRival(GameMode.Normal)).ToArray();
        // Bases run from five behind the player to one ahead: 18 gives 13 to 19, and 19 is also
        // the last of the twenty configured.
        Assert.Equal(Enumerable.Range(13, 7), rivals.Select(r => r.MetaProgress.GetDioramaIndex()).Distinct().Order());
        Assert.Equal([1, 2, 3, 4], rivals.Select(r => r.MetaProgress.Diorama!.DioramaSegmentIndex).Distinct().Order());
        Assert.Equal([75, 100], rivals.Select(r => r.MetaProgress.Diorama!.DioramaSegmentSpentResources).Distinct().Order());
        // The player stands in league 0, so there is no league below to draw from and the spread
        // is cut to 0 and 1.
        Assert.Equal([0, 1], rivals.Select(r => r.LeagueId).Distinct().Order());
        Assert.Equal([1, 2, 3], rivals.Select(r => r.GameplayArmoryData.MobCardData!.Level).Distinct().Order());
        Assert.All(rivals, r => Assert.False(r.MetaProgress.HasShield() || r.UserProfile.IsPlayer || r.UserProfile.Name!.Length == 0));
    }

    [Fact]
    public void Nobody_meets_two_of_one_name_in_a_race() =>
        Assert.Distinct(Enumerable.Range(0, PiggyRaceConfiguration.DefaultNumberOfParticipants).Select(_ => m_Generator.GetRandomRival(false).Name));

    [Fact]
    public void Shields_come_once_the_player_has_had_them_all_and_stay()
    {
        // One rival has to be drawn while the saved shields are at the maximum of 3, because the
        // generator notices it then. The count drops to 0 afterwards, and shields must still come.
        m_Player.SavedShieldsCount = 3;
        m_Generator.GetRandomDioramaProgressRival(GameMode.Normal);
        m_Player.SavedShieldsCount = 0;
        var rivals = Enumerable.Range(0, 50).Select(_ => m_Generator.GetRandomDioramaProgressRival(GameMode.Normal).MetaProgress).ToArray();
        Assert.Contains(rivals, r => r.HasShield());
        Assert.DoesNotContain(rivals, r => r.HasShield() && r.Diorama!.IsDamaged);
    }

    [Fact]
    public void Only_cards_that_such_a_base_has_unlocked()
    {
        m_Player.BaseProgressIndex = 0;
        // A player at base 0 can also meet rivals one base ahead, who may own the second cannon,
        // so the check looks at base 0 alone.
        foreach (var rival in Enumerable.Range(0, 50).Select(_ => m_Generator.GetRandomDioramaProgressRival(GameMode.Normal)))
            if (rival.MetaProgress.GetDioramaIndex() == 0)
                Assert.Equal(0, rival.GameplayArmoryData.CannonCardData!.Id);
    }

    [Theory]
    [InlineData(GameMode.Normal, 1)]
    [InlineData(GameMode.MultiFaction, 2)]
    [InlineData(GameMode.Bonus, null)]
    public void Each_mode_has_its_number_of_rivals(GameMode mode, int? rivals)
    {
        m_MatchMaker.SetupMatchMaker(new NullTruePvp(), mode);
        Assert.Equal(rivals, m_MatchMaker.CurrentMatch!.Rivals?.Length);
        var before = m_MatchMaker.CurrentMatch;
        // Two modes joined as flags leave the current match as it is. This holds for Bonus too,
        // where a match exists but its Rivals are null.
        m_MatchMaker.SetupMatchMaker(new NullTruePvp(), GameMode.Normal | GameMode.Boss);
        Assert.Same(before, m_MatchMaker.CurrentMatch);
    }

    private sealed class Player : IPlayerStanding, IPlayerShields
    {
        public int LeagueId => 0;
        public int LeaguesCount { get; init; }
        public int BaseProgressIndex { get; set; }
        public int SavedShieldsCount { get; set; }
        public int MaxShieldsCount => 3;
        public bool DropShield => false;
        public int ShieldsCollected => 0;
    }

    /// <summary>The first card of each kind, as new.</summary>
    private sealed class StarterCards(ArmoryCardsConfig cards, CardTierProgressionProfile tiers) : IArmory
    {
        public CardTierProgressionProfile CardsTierProgressionProfile => tiers;

        public CardData? GetCard(int cardId) => null;

        /// <summary>
        /// The list pattern needs at least one card, so a kind with an empty list yields null
        /// instead of throwing.
        /// </summary>
        public CardData? GetSelectedCard(CardType type) =>
            cards.Of(type) is [var first, ..] ? new(first, new(1, true, 0, 0, 0, 0, CardState.ECardState.Usable), tiers) : null;
    }
}
