using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Bench.Days;

/// <summary>What the player does between levels, by the finger: he joins, claims and upgrades. Each errand begins and ends on the home page.</summary>
public sealed class Errands(Sitting sitting, Answers answers)
{
    /// <summary>More presses of one button are a loop.</summary>
    private const int MostPresses = 60;

    /// <summary>A card outside the deck is upgraded when he has so many times its price.</summary>
    private const int Plenty = 4;

    /// <summary>While it can be pressed, nothing covers the page.</summary>
    private const string Bar = "NavBarController/HomeScreen";

    private IPreludeSeasonManager Prelude => sitting.Game.Resolve<IPreludeSeasonManager>();

    private ArmoryManager Armory => sitting.Game.Resolve<ArmoryManager>();

    private int Coins => sitting.Game.Resolve<CurrencyManager>().Coins;

    /// <summary>What takes one look at the home page.</summary>
    public void AfterEachLevel()
    {
        if (sitting.TryTap("LoadoutChallengeWidget/Collect", thenRest: 1.5f))
            answers.GoHome();
        FollowPrelude();
        TendCity();
    }

    public void GoRound()
    {
        Visit("GodTierInviteWidget");
        Visit("PiggyRaceHomeScreenWidget/Button", () => sitting.TryTap("PiggyRaceLaunchScreen/Join") || sitting.TryTap("SpaceRaceLaunchScreen/Join"));
        Visit("MobWarsHomeButton", () => sitting.TryTap("MobWarsJoinScreen/Left") && sitting.TryTap("MobWarsJoinScreen/Join"));
        Visit("NavBarController/SeasonScreen", ClaimSeason);
        Visit("PresentHuntHomeScreenWidget", OpenPresents);
        Visit("EndlessIapHomeScreenButtonSelector", TakeFreeSteps);
        Visit("CityMissionButton/Button", () => sitting.TryTap("CityMissionPopup/ClaimAll"));
        TendCity();
        Visit("NavBarController/Armory", TendCards);
        FollowPrelude();
        // The challenge's cards are his for as long as it runs.
        sitting.TryTap("LoadoutChallengeWidget/Equip");
    }

    /// <summary>True when a level is on its way.</summary>
    public bool StartRevenge(Fights fights) => Start(fights, "ReceivedAttacksHomeScreenWidget", "TruePvpReceivedAttackCell/Attack");

    public bool StartStoryLevel(Fights fights) => Start(fights, "StoryEventButton", "StoryModeChapterScreen/Play");

    private bool Start(Fights fights, string door, string button)
    {
        if (!sitting.TryTap(door, thenRest: 1))
            return false;
        if (Sight.Shows("StoryPopup"))
            answers.BackTo("StoryModeChapterScreen/Close");
        if (sitting.TryTap(button) && sitting.Await(() => fights.IsUnderWay, 4))
            return true;
        answers.GoHome();
        return false;
    }

    private void Visit(string door, Func<bool>? there = null)
    {
        if (!sitting.TryTap(door, thenRest: 1))
            return;
        there?.Invoke();
        answers.GoHome();
    }

    /// <summary>Presses each button of this name, and answers what follows until the landmark can be pressed again.</summary>
    private bool TakeAll(string button, string landmark)
    {
        int presses = 0;
        for (; sitting.TryTap(button, thenRest: 1.5f); presses++)
        {
            if (presses > MostPresses)
                throw new DeadEndException($"{button} has no end");
            answers.BackTo(landmark);
        }
        return presses > 0;
    }

    /// <summary>He leaves out what is optional.</summary>
    private void FollowPrelude()
    {
        if (Prelude is not { IsFeatureEnabled: true, HasFeatureBeenPresented: true })
            return;
        Visit("NavBarController/PreludeSeasonScreen", () =>
        {
            while (TakeAll("ClaimMissions", Bar) || TakeAll("SkipMissions", Bar))
                sitting.Rest(2);
            return sitting.TryTap("MissionWidget/Equip");
        });
        if (CardsAskedFor(CounterType.EquipCard).FirstOrDefault() is { } card)
            Visit("NavBarController/Armory", () => Equip(card));
    }

