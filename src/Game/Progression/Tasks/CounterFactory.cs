/*
 * Makes the counter for a kind of task and ties it to the signal that feeds it, for as long as the
 * counter's Life lasts. Some counters add up events with IncrementCount, which asks the task's
 * conditions first. Others mirror a state with OverrideCount, which asks nobody and can also lower
 * the count. A state that is already known is set before the counter is returned, so TaskBase
 * finds it in Count when it is constructed.
 */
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
    /// <summary>
    /// Without a current round this is false, so a win that is settled then still counts.
    /// </summary>
    private bool IsBonusLevel => rounds.CurrentRound?.LevelConfig.IsBonusLevel ?? false;

    /// <summary>
    /// The arguments after the type matter only to the kinds that use them: cardType to UpgradeCard
    /// and MaxAllCards, targetCardId to the kinds about one card, buildingId to UpgradeBuilding and
    /// seasonData to WinSeason.
    /// </summary>
    public Counter CreateCounter(CounterType type, int targetCardId, CardType cardType, EBuildingId buildingId, OnSeasonWonData seasonData) =>
        type switch
        {
            CounterType.KillEnemies => On(gameplayRewards.OnDeadEnemiesCommitted, (c, kills) =>
            {
                if (!gameplayRewards.IsBonusLevel)
                    c.IncrementCount(kills);
            }),
            CounterType.WinRounds => On(gameEvents.OnLevelSettled, (c, end) =>
            {
                if (end == EndGameReason.Success && !IsBonusLevel)
                    c.IncrementCount();
            }),
            CounterType.PlayRound => On(gameEvents.OnCompletedGame, (c, _) => c.IncrementCount()),
            CounterType.BreakShields => On(gameEvents.OnCompletedGame, (c, game) => c.IncrementCount(game.ShieldsDestroyed)),
            CounterType.CollectCoins => On(gameplayRewards.OnCoinsCommitted, (c, coins) => c.IncrementCount(coins)),
            CounterType.CollectResources => On(dioramas.OnAddingResources, (c, bricks) => c.IncrementCount(bricks)),

            CounterType.CompleteBaseSegments => On(playerDiorama.OnSegmentCompleted, (c, _) => c.IncrementCount()),
            CounterType.CompleteBase => On(playerDiorama.OnDioramaCompleted, (c, _) => c.IncrementCount()),
            CounterType.CompleteTargetDiorama => FollowBase(),

            CounterType.UpgradeCard => On(armory.OnCardLevelUp, (c, card) =>
            {
                if (card.CardType == cardType)
                    c.IncrementCount();
            }),
            CounterType.MaxAllCards => MaxAllCards(cardType),
            CounterType.UpgradeConcreteCardToLevel => Follow(armory.OnCardLevelUp, card => card.Level, targetCardId),
            CounterType.EquipCard => Follow(armory.OnCardSelected, card => armory.IsCardSelected(card) ? 1 : 0, targetCardId),
            CounterType.CollectCards => CollectCards(targetCardId),
            CounterType.SpendCoinsOnCardUpgrade => On(armory.OnCoinsSpentOnCardLevelUp, (c, coins) => c.IncrementCount(coins)),

            CounterType.WinSeason => On(seasons.OnSeasonWon, (c, season) =>
            {
                // Without a year, that month of any year counts.
                if (season == seasonData || seasonData.Year == 0 && season.Month == seasonData.Month)
                    c.IncrementCount();
            }),
            CounterType.External => new Counter(),
            CounterType.CustomizeProfile => FollowProfile(),
            CounterType.LogIn => FollowLogIn(),

            CounterType.UpgradeBuilding => FollowBuilding(buildingId),
            CounterType.CollectShields
            or CounterType.CompletePiggyRace
            or CounterType.WinPiggyRace
            or CounterType.OpenBoosterPack
            or CounterType.CompleteBuildingJob => OnSignal(type, (c, signal) => c.IncrementCount(signal.Amount)),
            CounterType.CollectStars or CounterType.DestroyTower => throw new NotImplementedException($"Nothing counts {type}."),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    /// <summary>
    /// The listener is bound to the counter's own Life, so disposing the counter ends it. The
    /// counter is handed to the callback, which lets the callers pass a lambda before the counter
    /// exists.
    /// </summary>
    private static Counter On<T>(Signal<T> signal, Action<Counter, T> count)
    {
        var counter = new Counter();
        signal.Listen(counter.Life, what => count(counter, what));
        return counter;
    }

    /// <summary>
    /// Many kinds share one signal, so each counter passes over those of another kind. What the
    /// amount means is left to the callback: most add it, UpgradeBuilding takes it as the level.
    /// </summary>
    private Counter OnSignal(CounterType kind, Action<Counter, TaskSignal> count) => On(signals.Happened, (counter, signal) =>
        {
            if (signal.Kind == kind)
                count(counter, signal);
        });

    private Counter CollectCards(int targetCardId)
    {
        var counter = new Counter();
        armory.OnCardsCollected.Listen(counter.Life, (id, amount) =>
        {
            // With -1 any card counts. Five copies of card 7 add 5 for target 7 or -1, and nothing
            // for target 8.
            if (targetCardId == -1 || id == targetCardId)
                counter.IncrementCount(amount);
        });
        return counter;
    }

    /// <summary>
    /// Done when no card of the type is left below its maximum, so the count goes to 1 and not up
    /// card by card. A type without cards counts as done, since All holds for an empty list.
    /// </summary>
    private Counter MaxAllCards(CardType cardType)
    {
        bool AreAll() => armory.GetCards(cardType).All(card => card.IsMaxLevel);
        var counter = On(armory.OnCardLevelUp, (c, card) =>
        {
            if (card.CardType == cardType && AreAll())
                c.IncrementCount();
        });
        // If all are at maximum already, no level-up may ever come to tell, so the count is set
        // here.
        if (AreAll())
            counter.OverrideCount(1);
        return counter;
    }

    /// <summary>Mirrors a state of one card. Without a card there is nothing to mirror.</summary>
    private Counter Follow(Signal<CardData> signal, Func<CardData, int> state, int targetCardId)
    {
        // The state replaces the count: level 3 followed by level 4 gives 4, not 7.
        var counter = On(signal, (c, card) =>
        {
            if (card.Id == targetCardId)
                c.OverrideCount(state(card));
        });
        // The card may have reached its state before the task began. With -1 or an unknown card
        // the count stays at 0.
        if (targetCardId != -1 && armory.GetCard(targetCardId) is { } target)
            counter.OverrideCount(state(target));
        return counter;
    }

    /// <summary>Mirrors a state from now on.</summary>
    private static Counter Follow(Signal signal, Action<Counter> mirror)
    {
        var counter = new Counter();
        // Mirrors once at the start as well, so a state reached earlier isn't missed.
        signal.Listen(counter.Life, () => mirror(counter), now: true);
        return counter;
    }

    /// <summary>The server's answers update the profile too, and those are not the player's doing.</summary>
    private Counter FollowProfile() => Follow(profiles.OnPlayerProfileDataUpdated, counter =>
        {
            // Only ever sets 1; a profile that isn't customized leaves the count as it is.
            if (profiles.IsCustomized)
                counter.OverrideCount(1);
        });

    private Counter FollowLogIn()
    {
        var counter = new Counter();
        // A player who is logged in already counts at once and need not log in again.
        accounts.OnLogIn.Listen(counter.Life, () => counter.OverrideCount(1), now: accounts.IsLoggedIn());
        return counter;
    }

    private Counter FollowBuilding(EBuildingId buildingId)
    {
        var counter = OnSignal(CounterType.UpgradeBuilding, (c, signal) =>
        {
            // The amount is the level reached, so it replaces the count: an upgrade from 2 to 3
            // gives 3.
            if (signal.Building == buildingId)
                c.OverrideCount(signal.Amount);
        });
        // Starts from the present level. A negative one becomes 0.
        counter.OverrideCount(Math.Max(meta.GetBuildingLevel(buildingId), 0));
        return counter;
    }

    /// <summary>
    /// Follows how far the player has come: with a highest index of 4 the count is 4, or 5 once the
    /// present diorama is completed.
    /// </summary>
    private Counter FollowBase() =>
        Follow(meta.OnMetaProgression, counter =>
            counter.OverrideCount(meta.MetaProgress.HighestProgressIndex + (playerDiorama.IsCompleted ? 1 : 0))
        );
}
