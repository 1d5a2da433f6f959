/*
 * Shows the visible missions as rows and plays their claim, departure and arrival. Init builds the
 * rows afresh; after that, ClaimMission pays for one, AnimateMissionDisappear takes its row away,
 * and AnimateMissionsAppear closes the gaps and brings in what the manager now shows. The buttons
 * change nothing themselves but raise OnClaimMissionsRequested. The manager decides which missions
 * are visible, while m_Missions holds the rows on screen, so the two differ between a claim and
 * the next arrival.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The rows of the visible missions, and under them the button that claims or skips. Rows leave to the left and come from below.</summary>
public sealed class PreludeSeasonMissionsContainer : Component
{
    private const float RowHeight = 144,
        Pitch = RowHeight + 22,
        ButtonsHeight = 176,
        DisappearDuration = 0.3f,
        AppearDuration = 0.4f,
        ClaimSeconds = 0.5f;

    [Inject]
    private IPreludeSeasonManager m_PreludeSeasonManager = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    /// <summary>
    /// Keyed by the mission object, so the missions of a new chapter get rows of their own.
    /// </summary>
    private readonly Dictionary<PreludeSeasonMission, MissionWidget> m_Missions = [];
    private Node m_MissionsRoot = null!;
    private Button m_ClaimMissions = null!,
        m_SkipMissions = null!;

    /// <summary>True asks to skip the optional ones.</summary>
    public event Action<bool>? OnClaimMissionsRequested;

    protected override void Build(Builder b)
    {
        // The window reaches into the margins, so that it cuts off no stroke.
        var reach = new Edges(FeatureFrame.Margin, 0, FeatureFrame.Margin, 10);
        b.Strip(Align.Top, 0)
            .Child("Window", c =>
                c.Fill(new Edges(-FeatureFrame.Margin, ButtonsHeight, -FeatureFrame.Margin, -10))
                    .With<Mask>()
                    .Child(out m_MissionsRoot, r => r.Fill(reach))
            )
            .Button(out m_ClaimMissions, "action", Localization.GetTranslation("Kit_Claim"), at: new(0, 0), pin: Align.Bottom)
            .Button(
                out m_SkipMissions,
                "neutral",
                Localization.GetTranslation("Prelude_Skip"),
                size: new(440, 120),
                at: new(0, 30),
                pin: Align.Bottom
            );
        m_ClaimMissions.OnClick(() => OnClaimMissionsRequested?.Invoke(false));
        m_SkipMissions.OnClick(() => OnClaimMissionsRequested?.Invoke(true));
    }

    /// <summary>The bars fill up from where the player last saw them.</summary>
    public void Init()
    {
        foreach (var row in m_Missions.Values)
            row.Destroy();
        m_Missions.Clear();
        // Room for the full number of rows even when fewer are left, so the buttons stay in place.
        // Three rows give 3 * 166 - 6 + 176 = 668, with 16 between the last row and the button
        // area.
        Rect.Height = m_PreludeSeasonManager.MaxConcurrentVisibleMissions * Pitch - 6 + ButtonsHeight;
        foreach (var (place, mission) in m_PreludeSeasonManager.VisibleMissions.Index())
        {
            CreateRow(mission, place).InitFromPrevProgress(mission.BaseMission, null, mission.PreviousProgress);
            // Has to follow the line above, which still needs the old progress as the bar's
            // starting point.
            mission.UpdateMissionProgressShown();
        }
        RefreshButtons();
    }

    public void HideButtons() => m_ClaimMissions.Active = m_SkipMissions.Active = false;

    public IEnumerator<Wait> ClaimMission(PreludeSeasonMission mission)
    {
        // The mission must have a row. It is fetched here because the next line already takes the
        // mission out of VisibleMissions.
        var row = m_Missions[mission];
        m_PreludeSeasonManager.GiveRewardAndClaimMission(mission);
        m_RewardsEmitter.EmitParticles(mission.BaseMission.Reward, row.ParticleStartPosition);
        // The row changes to claimed only once the particles have had time to leave it.
        yield return Wait.Seconds(ClaimSeconds);
        row.ClaimReward(isRv: false);
    }

    public void AnimateMissionDisappear(PreludeSeasonMission mission)
    {
        // Taken out at once, so that AnimateMissionsAppear no longer counts the row, though it
        // stays on screen until the tween ends.
        m_Missions.Remove(mission, out var row);
        // Its own width and both margins to the left, which is beyond the window's edge.
        var beside = row!.Rect.Anchored with { X = -row.Rect.Width - 2 * FeatureFrame.Margin };
        row.AnchorTo(beside, DisappearDuration).Ease(Ease.InCubic).Then(() => row.Destroy());
    }

    public IEnumerator<Wait> AnimateMissionsAppear()
    {
        // New rows start below the visible places: with three places the first starts at place 3,
        // at -498, and a second at place 4.
        int below = m_PreludeSeasonManager.MaxConcurrentVisibleMissions;
        foreach (var (place, mission) in m_PreludeSeasonManager.VisibleMissions.Index())
        {
            // A new row comes in empty, and its bar fills once it has arrived.
            if (!m_Missions.TryGetValue(mission, out var row))
            {
                row = CreateRow(mission, below++);
                row.NoAnimatedRefreshFromPrevProgress(mission.BaseMission, null, 0);
                mission.UpdateMissionProgressShown();
            }
            // Rows that stayed move too, up into the gaps. Init waits for the end of the move, so
            // the bar fills in view.
            row.AnchorTo(PositionOf(place), AppearDuration).Ease(Ease.OutCubic).Then(() => row.Init(mission.BaseMission));
        }
        // As long as the moves above, so that the buttons are offered only when the rows are in
        // place.
        yield return Wait.Seconds(AppearDuration);
        RefreshButtons();
    }

    private static Vector2 PositionOf(int place) => new(0, -place * Pitch);

    private MissionWidget CreateRow(PreludeSeasonMission mission, int place)
    {
        var row = m_Missions[mission] = Create<MissionWidget>(m_MissionsRoot);
        row.Name = $"Mission{mission.Index + 1}";
        row.Rect.Height = RowHeight;
        row.Rect.Anchored = PositionOf(place);
        return row;
    }

    /// <summary>
    /// Claiming goes first: one complete mission hides the skip button, which also needs the
    /// visible missions to be optional without exception.
    /// </summary>
    private void RefreshButtons()
    {
        var missions = m_PreludeSeasonManager.VisibleMissions;
        bool canClaim = missions.Any(mission => mission.IsComplete);
        Offer(m_ClaimMissions, canClaim);
        Offer(m_SkipMissions, !canClaim && missions.All(mission => mission.IsOptional));
    }

    private static void Offer(Button button, bool isOffered)
    {
        // Read before Active is set, so a button that was already there does not pop up again.
        bool comes = isOffered && !button.Active;
        button.Active = isOffered;
        if (comes)
            button.PopUp();
    }
}