    private IEnumerable<CardData> CardsAskedFor(CounterType deed) =>
        from mission in Prelude.VisibleMissions
        where mission is { IsComplete: false } && mission.BaseMission.CounterType == deed
        from card in Armory.GetUnlockedCards()
        where mission.BaseMission.Description.Contains(Localization.GetTranslation(card.CardNameKey), StringComparison.Ordinal)
        select card;

    private bool ClaimSeason()
    {
        answers.BackTo(Bar);
        sitting.TryTap("SeasonsScreen/Tab1");
        TakeAll("DailyBonusWidget/Open", Bar);
        TakeAll("SeasonsScreenMissionsContainerController/Claim", Bar);
        sitting.TryTap("SeasonsScreen/Tab0");
        return TakeAll("Free/Claim", Bar) | TakeAll("StarsMachine/Collect", Bar);
    }

    private bool OpenPresents()
    {
        const string Popup = "PresentsHuntsPopup/Close";
        while (TakeAll("CurrentBox/Claim", Popup) || TakeAll("CurrentBox/Open", Popup) || TakeAll("CurrentBox/PremiumSkip", Popup))
            sitting.Rest(3);
        return true;
    }

    private bool TakeFreeSteps()
    {
        while (Sight.FindAll("EndlessIapRewardSlot/Take").Find(step => Sight.PressPoint(step) is not null) is { } step)
        {
            if (Sight.TextOf(step).Any(char.IsDigit))
                break;
            sitting.Tap(Sight.PressPoint(step)!.Value);
            sitting.Rest(3);
        }
        return true;
    }

    // The city

    private void TendCity()
    {
        if (!sitting.Game.Resolve<MetaProgress>().IsInCityMeta)
            return;
        // Upgrades come before jobs, which would keep a building busy; the town hall before the others, which wait for it.
        foreach (var id in Enum.GetValues<EBuildingId>())
        {
            if (sitting.TryTap($"{id}Bubble/Claim", thenRest: 4))
            {
                // It asks first when there is no room for its shields.
                sitting.TryTap("BuildingViewPopup/Claim", thenRest: 4);
                answers.GoHome();
            }
            Visit($"{id}Bubble/Upgrade", () => sitting.TryTap("Pay"));
            if (sitting.Game.Resolve<CityModel>().GetBuilding(id).CurrentBuildingJob is { } job && job.CheckIfCanDoJob())
                Visit($"{id}Bubble/Start", () => sitting.TryTap("Card0/CardButton") && sitting.TryTap("CardSelectionPopup/StartJob"));
        }
    }

    // The armory

    private bool TendCards()
    {
        answers.BackTo(Bar);
        if (sitting.TryTap("OpenWheel", thenRest: 1))
        {
            if (sitting.TryTap("BoosterRouletteScreen/Spin"))
                answers.SitThroughVideo();
            answers.BackTo(Bar);
        }

        var deck = Armory.GetUnlockedCards().GroupBy(card => card.CardType).Select(Favourite).ToList();
        while (NextUpgrade([.. deck, .. CardsAskedFor(CounterType.UpgradeConcreteCardToLevel)]) is { } card)
        {
            int level = card.Level;
            sitting.TryTap($"ArmoryScreen/{card.CardTrackingName}/UpgradeButton", thenRest: 2);
            if (card.Level == level)
                throw new DeadEndException($"{card.CardTrackingName} has its copies and coins, but can't be upgraded");
            answers.BackTo(Bar);
        }
        foreach (var card in deck.Where(card => !Armory.IsCardSelected(card)))
            Equip(card);
        return true;
    }

    private bool Equip(CardData card)
    {
        answers.BackTo(Bar);
        bool isDone = sitting.TryTap($"ArmoryScreen/{card.CardTrackingName}/CardButton") && sitting.TryTap("ArmoryCardDetailSelector/Equip");
        answers.BackTo(Bar);
        return isDone;
    }

    /// <summary>He stays with the card that he has brought furthest.</summary>
    public static CardData Favourite(IEnumerable<CardData> kind) => kind.MaxBy(card => card.Level)!;

    private CardData? NextUpgrade(List<CardData> wanted) =>
        Armory
            .GetUnlockedCards()
            .Where(card => Armory.IsCardUpgradeable(card) && card.CurrentPrice * (wanted.Contains(card) ? 1 : Plenty) <= Coins)
            .OrderBy(card => !wanted.Contains(card))
            .ThenBy(card => card.CurrentPrice)
            .FirstOrDefault();
}
