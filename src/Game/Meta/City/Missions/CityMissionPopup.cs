/*
 * Shows the active missions in rows and claims the finished ones. OnOpening creates one row per
 * mission; ClaimRoutine claims them one after another, asks the controller for successors, and
 * ReplaceMissions slides those into the freed rows. m_Rows pairs each row with the mission it
 * shows at the moment, and Refresh redraws from these pairs. The popup closes once no row is left.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The city's open missions. One button claims all that are done, and the next ones slide into their places.</summary>
public sealed class CityMissionPopup : UIScreen
{
    private const float ClaimSeconds = 0.7f,
        SlideSeconds = 0.35f;

    [Inject]
    private CityMissionsController m_Missions = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    [Inject]
    private CityModel m_City = null!;

    private readonly List<(MissionRow Row, MissionBase Mission)> m_Rows = [];
    private EventPopup m_Popup = null!;
    private Column m_List = null!;
    private Button m_ClaimAll = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "city", "City_Missions", c =>
            c.Label("note", "City_MissionsIntro")
                .Column(out m_List, l => l.Flex(), gap: 18)
                .Button(out m_ClaimAll, "confirm", Localization.GetTranslation("Kit_Claim"), "icons/chest", size: new(460, 120))
        );

    protected override void OnCreated() => m_ClaimAll.OnClick(() => Run(ClaimRoutine()));

    protected override void OnOpening()
    {
        new SpriteRef(m_City.Settings.GetTownHallConfig().GetPictureForLevel(m_City.TownHallLevel)).ShowIn(m_Popup.Hero);
        foreach (var mission in m_Missions.ActiveMissions)
        {
            // The row gets a node of its own in the column, so that it can slide sideways within
            // it while its place stays.
            var place = new Node("Place", m_List);
            place.Rect.Strip(Align.Top, MissionRow.Height);
            var row = Create<MissionRow>(place);
            m_Rows.Add((row, mission));
        }
        Refresh();
    }

    private void Refresh()
    {
        foreach (var (row, mission) in m_Rows)
        {
            row.Show(mission.MissionIcon, mission.Description, mission.CurrentAmount, mission.TargetAmount, mission.IsClaimed);
            row.Reward.Show(mission.Reward.RewardTypeDef!.Icon, mission.Reward.Amount);
        }
        m_ClaimAll.Active = m_Missions.ActiveMissions.Any(mission => mission.IsComplete);
        // Lifts the lock that ClaimRoutine set, since the same button serves the next missions.
        m_ClaimAll.Interactable = true;
    }

    private IEnumerator<Wait> ClaimRoutine()
    {
        m_UiFrame.RequestUIInteractionBlock();
        m_ClaimAll.Interactable = false;
        // The finally below lifts the block on input even if a claim or a slide throws.
        try
        {
            // The filter is evaluated row by row across the waits, so a mission further down that
            // is completed meanwhile is claimed too. m_Rows must not change during this loop, or
            // the enumeration throws.
            foreach (var (row, mission) in m_Rows.Where(x => x.Mission.IsComplete))
            {
                m_Missions.Claim(mission);
                Sound.Post("cityClaim", this);
                m_Emitter.EmitParticles(mission.Reward, row.Reward.Picture.Rect.Center);
                row.PunchScale(new(0.05f), 0.3f, 1);
                yield return Wait.Seconds(ClaimSeconds);
            }
            // Only after all claims, because UpdateMissions drops the claimed missions and answers
            // their successors.
            yield return Wait.For(ReplaceMissions(new(m_Missions.UpdateMissions())));
        }
        finally
        {
            m_UiFrame.RequestUIInteractionUnblock();
        }
        if (m_Rows.Count == 0)
            UI_Close();
    }

    private IEnumerator<Wait> ReplaceMissions(Queue<MissionBase> newMissions)
    {
        // FindAll gives a separate list, so m_Rows can be changed while this one is walked.
        var leaving = m_Rows.FindAll(x => x.Mission.IsClaimed);
        foreach (var (row, _) in leaving)
            row.AnchorTo(new(EventPopup.Width * 1.2f, 0), SlideSeconds).Ease(Ease.InCubic);
        yield return Wait.Seconds(SlideSeconds + 0.05f);
        foreach (var old in leaving)
        {
            // Successors may be fewer than freed rows: with two claimed and one new, the first row
            // is reused and the second removed.
            if (newMissions.TryDequeue(out var mission))
            {
                m_Rows[m_Rows.IndexOf(old)] = (old.Row, mission);
                // Rows leave towards +1.2 widths and come in from -1.2, so the jump between
                // happens out of sight.
                old.Row.Rect.Anchored = new(-EventPopup.Width * 1.2f, 0);
                old.Row.AnchorTo(default, SlideSeconds).Ease(Ease.OutCubic);
                continue;
            }
            m_Rows.Remove(old);
            // The parent is the place made in OnOpening; destroying it closes the gap in the
            // column as well.
            old.Row.Parent!.Destroy();
        }
        Refresh();
        yield return Wait.Seconds(SlideSeconds);
    }
}
