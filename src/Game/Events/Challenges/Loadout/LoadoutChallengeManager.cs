/*
 * Runs the loadout challenge: draws cards and a mission, follows the mission's progress, and pays
 * stars on a claim. Joining draws a new challenge, while a later start rebuilds the saved one;
 * both paths end in Follow, which ties the cards to the mission and saves it. Progress raises a
 * flag that the widget clears once its bar has caught up, and CheckChallengeCompletion then
 * announces a claimable reward. Claiming draws the next challenge at once. The cards must be in
 * place before the mission is followed, and the mission before the widget is created.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>On some days of the week a mission pays stars, and counts only while the player fights with cards that were drawn for him.</summary>
public sealed class LoadoutChallengeManager(
    LoadoutMissionsConfig missions,
    LoadoutChallengeData data,
    ConfigurationProvider<LoadoutChallengeConfiguration> config,
    IDateTimeProvider clock,
    ArmoryManager armory,
    MissionFactory missionFactory,
    IPlayerStanding standing,
    IPreludeSeasonManager prelude,
    RewardsManager rewards,
    LoadOutChallengeUi ui
) : EventManagerBase<LoadoutChallengeData, LoadoutChallengeConfiguration>(data, clock), ILoadoutChallengeManager
{
    private static readonly CardType[] s_CardTypes = [CardType.Mob, CardType.Cannon, CardType.Champion, CardType.Ultimate];

    private List<CardData> m_Cards = [];

    public Signal OnEquipButtonClicked { get; } = new();
    public Signal OnRequiredCardsEquipped { get; } = new();
    public Signal OnRewardAvailable { get; } = new();
    public Signal OnChallengeCompleted { get; } = new();

    /// <summary>The widget has something to catch up with.</summary>
    public bool ChallengeProgressChangedOrCompleted { get; private set; }

    public IReadOnlyList<CardData> ChallengeCardsList => m_Cards;

    /// <summary>None outside the event.</summary>
    public MissionBase? ChallengeMission { get; private set; }

    public Sprite? MissionIconSprite => ChallengeMission?.MissionIcon;
    public int ChallengeCount => m_Data.ChallengeCount;
    /// <summary>
    /// The count is checked because TrueForAll is true for an empty list, which would pass for
    /// equipped.
    /// </summary>
    public bool HasRequiredCards => IsPlayerOnEvent && m_Cards.Count > 0 && m_Cards.TrueForAll(armory.IsCardSelected);

    protected override LoadoutChallengeConfiguration Config => config.Config;
    protected override IEventManagerScheduler Scheduler { get; } =
        new DailyEventManagerBase<LoadoutChallengeData, LoadoutChallengeConfiguration>(data, config.Config, clock);
    protected override bool AutoJoinEvent => true;
    protected override bool AutoAnticipationTime => true;
    protected override bool AutoResetOnEnd => true;

    public bool IsCardInTheChallenge(CardData? card) => card is not null && m_Cards.Exists(prescribed => prescribed.Id == card.Id);

    public void EquipRequiredCards()
    {
        // Selecting the cards does not turn the widget. That waits for CheckEquippedCards, once
        // the decks have shown them.
        m_Cards.ForEach(armory.SelectCard);
        OnEquipButtonClicked.Invoke();
    }

    public void CheckEquippedCards()
    {
        if (HasRequiredCards)
            OnRequiredCardsEquipped.Invoke();
    }

    public void CheckChallengeCompletion()
    {
        if (ChallengeMission is not { IsClaimable: true })
            return;
        ChallengeProgressChangedOrCompleted = true;
        OnRewardAvailable.Invoke();
    }

    public void ResetProgressFlag() => ChallengeProgressChangedOrCompleted = false;

    /// <summary>Gives the stars and draws the next challenge. None, with nothing done, while there is nothing to claim.</summary>
    public RewardDefinition? ClaimChallenge()
    {
        if (!IsPlayerOnEvent || ChallengeMission is not { IsClaimable: true } mission)
            return null;
        var stars = new RewardDefinition(rewards.Rewards.OfType<StarsRewardDefinition>().First(), mission.Reward.Amount);
        rewards.GiveReward(stars, EGameLocation.loadout_challenge);
        // StartChallenge ends in a save, so the raised count is stored together with the next
        // mission. The reward is built before that, from the mission that StartChallenge disposes.
        m_Data.ChallengeCount++;
        OnChallengeCompleted.Invoke();
        StartChallenge();
        return stars;
    }

    public override void Dispose()
    {
        DropMission();
        base.Dispose();
    }

    /// <summary>While its day lasts the player joins again at once, with a new challenge.</summary>
    internal void CHEAT_ClearChallenge() => ResetEvent();

    protected override void InitializeEventDataInternal()
    {
        if (!IsPlayerOnEvent)
            return;
        ResumeChallenge();
        ui.CreateWidget();
        CheckEquippedCards();
    }

    protected override void JoinEvent()
    {
        // With the default minimum of 5, a player at index 4 stays out and one at 5 can join.
        if (!Config.IsFeatureEnabled || standing.BaseProgressIndex < Config.MinimumDioramaIndex || prelude.IsFeatureEnabled)
            return;
        base.JoinEvent();
        StartChallenge();
        ui.CreateWidget();
    }

    protected override void ResetEvent()
    {
        ui.DestroyWidget();
        DropMission();
        // Emptied before the signal, so that a listener asking IsCardInTheChallenge gets false.
        m_Cards = [];
        OnChallengeCompleted.Invoke();
        base.ResetEvent();
    }

    private void StartChallenge()
    {
        GenerateRandomCards();
        GenerateRandomMission();
        ChallengeProgressChangedOrCompleted = true;
    }

    private void ResumeChallenge()
    {
        m_Cards = [];
        foreach (int id in m_Data.ChallengeCardsIdList)
        {
            // A card that the armory does not return is logged and left out: of the ids 3 and 7,
            // with 7 missing, the challenge goes on with 3 alone.
            if (armory.GetCard(id) is { } card)
                m_Cards.Add(card);
            else
                ZorvicLogger.LogError($"Card with id {id} not found at current loadout");
        }
        // Without any card the mission could never begin.
        if (m_Cards.Count == 0)
            GenerateRandomCards();
        // Nothing saved, or a mission that cannot be recreated from the present list, leads to a
        // new draw; the cards stay as they are.
        if (
            m_Data.SerializableMission.Task is not null
            && missionFactory.RecreateMissionFromStruct(m_Data.SerializableMission, missions.Missions) is { } saved
        )
            Follow(saved);
        else
            GenerateRandomMission();
    }

    /// <summary>One of each kind; then coins are tossed, and each head takes one away.</summary>
    private void GenerateRandomCards()
    {
        m_Cards = [.. s_CardTypes.Select(armory.GetUnlockedCards).Where(cards => cards.Count > 0).Select(cards => Rng.Pick(cards))];
        // The upper bound is left out, so the toss gives 0 or 1. With even tosses, four cards stay
        // four in 1/2 of the draws, become three in 1/4, two in 1/8 and one in 1/8; the last card
        // is not removed.
        while (Rng.Int(0, 2) == 0 && m_Cards.Count > 1)
            m_Cards.RemoveAt(Rng.Int(0, m_Cards.Count));
        m_Data.ChallengeCardsIdList = m_Cards.ConvertAll(card => card.Id);
    }

    private void GenerateRandomMission()
    {
        var entry = Rng.Pick(missions.MissionSettings);
        int step = Rng.Int(0, entry.BaseTargetsAmount.Count);
        // The target must be in the setting before CreateMission gets it, and RewardAmount must be
        // set before Follow, which puts it on the mission. Both come from the same step, so the
        // stars match the target.
        entry.MissionSetting.TaskSetting.TargetAmount = missions.Target(entry, step, standing.LeagueId);
        m_Data.RewardAmount = missions.Stars(step, standing.LeagueId);
        Follow(missionFactory.CreateMission(entry.MissionSetting, canSkipMission: false));
    }

    private void Follow(MissionBase mission)
    {
        DropMission();
        ChallengeMission = mission;
        mission.OverrideRewardDefinition(new(mission.Reward.RewardTypeDef, m_Data.RewardAmount));
        // One condition for each card. A recreated mission passes here too, so it gets its
        // conditions again after each start.
        mission.OverrideConditions([.. m_Cards.Select(card => new ConditionUseCard(armory, card.Id))]);
        mission.OnMissionProgressed += OnMissionProgressed;
        mission.OnMissionCompleted += OnMissionProgressed;
        SaveMission();
    }

    private void DropMission()
    {
        ChallengeMission?.Dispose();
        ChallengeMission = null;
    }

    private void OnMissionProgressed()
    {
        // Completion too is just flagged and saved here; the reward is announced by
        // CheckChallengeCompletion.
        ChallengeProgressChangedOrCompleted = true;
        SaveMission();
    }

    private void SaveMission()
    {
        m_Data.SerializableMission = ChallengeMission!.ToSerializable();
        m_Data.Save();
    }
}
