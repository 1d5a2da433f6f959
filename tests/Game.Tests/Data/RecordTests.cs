/*
 * Guards the stored form of the players' records and the rules by which two devices' copies become
 * one. s_Stored has a sample text for each record the installer creates, put together from the
 * constants above it; one test reads each sample and writes it back, another uses the season's to
 * check a reset. The merge tests read two short texts, call MergeWith on the first and compare the
 * written result. Sorted brings both sides of a comparison into one form, so that the order of the
 * outermost members doesn't matter.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tumbrix.Core;
using Tumbrix.Data;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Tests;

/// <summary>Files of players name these members, so a renamed one would take away what it held.</summary>
public sealed class RecordTests
{
    /// <summary>
    /// Has no braces of its own, because the round trip splices it into each sample before the
    /// closing brace. That way the version and the devices are checked for all records without
    /// being repeated in each text.
    /// </summary>
    private const string Common = """ "Version":"v7","Devices":{"a1":1777672800} """;
    /// <summary>
    /// Also without braces, to stand among the members of the four records that insert it. The
    /// duration has a fraction, which a whole number would lose, and the time has no zone, which
    /// must not be added on writing.
    /// </summary>
    private const string Schedule = """ "EventId":77,"State":3,"StartingTime":"2026-05-01T09:00:00","EventDurationInHours":14.5 """;
    /// <summary>
    /// Goes into both Profile and Team, so a renamed member here breaks the samples of several
    /// records.
    /// </summary>
    private const string Badge = """{"BestPosition":12,"Counter":2}""";

    /// <summary>
    /// With two dollar signs single braces are plain JSON and double ones insert a constant. Two
    /// closing braces in a row would be read as the end of an insertion, hence the space between
    /// the last two. Keep it when editing this or another such text.
    /// </summary>
    private const string Profile = $$"""
        {"UserId":"u-1","Name":"Mira","AvatarId":"ProfileAvatars_3","AvatarUrl":"","CountryCode":"ES","IsPlayer":true,"UserType":1,"BadgeData":{{Badge}},"AvatarData":{"AvatarId":"ProfileAvatars_3","AvatarUrl":""} }
        """;

    /// <summary>
    /// Conditions is a list of strings that are JSON themselves. A raw string leaves the
    /// backslashes alone, so they belong to the stored text. The $type inside names a type and its
    /// assembly, and has to come back unchanged like the rest.
    /// </summary>
    private const string Task = """
        {"CounterType":8,"CurrentAmount":3,"TargetAmount":9,"Completed":true,"TargetCardId":12,"TargetCardType":1,"TargetBuildingId":2,"SeasonWonData":{"Month":5,"Year":2026},
        "Conditions":["{\"$type\":\"SerializableConditions.SerializableConditionUseCard, SerializableConditions\",\"CardId\":4,\"Type\":4}"]}
        """;

    /// <summary>
    /// Both flags are true because false is what a bool has anyway: a flag that was not read would
    /// go unnoticed if the sample said false.
    /// </summary>
    private const string Mission = $$"""{"SettingsId":31,"Task":{{Task}},"IsClaimed":true,"CanBeSkipped":true}""";
    /// <summary>
    /// SeasonsData inserts this three times, for its daily, weekly and seasonal missions.
    /// </summary>
    private const string Missions = $$"""{"ShouldMissionsRotate":true,"RefreshTime":"2026-05-02T05:00:00","Missions":[{{Mission}}]}""";

    /// <summary>
    /// Serves as the player and as a rival of the same race, so one text checks both places. The
    /// velocities have fractions for the same reason as the duration in Schedule.
    /// </summary>
    private const string Racer = $$"""
        {"IsPlayer":false,"Velocity":1.5,"VelocityOffset":0.5,"UserId":"sim-4","UserProfile":{{Profile}},"Progress":{"Position":2,"TierIndex":3,"SpentBricksInTier":40,"TierProgress":0.25,"Updated":true} }
        """;

    /// <summary>
    /// TotalPoints is 5000000000, above the 2147483647 that an int can hold, so the member must
    /// stay a 64-bit number. The text stands for both the red and the blue team.
    /// </summary>
    private const string Team = $$"""
        {"TopContributors":[{"Badge":{{Badge}},"UserId":"sim-9","DisplayName":"Fox","AvatarUrl":"","AvatarId":"ProfileAvatars_1","Points":5,"PositionInRanking":1,"CountryCode":"DE","SubscriptionType":2}],
        "TotalPoints":5000000000,"TotalPlayers":500,"TotalWins":9,"Icon":"x"}
        """;

    /// <summary>
    /// This time ends in Z, unlike the one in Schedule. Both forms occur in the samples, and each
    /// has to be written as it was read: a lost or added Z changes the text and fails the
    /// comparison.
    /// </summary>
    private const string Job = """{"StartTime":"2026-05-01T09:00:00Z","State":1}""";

    /// <summary>In the order in which the records are loaded.</summary>
    private static readonly (Type Type, string Text)[] s_Stored =
    [
        (
            typeof(PreferencesData),
            """{"Values":{"CurrentShieldCount":2,"Rate":0.5,"Note":"2026-05-01T09:00:00"},"Changes":{"CurrentShieldCount":1777672800} }"""
        ),
        (
            typeof(PlayerData),
            """
            {"Coins":70,"CumulativeCoins":2600,"Level":12,"BonusLevel":2,"ExoticLevel":1,"Stars":90,"IsFTUE":true,"ChargeSpeedPercentageLevel":3,"HighestCoinsLootRecord":400,
            "WinStreak":5,"AllTimeWinStreaksRecord":8,"WonLastGame":true,"WinStreakLossTaken":true,"TierStreak":1,"LastActiveGameDate":"2026-05-01T10:20:30.1234567"}
            """
        ),
        (
            typeof(DioramaProgressData),
            """
            {"Resources":55,"DioramaIndex":2,"DioramaSegmentIndex":3,"DioramaSegmentSpentResources":40,"IsDamaged":true,"LastDioramaCompletedLevel":9,"LastSegmentCompletedLevel":11,"HighestBrickLootRecord":120}
            """
        ),
        (
            typeof(SerializableArmory),
            """
            {"Cards":[{"Id":1,"State":{"IsUnlocked":true,"RemainingCoinsToLevelUp":40,"Level":3,"Tier":1,"RvsUsedToLevelUp":2,"Blueprints":6,"State":3} }],
            "Decks":[{"Key":0,"Value":{"FrontCardId":1,"AmountOfCardsPerId":[{"Key":1,"Value":5}]} }],"CardTierPresented":true}
            """
        ),
        (
            typeof(PiggyRaceData),
            $$"""
            {"m_EventId":7,"m_HasEventBeenPresented":true,"m_State":3,"m_StartingTime":"2026-05-01T20:00:00","m_PendingTime":"2026-05-01T20:00:10","m_EventDurationInHours":96.5,"m_OtherParticipants":[{{Racer}}],
            "m_PlayerParticipant":{{Racer}},"m_ExpectedPrize":900,"m_MidEventPotAmount":450,"m_Category":1,"m_RaceType":1}
            """
        ),
        (
            typeof(SeasonsData),
            $$"""
            {"m_EventId":7,"m_VariantId":2,"m_State":3,"m_StartingTime":"2026-05-01T00:00:00","m_EventDurationInHours":720.5,"m_SeasonPoints":40,"m_Premium":true,"m_CurrentTier":6,
            "m_ClaimedRewards":{"5":{"Premium":true,"Regular":true,"Fallback":true,"PremiumFallback":true} },"m_BlacklistedCards":[4],"m_DailyMissions":{{Missions}},"m_WeeklyMissions":{{Missions}},"m_SeasonalMissions":{{Missions}},
            "m_MissionsBonusIteration":1,"m_TotalPoints":640,"m_DailyMissionsCompleted":1,"m_WeeklyMissionsCompleted":2,"m_SeasonalMissionsCompleted":3,"m_DailyMissionsClaimed":4,"m_WeeklyMissionsClaimed":5,"m_SeasonalMissionsClaimed":6,
            "m_StarsTier":2,"m_MissionsCompleted":8,"m_MissionsClaimed":9}
            """
        ),
        (typeof(SkipetsData), """{"m_OwnedAmount":20,"m_WereSkipetsPurchased":true,"m_AreSkipetsPaused":true}"""),
        (
            typeof(AchievementsData),
            $$"""
            {"m_AchievementsSections":[{"AchievementSectionsType":4,"Achievements":[{"AchievementID":12,"SerializableTask":{{Task}},"IsPresented":true,"UnlockDate":"01/05/2026","IsNotified":true,"IsRewardPending":true}]}]}
            """
        ),
        (
            typeof(MobWarsFeatureData),
            $$"""
            {"MobWarsEventData":{"EventId":"war-1","State":3,"MustUpdateToJoinEvent":true,"StartDate":"2026-05-06T08:00:00","EndDate":"2026-05-08T20:00:00","PlayerTeam":2,"PlayerPoints":150,"PlayerWins":1,"PlayerRank":40,"RedTeam":{{Team}},"BlueTeam":{{Team}},
            "PlayerId":"u-1","EventSequence":2939,"PointConfig":{"BaseWinPoints":100,"BaseLossPoints":10,"WinTierMultiplier":10,"LossTierMultiplier":2,"MaxTierMultiplier":5} },
            "DuelData":{"DuelId":"d","DuelState":1,"PlayerWinsToNotify":1,"RivalWinsToNotify":2,"DuelEndTime":"2026-05-06T09:00:00","PlayerWins":3,"RivalWins":4,"BotData":{"Id":2,"WinChances":[0.5],"LasUpdateTime":"2026-05-06T08:30:00"},
            "ResultData":{"PlayerPoints":150,"PlayerWon":true},"DuelStep":2,"IResultData":{"PlayerPoints":150,"PlayerWon":true},"CurrentMoves":1,"DuelTier":2,"RivalProfile":{{Profile}},"RivalAvatarId":"ProfileAvatars_2","RivalName":"Bo"},
            "DuelNumber":4,"DuelResults":[{"EventId":"war-1","DuelId":"c","Result":true,"Points":150,"DuelTier":1}]}
            """
        ),
        (typeof(PromoCodeData), """{"RedeemedCodes":["HELLO"]}"""),
        (
            typeof(ShopCardsOfferData),
            """{"OfferTime":"2026-05-01T00:00:00","Cards":[{"CardDataId":4,"Price":300,"Purchased":true,"Amount":10}],"OfferedCardIds":[4,5]}"""
        ),
        (
            typeof(VIPData),
            """{"VipType":2,"LifeTime":1,"VipNumber":"0001001","RewardToGive":"2026-05-01","LastRewardGiven":"2026-04-30","CanShowSkipetsSelectorBenefitAnnouncement":true}"""
        ),
        (typeof(PlayerProfileData), $$"""{"PlayerProfile":{{Profile}} }"""),
        (typeof(CustomizationData), """{"m_Avatars":[{"Id":3,"IsUnlocked":true,"IsNotified":true}]}"""),
        (
            typeof(LoadoutChallengeData),
            $$"""{ {{Schedule}},"ChallengeCardsIdList":[1,11],"SerializableMission":{{Mission}},"RewardAmount":5,"ChallengeCount":2}"""
        ),
        (typeof(DailyBonusData), """{"LastPlayedDay":"2026-05-01T18:00:00","Streak":4,"TodayIsClaimed":true}"""),
        (typeof(EndlessIapData), $$"""{ {{Schedule}},"RewardIndex":3,"VariantsType":1}"""),
        (
            typeof(CollectChallengeData),
            $$"""{ {{Schedule}},"ChallengeNumber":2,"ChallengeData":{"BaseTarget":10,"CurrentAmount":4,"RewardAmount":1,"TargetAmount":20,"CardId":3},"CollectedResources":6}"""
        ),
        (
            typeof(PreludeSeasonData),
            $$"""{"Presented":true,"Started":true,"Finished":true,"CurrentChapter":{"ChapterIndex":2,"Missions":[{{Mission}}]},"MissionsClaimed":7,"MissionsSkipped":1}"""
        ),
        (typeof(NoAdsCampaignsData), """{"FirstCampaignStartDate":1777672800,"FirstCampaignEndDate":1778882400}"""),
        (
            typeof(IAPData),
            """{"IAPProducts":{"t-1":{"ProductId":"pack","Price":4.99,"LocalizedPrice":5.49,"CurrencyCode":"EUR","PurchaseDate":"2026-05-01T18:00:00"} }}"""
        ),
        (typeof(GodTierInviteData), """{"MessageIndexThatShouldBeShown":2,"MessageIndexWasShown":1}"""),
        (
            typeof(PresentHuntData),
            $$"""
            { {{Schedule}},"HasPremium":true,"Points":8,"BoxIndex":3,"TimeSkippedCount":1,"IndexesOfSkippedPremiumRewards":[2],"HasSkipperRewardsPending":true,"SkippedRewardTutorialShown":true,
            "SlotClaimingTime":"2026-05-01T21:00:00Z","CurrentSlotWasOpened":true,"FinalRewardUnlocked":true}
            """
        ),
        (
            typeof(CityData),
            $$"""
            {"TransitionData":{"TransitionCompleted":true,"TransitionStep":2},"OnboardingData":{"InOnboarding":false,"OnboardingStep":7},"Resources":500,
            "Buildings":[{"Id":2,"JobData":{{Job}},"UpgradeJobData":{{Job}},"Level":4,"VisualLevel":2,"Xp":30,"ConstructionState":1,"BuiltPercentage":0.5}],"MissionsData":{"Missions":[{{Mission}}],"MissionIndex":6} }
            """
        ),
        (
            typeof(StoryModeEventData),
            """
            {"Stories":[{"StoryId":"story_1","StoryResources":40,"DoubleBoostEndTime":"2026-05-01T21:00:00Z","m_Chapters":[{"m_Levels":[{"m_State":4}],"VotedOption":2,"Tier":1}]}]}
            """
        ),
        (typeof(InventoryData), """{"m_Items":{"GatesPowerUp":3},"m_Storage":{"pack":1} }"""),
        (
            typeof(NoAdsData),
            """{"NoAdTypes":[1,4],"PermanentNoAds":true,"CanShowFirstAdExplanationPopup":false,"FirstAdExplanationPopupShown":true,"FirstAdShown":true}"""
        ),
    ];

    /// <summary>
    /// Create needs a component type, and this empty one lets the installer run without bringing in
    /// anything else.
    /// </summary>
    private sealed class Nothing : Component;

    [Fact]
    public void Every_record_reads_what_was_stored_and_writes_it_back()
    {
        using var run = Headless.Start();
        var installer = new PlayerDataInstaller();
        Scenes.DefineProcess(new LocalServices());
        run.Create<Nothing>(installer.Install);
        // Compares the types in order, so a record that is added, removed or moved in the
        // installer fails here until s_Stored follows. This also keeps the loop below from passing
        // over a record that has no sample.
        Assert.Equal(s_Stored.Select(x => x.Type), installer.Records.Select(x => x.GetType()));

        foreach (var (type, text) in s_Stored)
        {
            // Cuts off the closing brace, adds Common and closes again:
            // {"RedeemedCodes":["HELLO"]} becomes {"RedeemedCodes":["HELLO"], "Version":"v7", and
            // so on. A sample must therefore be an object with at least one member, or the comma
            // would follow the opening brace.
            string stored = text.TrimEnd()[..^1] + "," + Common + "}";
            // Reading goes through DataManager and writing through Json.Record. A renamed member
            // shows on both sides: the old name is no longer filled, and the new one appears in
            // what is written.
            Assert.Equal(Sorted(stored), Sorted(Json.Record.Write(DataManager.CreateFromRawData(type, stored)!)));
        }
    }

    [Fact]
    public void A_new_season_has_nothing_of_the_last_but_its_variant()
    {
        var stored = s_Stored.Single(x => x.Type == typeof(SeasonsData)).Text;
        var season = Json.Record.Read<SeasonsData>(stored)!;
        // The season is full at this point, with points, claimed rewards and missions from the
        // sample. A member added to SeasonsData later is covered here only if the sample gives it
        // a value other than its first one.
        season.InitFromDefaults();
        // Comparing the written texts checks all stored members at once. VariantId is set to 2
        // because the sample has 2 and the reset must keep it.
        Assert.Equal(Json.Record.Write(new SeasonsData { VariantId = 2 }), Json.Record.Write(season));
    }

    /// <summary>
    /// A case gives this device's record, the other's, and the members expected after the merge.
    /// For EndlessIapData the later event wins whole, whichever side has it: index 1 of May 8 beats
    /// index 4 of May 1. With equal starts the higher index counts, so 1 and 4 give 4. A race is
    /// decided alike, but the pot of 5 stays although the later event has 6. CollectChallengeData
    /// shows that amounts belong to their challenge: number 2 with 4 resources beats number 1 with
    /// 9.
    /// </summary>
    [Theory]
    [InlineData(
        typeof(PiggyRaceData),
        """{"m_StartingTime":"2026-05-01","m_ExpectedPrize":1,"m_MidEventPotAmount":5}""",
        """{"m_StartingTime":"2026-05-08","m_ExpectedPrize":2,"m_MidEventPotAmount":6}""",
        """{"m_ExpectedPrize":2,"m_MidEventPotAmount":5}"""
    )]
    [InlineData(
        typeof(PiggyRaceData),
        """{"m_StartingTime":"2026-05-08","m_ExpectedPrize":1,"m_PlayerParticipant":{"Progress":{"TierIndex":2}}}""",
        """{"m_StartingTime":"2026-05-08","m_ExpectedPrize":2,"m_PlayerParticipant":{"Progress":{"TierIndex":1,"SpentBricksInTier":90}}}""",
        """{"m_ExpectedPrize":1}"""
    )]
    [InlineData(
        typeof(SeasonsData),
        """{"m_SeasonPoints":5,"m_CurrentTier":1,"m_ClaimedRewards":{"1":{"Regular":true}}}""",
        """{"m_SeasonPoints":3,"m_CurrentTier":2,"m_Premium":true,"m_ClaimedRewards":{"1":{"Premium":true,"PremiumFallback":true},"2":{"Regular":true,"Fallback":true}}}""",
        """{"m_SeasonPoints":5,"m_CurrentTier":2,"m_Premium":true,"m_ClaimedRewards":{"1":{"Premium":true,"Regular":true,"Fallback":false,"PremiumFallback":false},"2":{"Premium":false,"Regular":true,"Fallback":true,"PremiumFallback":false}}}"""
    )]
    [InlineData(
        typeof(SeasonsData),
        """{"m_StartingTime":"2026-06-01","m_SeasonPoints":1}""",
        """{"m_StartingTime":"2026-05-01","m_SeasonPoints":9}""",
        """{"m_SeasonPoints":1}"""
    )]
    [InlineData(
        typeof(SkipetsData),
        """{"m_OwnedAmount":2,"m_AreSkipetsPaused":true}""",
        """{"m_OwnedAmount":5,"m_WereSkipetsPurchased":true}""",
        """{"m_OwnedAmount":5,"m_WereSkipetsPurchased":true,"m_AreSkipetsPaused":false}"""
    )]
    [InlineData(
        typeof(PresentHuntData),
        """{"Points":3,"CurrentSlotWasOpened":true,"SlotClaimingTime":"2026-05-01T09:00:00"}""",
        """{"Points":9,"BoxIndex":2,"IndexesOfSkippedPremiumRewards":[1]}""",
        """{"Points":3,"BoxIndex":2,"CurrentSlotWasOpened":true,"SlotClaimingTime":"2026-05-01T09:00:00","IndexesOfSkippedPremiumRewards":[1]}"""
    )]
    [InlineData(
        typeof(EndlessIapData),
        """{"StartingTime":"2026-05-01","RewardIndex":4}""",
        """{"StartingTime":"2026-05-08","RewardIndex":1,"VariantsType":1}""",
        """{"RewardIndex":1,"VariantsType":1}"""
    )]
    [InlineData(
        typeof(EndlessIapData),
        """{"StartingTime":"2026-05-08","RewardIndex":1}""",
        """{"StartingTime":"2026-05-01","RewardIndex":4}""",
        """{"RewardIndex":1}"""
    )]
    [InlineData(
        typeof(EndlessIapData),
        """{"StartingTime":"2026-05-08","RewardIndex":1}""",
        """{"StartingTime":"2026-05-08","RewardIndex":4}""",
        """{"RewardIndex":4}"""
    )]
    [InlineData(
        typeof(VIPData),
        """{"VipType":2,"RewardToGive":"a"}""",
        """{"VipType":1,"LifeTime":1,"VipNumber":"7","RewardToGive":"b"}""",
        """{"VipType":2,"LifeTime":1,"VipNumber":"7","RewardToGive":"a"}"""
    )]
    // A shield used and a pack opened there, a shield won long ago, a pack won here, a counter that went on in both.
    [InlineData(
        typeof(PreferencesData),
        """{"Values":{"Shields":3,"Old":1,"New":"a","Both":4,"List":"[1,2]"},"Changes":{"Shields":5,"Old":5,"New":9,"Both":9,"List":9},"Devices":{"here":9,"there":6}}""",
        """{"Values":{"Shields":2,"Both":7,"List":"[2,3]"},"Changes":{"Shields":8,"Old":8,"New":7,"Both":8,"List":8},"Devices":{"here":7,"there":8}}""",
        """{"Values":{"Shields":2,"New":"a","Both":7,"List":"[1,2,3]"},"Changes":{"Shields":8,"Old":8,"New":9,"Both":9,"List":9}}"""
    )]
    // Today's reward is given once.
    [InlineData(
        typeof(VIPData),
        """{"LastRewardGiven":"initialId"}""",
        """{"LastRewardGiven":"2026-05-02"}""",
        """{"LastRewardGiven":"2026-05-02"}"""
    )]
    [InlineData(
        typeof(VIPData),
        """{"LastRewardGiven":"2026-05-03"}""",
        """{"LastRewardGiven":"2026-05-02"}""",
        """{"LastRewardGiven":"2026-05-03"}"""
    )]
    [InlineData(
        typeof(AchievementsData),
        """{"m_AchievementsSections":[{"Achievements":[{"AchievementID":1,"SerializableTask":{"CurrentAmount":7,"TargetAmount":9},"IsNotified":true}]}]}""",
        """{"m_AchievementsSections":[{"Achievements":[{"AchievementID":1,"SerializableTask":{"CurrentAmount":5,"Completed":true},"UnlockDate":"x","IsRewardPending":true},{"AchievementID":2}]}]}""",
        """{"m_AchievementsSections":[{"AchievementSectionsType":0,"Achievements":[{"AchievementID":1,"SerializableTask":{"CounterType":0,"CurrentAmount":7,"TargetAmount":9,"Completed":true,"TargetCardId":-1,"TargetCardType":-1,"TargetBuildingId":0,"SeasonWonData":{"Month":0,"Year":0},"Conditions":[]},"IsPresented":false,"UnlockDate":"x","IsNotified":true,"IsRewardPending":true},{"AchievementID":2,"SerializableTask":null,"IsPresented":false,"UnlockDate":"","IsNotified":false,"IsRewardPending":false}]}]}"""
    )]
    [InlineData(
        typeof(LoadoutChallengeData),
        """{"StartingTime":"2026-05-08","ChallengeCount":4,"RewardAmount":2}""",
        """{"StartingTime":"2026-05-08","ChallengeCount":3,"RewardAmount":3}""",
        """{"ChallengeCount":4,"RewardAmount":2}"""
    )]
    [InlineData(
        typeof(LoadoutChallengeData),
        """{"StartingTime":"2026-05-08","SerializableMission":{"SettingsId":2,"Task":{"CurrentAmount":3}}}""",
        """{"StartingTime":"2026-05-08","SerializableMission":{"SettingsId":2,"Task":{"CurrentAmount":1},"IsClaimed":true}}""",
        """{"SerializableMission":{"SettingsId":2,"Task":{"CounterType":0,"CurrentAmount":3,"TargetAmount":0,"Completed":false,"TargetCardId":-1,"TargetCardType":-1,"TargetBuildingId":0,"SeasonWonData":{"Month":0,"Year":0},"Conditions":[]},"IsClaimed":true,"CanBeSkipped":false}}"""
    )]
    [InlineData(
        typeof(CollectChallengeData),
        """{"StartingTime":"2026-05-08","ChallengeNumber":1,"CollectedResources":9}""",
        """{"StartingTime":"2026-05-08","ChallengeNumber":2,"CollectedResources":4}""",
        """{"ChallengeNumber":2,"CollectedResources":4}"""
    )]
    // The server has yet to hear of a duel on each device.
    [InlineData(
        typeof(MobWarsFeatureData),
        """{"DuelNumber":3,"DuelResults":[{"DuelId":"a","Points":100}]}""",
        """{"DuelNumber":2,"DuelResults":[{"DuelId":"a","Points":100},{"DuelId":"b","Points":20}]}""",
        """{"DuelNumber":3,"DuelResults":[{"EventId":null,"DuelId":"a","Result":false,"Points":100,"DuelTier":0},{"EventId":null,"DuelId":"b","Result":false,"Points":20,"DuelTier":0}]}"""
    )]
    // The second tier has begun anew.
    [InlineData(
        typeof(StoryModeEventData),
        """{"Stories":[{"StoryId":"a","StoryResources":5,"m_Chapters":[{"m_Levels":[{"m_State":3}]},{"m_Levels":[{"m_State":4}]}]}]}""",
        """{"Stories":[{"StoryId":"a","StoryResources":3,"m_Chapters":[{"m_Levels":[{"m_State":2},{"m_State":1}],"VotedOption":2},{"m_Levels":[{"m_State":1}],"Tier":1}]}]}""",
        """{"Stories":[{"StoryId":"a","StoryResources":5,"DoubleBoostEndTime":"0001-01-01T00:00:00","m_Chapters":[{"m_Levels":[{"m_State":3},{"m_State":1}],"VotedOption":2,"Tier":0},{"m_Levels":[{"m_State":1}],"VotedOption":0,"Tier":1}]}]}"""
    )]
    // What the player has on either device he has on both.
    [InlineData(
        typeof(CustomizationData),
        """{"m_Avatars":[{"Id":1,"IsUnlocked":true}]}""",
        """{"m_Avatars":[{"Id":1,"IsNotified":true},{"Id":2}]}""",
        """{"m_Avatars":[{"Id":1,"IsUnlocked":true,"IsNotified":true},{"Id":2,"IsUnlocked":false,"IsNotified":false}]}"""
    )]
    [InlineData(
        typeof(NoAdsCampaignsData),
        "{}",
        """{"FirstCampaignStartDate":5,"FirstCampaignEndDate":9}""",
        """{"FirstCampaignStartDate":5,"FirstCampaignEndDate":9}"""
    )]
    [InlineData(
        typeof(CityData),
        """{"Resources":9}""",
        """{"Buildings":[{"Id":3,"Level":4}]}""",
        """{"Resources":9,"Buildings":[{"Id":3,"JobData":{"StartTime":"0001-01-01T00:00:00","State":0},"UpgradeJobData":{"StartTime":"0001-01-01T00:00:00","State":0},"Level":4,"VisualLevel":1,"Xp":0,"ConstructionState":2,"BuiltPercentage":0.0}]}"""
    )]
    // What was claimed on one device can't be claimed on the other.
    [InlineData(
        typeof(CityData),
        """{"Buildings":[{"Id":3,"Level":6,"UpgradeJobData":{"StartTime":"2026-05-08T00:00:00"}}]}""",
        """{"Buildings":[{"Id":3,"Level":5,"UpgradeJobData":{"StartTime":"2026-05-08T00:00:00","State":2}}]}""",
        """{"Buildings":[{"Id":3,"JobData":{"StartTime":"0001-01-01T00:00:00","State":0},"UpgradeJobData":{"StartTime":"2026-05-08T00:00:00","State":0},"Level":6,"VisualLevel":1,"Xp":0,"ConstructionState":2,"BuiltPercentage":0.0}]}"""
    )]
    // Claimed missions don't come again.
    [InlineData(
        typeof(CityData),
        """{"MissionsData":{"MissionIndex":2,"Missions":[{"SettingsId":1},{"SettingsId":2,"IsClaimed":true}]}}""",
        """{"MissionsData":{"MissionIndex":3,"Missions":[{"SettingsId":2},{"SettingsId":3}]}}""",
        """{"MissionsData":{"Missions":[{"SettingsId":2,"Task":null,"IsClaimed":true,"CanBeSkipped":false},{"SettingsId":3,"Task":null,"IsClaimed":false,"CanBeSkipped":false}],"MissionIndex":3}}"""
    )]
    // The other one is a whole diorama behind, in a late segment.
    [InlineData(
        typeof(DioramaProgressData),
        """{"DioramaIndex":3,"DioramaSegmentIndex":1,"Resources":500}""",
        """{"DioramaIndex":2,"DioramaSegmentIndex":6,"Resources":7}""",
        """{"DioramaIndex":3,"DioramaSegmentIndex":1,"Resources":500}"""
    )]
    // The same bricks, which the other one has partly built, and some more.
    [InlineData(
        typeof(DioramaProgressData),
        """{"DioramaSegmentIndex":1,"DioramaSegmentSpentResources":100,"Resources":500}""",
        """{"DioramaSegmentIndex":1,"DioramaSegmentSpentResources":400,"Resources":270}""",
        """{"DioramaSegmentIndex":1,"DioramaSegmentSpentResources":400,"Resources":270}"""
    )]
    // Each has bought one of today's cards.
    [InlineData(
        typeof(ShopCardsOfferData),
        """{"OfferTime":"2026-05-08","Cards":[{"CardDataId":1,"Purchased":true},{"CardDataId":2}]}""",
        """{"OfferTime":"2026-05-08","Cards":[{"CardDataId":1},{"CardDataId":2,"Purchased":true}]}""",
        """{"Cards":[{"CardDataId":1,"Price":0,"Purchased":true,"Amount":0},{"CardDataId":2,"Price":0,"Purchased":true,"Amount":0}]}"""
    )]
    public void Two_devices_records_become_one(Type type, string own, string other, string merged)
    {
        // Changed in place by the merge, so the result is this device's record and not a third
        // one. The order of the two texts matters: for VIPData the reward to give stays "a", this
        // device's, though the other has "b".
        BaseData record = Read(own);
        // Values that belong together must come from one side. In the same diorama segment, 100
        // spent with 500 left makes 600 bricks, and 400 with 270 makes 670; the second pair is
        // taken whole, since 400 with 500 would invent bricks. Preferences go by their marks of
        // change: Shields becomes 2, changed at 8 after 5, and Old disappears because its removal
        // at 8 is later too. Both has 4 at 9 and 7 at 8, and ends as the larger 7 with the later
        // mark 9, while the lists [1,2] and [2,3] unite.
        record.MergeWith(Read(other));
        // JObject.Parse turns strings with a date and time into dates. The expected text goes
        // through the same call below, so both sides are formatted alike.
        var written = JObject.Parse(Json.Record.Write(record));
        // Picks from the result just the members that the expected text names, so a case can leave
        // out what it is not about. A named member that was not written becomes null here and
        // fails against any other value. What lies inside a named member is compared whole, which
        // is why the expected texts spell out nested members that neither device had set.
        Assert.Equal(
            Sorted(merged),
            Sorted(new JObject(JObject.Parse(merged).Properties().Select(x => new JProperty(x.Name, written[x.Name]))).ToString())
        );

        // Members missing from a text keep the values of a new object. That is where the expected
        // TargetCardId of -1 and VisualLevel of 1 come from, though no input has them.
        BaseData Read(string text) => (BaseData)Json.Record.Read(text, type)!;
    }

    /// <summary>
    /// CurrentMoves tells which copy was kept. In the first case state and wins are equal, so the
    /// copy with 2 moves is ahead of the one with none. In the second this device's copy has no
    /// DuelState, and it stays although the other has 4 wins against 3 and 2 moves, so 0 is
    /// expected. Wins alone therefore don't decide.
    /// </summary>
    [Theory]
    [InlineData("""{"DuelId":"a","DuelState":1,"PlayerWins":1}""", """{"DuelId":"a","DuelState":1,"PlayerWins":1,"CurrentMoves":2}""", 2)]
    [InlineData("""{"DuelId":"a","PlayerWins":3}""", """{"DuelId":"a","DuelState":1,"PlayerWins":4,"CurrentMoves":2}""", 0)]
    public void Of_one_duel_on_two_devices_the_copy_that_is_ahead_counts(string own, string other, int moves)
    {
        // The space before the last brace again keeps it apart from the insertion's own closing
        // braces.
        MobWarsFeatureData Read(string duel) => Json.Record.Read<MobWarsFeatureData>($$"""{"DuelData":{{duel}} }""")!;
        var record = Read(own);
        record.MergeWith(Read(other));
        Assert.Equal(moves, record.DuelData.CurrentMoves);
    }

    private static string Sorted(string json)
    {
        // Dates stay plain strings here. Parsed, they would be formatted anew, and the round trip
        // could no longer tell whether a time came back with the same digits and the same zone
        // mark.
        var all = JsonConvert.DeserializeObject<JObject>(json, new JsonSerializerSettings { DateParseHandling = DateParseHandling.None })!;
        // Sorts the outermost members alone, one to a line, so a failure points to the member that
        // differs. Nested objects keep their order, so the texts above must list nested members in
        // the order in which they are written.
        return string.Join('\n', all.Properties().OrderBy(x => x.Name, StringComparer.Ordinal).Select(x => x.ToString(Formatting.None)));
    }
}
