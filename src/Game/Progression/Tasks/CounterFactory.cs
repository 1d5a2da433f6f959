using Tumbrix.Backend;
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>Knows where each kind of thing that a task counts is heard of.</summary>
public sealed class CounterFactory(
    GameplayRewardsManager gameplayRewards,
    RoundManager rounds,
    ArmoryManager armory,
    MetaManager meta,
    DioramaManager dioramas,
    PlayerDiorama playerDiorama,
    GameEventsDispatcher gameEvents,
    SeasonsEventsCommunicator seasons,
    PlayerProfileManager profiles,
    IAccountManager accounts,
    TaskSignals signals
)
{
    private bool IsBonusLevel => rounds.CurrentRound?.LevelConfig.IsBonusLevel ?? false;

    public Counter CreateCounter(CounterType type, int targetCardId, CardType cardType, EBuildingId buildingId, OnSeasonWonData seasonData) =>
        type switch
        {
            CounterType.KillEnemies => On(gameplayRewards.OnDeadEnemiesCommitted, (c, kills) =>
            {
                if (!IsBonusLevel)
                    c.IncrementCount(kills);
            }),
            CounterType.WinRounds => On<EndGameReason>(
                h => gameEvents.OnLevelSettled += h,
                h => gameEvents.OnLevelSettled -= h,
                (c, end) =>
                {
                    if (end == EndGameReason.Success && !IsBonusLevel)
                        c.IncrementCount();
                }
            ),
            CounterType.PlayRound => On<GamePlayData>(
                h => gameEvents.OnCompletedGame += h,
                h => gameEvents.OnCompletedGame -= h,
                (c, _) => c.IncrementCount()
            ),
            CounterType.BreakShields => On<GamePlayData>(
                h => gameEvents.OnCompletedGame += h,
                h => gameEvents.OnCompletedGame -= h,
                (c, game) => c.IncrementCount(game.ShieldsDestroyed)
            ),
            CounterType.CollectCoins => On<int>(
                h => gameplayRewards.OnCoinsCommitted += h,
                h => gameplayRewards.OnCoinsCommitted -= h,
                (c, coins) => c.IncrementCount(coins)
            ),
            CounterType.CollectResources => On(dioramas.OnAddingResources, (c, bricks) => c.IncrementCount(bricks)),

            CounterType.CompleteBaseSegments => On<DioramaBase>(
                h => playerDiorama.OnSegmentCompleted += h,
                h => playerDiorama.OnSegmentCompleted -= h,
                (c, _) => c.IncrementCount()
            ),
            CounterType.CompleteBase => On<DioramaBase>(
                h => playerDiorama.OnDioramaCompleted += h,
                h => playerDiorama.OnDioramaCompleted -= h,
                (c, _) => c.IncrementCount()
            ),
            CounterType.CompleteTargetDiorama => FollowBase(),

            CounterType.UpgradeCard => On<CardData>(
                h => armory.OnCardLevelUp += h,
                h => armory.OnCardLevelUp -= h,
                (c, card) =>
                {
                    if (card.CardType == cardType)
                        c.IncrementCount();
                }
            ),
            CounterType.MaxAllCards => MaxAllCards(cardType),
            CounterType.UpgradeConcreteCardToLevel => Follow(
                card => card.Level,
                h => armory.OnCardLevelUp += h,
                h => armory.OnCardLevelUp -= h,
                targetCardId
            ),
            CounterType.EquipCard => Follow(
                card => armory.IsCardSelected(card) ? 1 : 0,
                h => armory.OnCardSelected += h,
                h => armory.OnCardSelected -= h,
                targetCardId
            ),
            CounterType.CollectCards => CollectCards(targetCardId),
            CounterType.SpendCoinsOnCardUpgrade => On<int>(
                h => armory.OnCoinsSpentOnCardLevelUp += h,
                h => armory.OnCoinsSpentOnCardLevelUp -= h,
                (c, coins) => c.IncrementCount(coins)
            ),

            CounterType.WinSeason => On<OnSeasonWonData>(
                h => seasons.OnSeasonWon += h,
                h => seasons.OnSeasonWon -= h,
                (c, season) =>
                {
                    // Without a year, that month of any year counts.
                    if (season == seasonData || seasonData.Year == 0 && season.Month == seasonData.Month)
                        c.IncrementCount();
                }
            ),
            CounterType.External => new Counter(),
            CounterType.CustomizeProfile => FollowProfile(),
            CounterType.LogIn => FollowLogIn(),

            CounterType.UpgradeBuilding => FollowBuilding(buildingId),
            CounterType.CollectShields
            or CounterType.CompletePiggyRace
            or CounterType.WinPiggyRace
            or CounterType.OpenBoosterPack
            or CounterType.CompleteBuildingJob => OnSignal(type, (c, amount, _) => c.IncrementCount(amount)),
            CounterType.CollectStars or CounterType.DestroyTower => throw new NotImplementedException($"Nothing counts {type}."),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    private static Counter On<T>(Signal<T> signal, Action<Counter, T> count) =>
        new(counter =>
        {
            var life = new Lifetime();
            signal.Listen(life, what => count(counter, what));
            return life.Dispose;
        });

    private static Counter On<T>(Action<Action<T>> add, Action<Action<T>> remove, Action<Counter, T> count) =>
        new(counter =>
        {
            void Heard(T what) => count(counter, what);
            add(Heard);
            return () => remove(Heard);
        });

    private Counter OnSignal(CounterType type, Action<Counter, int, EBuildingId?> count) =>
        new(counter =>
        {
            void Heard(CounterType what, int amount, EBuildingId? building)
            {
                if (what == type)
                    count(counter, amount, building);
            }
            signals.Happened += Heard;
            return () => signals.Happened -= Heard;
        });

    private Counter CollectCards(int targetCardId) =>
        new(counter =>
        {
            void Heard(int id, int amount)
            {
                if (targetCardId == -1 || id == targetCardId)
                    counter.IncrementCount(amount);
            }
            armory.OnCardsCollected += Heard;
            return () => armory.OnCardsCollected -= Heard;
        });

    private Counter MaxAllCards(CardType cardType)
    {
        bool AreAll() => armory.GetCards(cardType).All(card => card.IsMaxLevel);
        var counter = On<CardData>(
            h => armory.OnCardLevelUp += h,
            h => armory.OnCardLevelUp -= h,
            (c, card) =>
            {
                if (card.CardType == cardType && AreAll())
                    c.IncrementCount();
            }
        );
        if (AreAll())
            counter.OverrideCount(1);
        return counter;
    }

    /// <summary>Mirrors a state of one card. Without a card there is nothing to mirror.</summary>
    private Counter Follow(Func<CardData, int> state, Action<Action<CardData>> add, Action<Action<CardData>> remove, int targetCardId)
    {
        var counter = On(add, remove, (Counter c, CardData card) =>
        {
            if (card.Id == targetCardId)
                c.OverrideCount(state(card));
        });
        if (targetCardId != -1 && armory.GetCard(targetCardId) is { } target)
            counter.OverrideCount(state(target));
        return counter;
    }

    /// <summary>The server's answers update the profile too, and those are not the player's doing.</summary>
    private Counter FollowProfile() =>
        new(counter =>
        {
            void Heard()
            {
                if (profiles.IsCustomized)
                    counter.OverrideCount(1);
            }
            Heard();
            var life = new Lifetime();
            profiles.OnPlayerProfileDataUpdated.Listen(life, Heard);
            return life.Dispose;
        });

    private Counter FollowLogIn() =>
        new(counter =>
        {
            void Heard() => counter.OverrideCount(1);
            if (accounts.IsLoggedIn())
                Heard();
            var life = new Lifetime();
            accounts.OnLogIn.Listen(life, Heard);
            return life.Dispose;
        });

    private Counter FollowBuilding(EBuildingId buildingId)
    {
        var counter = OnSignal(CounterType.UpgradeBuilding, (c, level, building) =>
        {
            if (building == buildingId)
                c.OverrideCount(level);
        });
        counter.OverrideCount(Math.Max(meta.GetBuildingLevel(buildingId), 0));
        return counter;
    }

    private Counter FollowBase() =>
        new(counter =>
        {
            void Heard() => counter.OverrideCount(meta.MetaProgress.ProgressIndex + (playerDiorama.IsCompleted ? 1 : 0));
            Heard();
            var life = new Lifetime();
            meta.OnMetaProgression.Listen(life, Heard);
            return life.Dispose;
        });
}
