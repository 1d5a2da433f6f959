/*
 * Draws the missions of one container and lets the player claim, double or skip them. OnEnable
 * fetches the container from the seasons manager and listens to it; rotation, progress, skipping
 * and bonus requests then lead to Refresh, which rebuilds timer, rows and buttons from the current
 * state. Claiming is split in two: ClaimMissions books all claimable missions at once, and
 * ShowClaims plays them row by row. While that runs, m_IsShowingClaims holds Refresh back, so the
 * rows keep their missions until the last one is stamped.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One list of the missions tab: its time, its rows, and below them the buttons that claim or ask for more.</summary>
public sealed class SeasonsScreenMissionsContainerController : Component
{
    private const float SecondsToStamp = 0.5f,
        SecondsBetweenClaims = 0.5f;

    /// <summary>
    /// Must be set before OnCreate, which hands it to the bonus requester; it also selects the
    /// title and the container.
    /// </summary>
    public SeasonMissionsContainerType Type;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    /// <summary>
    /// A pool in display order: row i shows mission i. It grows when needed, and surplus rows are
    /// hidden, not removed.
    /// </summary>
    private readonly List<MissionWidget> m_MissionWidgets = [];
    private SeasonMissions m_SeasonMissions = null!;
    private TimerChip m_Timer = null!;
    private Column m_Rows = null!;
    private Row m_ClaimButtons = null!;
    private Button m_Claim = null!;
    private RewardedVideoButton m_Double = null!;
    private SeasonBonusMissionRequester m_BonusRequester = null!;
    private bool m_IsShowingClaims;

    /// <summary>
    /// Weekly and seasonal lists offer no extra rounds.
    /// </summary>
    private bool CanRequestBonusMissions => Type == SeasonMissionsContainerType.Daily;

    private string TitleKey =>
        Type switch
        {
            SeasonMissionsContainerType.Daily => "Season_DailyMissions",
            SeasonMissionsContainerType.Weekly => "Season_WeeklyMissions",
            _ => "Season_SeasonalMissions",
        };

    protected override void Build(Builder b) =>
        b.Flex()
            .With<Column>(c => c.Gap = FeatureFrame.Gap)
            .Heading(TitleKey, end => end.TimerChip(out m_Timer))
            .Column(out m_Rows, c => c.Flex(), FeatureFrame.Gap)
            .Row(out m_ClaimButtons, BuildClaimButtons, FeatureFrame.Gap)
            .Use(out m_BonusRequester);

    private void BuildClaimButtons(Builder b) =>
        b.Button(out m_Claim, "confirm", Localization.GetTranslation("Kit_Claim"), size: new(400, 120))
            .VideoButton(out m_Double, "SeasonMission", caption: Localization.GetTranslation("Season_ClaimDouble"), size: new(400, 120), values: x =>
                x.DisableAfterWatch = false
            );

    protected override void OnCreate()
    {
        m_Timer.LateFrom = TimeSpan.Zero;
        m_Claim.OnClick(() => ClaimMissions(multiplier: 1));
        m_Double.Init(() => ClaimMissions(multiplier: 2));
        m_BonusRequester.Init(Type, Refresh);
    }

    protected override void OnEnable()
    {
        // Cleared before the Refresh below, which would otherwise return at once.
        m_IsShowingClaims = false;
        m_SeasonMissions = m_SeasonsManager.GetMissions(Type);
        m_SeasonMissions.OnMissionsRotated.Listen(WhileOn, Refresh);
        m_SeasonMissions.OnMissionProgressed.Listen(WhileOn, RefreshLater);
        // A selected card may change what a row urges the player to do, so just that part of the
        // rows is redrawn.
        m_ArmoryManager.OnCardSelected.Listen(WhileOn, RefreshCallsToAction);
        Refresh();
    }

    /// <summary>A pack from the day's chest may finish a mission before the player's eyes; the list is put in order after this event.</summary>
    private void RefreshLater() => Tween.Later(0.01f, Refresh, owner: this);

    private void Refresh()
    {
        // Reordering the rows during the show would put other missions under the widgets being
        // stamped. An inactive list can be skipped too, since OnEnable refreshes it.
        if (m_IsShowingClaims || !ActiveInTree)
            return;
        m_Timer.Active = m_SeasonMissions.ShouldMissionsRotate;
        // The refresh time is read inside the callback, so the countdown follows a new one without
        // being set up again.
        if (m_Timer.Active)
            m_Timer.CountDown(() => m_SeasonMissions.RefreshTime - m_Clock.Now);
        ShowRows(m_SeasonMissions.Missions);
        m_ClaimButtons.Active = m_SeasonMissions.HasClaimable;
        // Completed is not enough: with two of three missions claimed, the strip stays hidden.
        m_BonusRequester.Active = CanRequestBonusMissions && m_SeasonMissions.Missions.All(mission => mission.IsClaimed);
    }

    /// <summary>
    /// Reads the old bar positions before any row gets its new mission. Hidden rows are left out:
    /// they keep their last mission, which may meanwhile be shown by another row, and ToDictionary
    /// throws on a duplicate key.
    /// </summary>
    private void ShowRows(IReadOnlyList<MissionBase> missions)
    {
        var skin = m_SeasonsManager.SeasonVisualConfig;
        // A mission may have moved to another row: its bar goes on from where the player saw it last.
        var shown = m_MissionWidgets.Where(row => row.Active).ToDictionary(row => row.Mission, row => row.Bar.Fraction);
        // The skip handler is attached at creation, so a reused row does not collect a second one.
        while (m_MissionWidgets.Count < missions.Count)
            m_MissionWidgets.Add(Create<MissionWidget>(m_Rows, row => row.OnSkipMission += OnSkipMissionPressed));
        foreach (var (i, row) in m_MissionWidgets.Index())
        {
            row.Active = i < missions.Count;
            if (!row.Active)
                continue;
            var mission = missions[i];
            row.ModifyColors(skin.MissionProgressColor);
            // Season points wear the icon of the season; for other rewards null is passed.
            var icon = mission.Reward.RewardTypeDef is SeasonPointsRewardDefinition ? skin.Icon : null;
            // A mission that was not on view has no old position: its bar starts full if it is
            // claimed, otherwise at 0.
            row.InitFromPrevProgress(mission, icon, shown.GetValueOrDefault(mission, mission.IsClaimed ? 1 : 0));
        }
    }

    private void RefreshCallsToAction(CardData selected) => m_MissionWidgets.ForEach(row => row.RefreshCallToActionIfNeeded());

    private void OnSkipMissionPressed(MissionWidget row)
    {
        m_SeasonsManager.SkipMission(Type, row.Mission);
        Refresh();
    }

    /// <summary>All are claimed at once, so that a video pays for each of them even if the player leaves while they are shown.</summary>
    private void ClaimMissions(int multiplier)
    {
        // The rows are collected into a list first, because claiming changes IsClaimable, and the
        // show needs the same rows afterwards.
        var rows = m_MissionWidgets.FindAll(row => row.Active && row.Mission.IsClaimable);
        foreach (var row in rows)
            m_SeasonsManager.ClaimMission(row.Mission, multiplier, Type);
        Run(ShowClaims(rows, multiplier));
    }

    private IEnumerator<Wait> ShowClaims(List<MissionWidget> rows, int multiplier)
    {
        m_IsShowingClaims = true;
        m_ClaimButtons.Active = false;
        // A row leaves the queue just before its reward is sent, so what remains has not been sent
        // yet. If the player leaves during the first of three rows, the finally block sends the
        // other two, and none twice.
        var waiting = new Queue<MissionWidget>(rows);
        try
        {
            while (waiting.TryDequeue(out var row))
            {
                SendReward(row, multiplier);
                yield return Wait.Seconds(SecondsToStamp);
                // Any multiplier above 1 comes from the video button.
                row.ClaimReward(isRv: multiplier > 1);
                yield return Wait.Seconds(SecondsBetweenClaims);
            }
        }
        finally
        {
            // The bar above counts what lands on it, so it must get all points also when the tab is left.
            foreach (var row in waiting)
                SendReward(row, multiplier);
            m_IsShowingClaims = false;
        }
        // Reached when the show runs to its end, and after the flag is cleared, so this Refresh
        // takes effect. If the tab is left, OnEnable does it on return.
        Refresh();
    }

    /// <summary>
    /// Visual only, as the mission is claimed by now. The amount has to include the multiplier: 50
    /// points doubled send 100 to the bar.
    /// </summary>
    private void SendReward(MissionWidget row, int multiplier) =>
        m_RewardsEmitter.EmitParticles(row.Mission.Reward.RewardTypeDef!, multiplier * row.Mission.Reward.Amount, row.ParticleStartPosition);
}
