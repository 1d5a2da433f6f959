/*
 * Floats at one building and offers what its state allows: starting a job, opening the upgrade or
 * claiming. Owner and City must be set before OnCreate, which subscribes to the building's events.
 * Refresh turns the state into card, progress and button; it runs on changes, on appearing and
 * after news. Tell puts news in place of these for a while, and Refresh holds back until the news
 * is over. Whether the camera has a Room decides between the high and the low stance, which differ
 * in pivot, scale, target and limits.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>
/// Stands over a building's roof: its name and level, and the one thing that can be done there now. When the city is fitted between
/// widgets it would hide the neighbours, so it stands before the door.
/// </summary>
public sealed class BuildingBubble : CityBubble, IClick
{
    private const float Width = 240,
        Inner = Width - 32;

    /// <summary>From the middle: beyond it stand the home page's columns of buttons.</summary>
    private const float Room = 356;

    /// <summary>From the top: above it stand the home page's counters.</summary>
    private const float Ceiling = 206;

    /// <summary>
    /// Scale of the low stance. Keep also needs it, to work out how tall the bubble is drawn.
    /// </summary>
    private const float LowScale = 0.78f;
    private const float XpDelay = 0.5f,
        XpSeconds = 1,
        NewsSeconds = 1.6f;

    public BuildingController Owner = null!;
    public CityBuildingsController City = null!;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private Panel m_Card = null!;
    private Button m_Action = null!;
    private Node m_Tail = null!,
        m_LevelChip = null!;
    private Text m_Name = null!,
        m_Level = null!;
    private BuildingProgress m_Progress = null!;
    private IconAmount m_News = null!;
    private FillBar m_XpBar = null!;
    private Routine? m_Telling;
    private bool m_IsLow;

    private Building Building => Owner.Building;

    /// <summary>The job that the building's state is about.</summary>
    private Job? JobInHand => Building.IsUpgrading ? Building.UpgradeJob : Building.CurrentBuildingJob;

    /// <summary>
    /// High, the bubble stands with its lower edge on the target; low, it hangs from it by its
    /// upper edge.
    /// </summary>
    protected override Vector2 Pivot => new(0.5f, m_IsLow ? 1 : 0);

    protected override void Build(Builder b) =>
        b.Size(Width, 0)
            .Fit(Axes.Vertical)
            .Child(out m_Tail, c => c.Size(34, 34).Ignore().Turn(new Vector3(0, 0, 45)).Panel("frame", p => p.Radius = 6))
            .Child("Card", c => c.Fill().Ignore().Panel(out m_Card, "city-bubble"))
            .Column(BuildLines, gap: 4, pad: new Edges(16, 22, 16, 10))
            .Child(out m_LevelChip, c =>
                c.Size(58, 58)
                    .Pin(Align.TopLeft)
                    .At(-26, 32)
                    .Ignore()
                    .Panel("city-level")
                    .Text(out m_Level, "city-level", size: new(52, 46), at: new(0, 3))
            );

    private void BuildLines(Builder b) =>
        b.Text(out m_Name, "city-name", size: new(Inner - 36, 40))
            .IconAmount(out m_News, textSize: 32)
            .FillBar(out m_XpBar, "violet", size: new(Inner, FillBar.Height))
            .Button(out m_Action, "low-confirm", "0", "icons/brick", size: new(Inner, 76))
            .Use(out m_Progress, new Template<BuildingProgress>(x => x.Width = Inner));

    protected override void OnCreate()
    {
        m_Name.Value = Building.BuildingConfig.BuildingName;
        Building.OnChanged.Listen(this, Refresh);
        Building.OnXpAdded += ShowXp;
    }

    protected override void OnEnable() => Appear();

    protected override void OnUpdate()
    {
        // True when the stance is out of date, since m_IsLow holds whether there was a Room at the
        // last Appear. The bubble thus pops up anew once per switch, not in every frame.
        if (m_IsLow == City.CityCamera.Room is null)
            Appear();
    }

    protected override Vector2 Keep(Vector2 place)
    {
        // The place is that of the pivot. High, that is the lower edge, so the full height is
        // taken off to keep the top under the ceiling: 960 - 206 - 200 = 554 for a canvas of 1920
        // and a bubble of 200. Low, it is the upper edge, which stays at least the scaled height
        // above the room's bottom. Sideways the middle stays within 236 of the centre, 356 less
        // half the width.
        float highest = CanvasHeight / 2 - Ceiling - Rect.Size.Y;
        float y = City.CityCamera.Room is { } room ? MathF.Max(place.Y, room.Bottom + Rect.Size.Y * LowScale) : MathF.Min(place.Y, highest);
        return new(Math.Clamp(place.X, Width / 2 - Room, Room - Width / 2), y);
    }

    public void OnClick(Pointer pointer) => City.OpenBuildingView(Building);

    public void ClaimJob(Job job)
    {
        // Taken before the claim, so that the rewards fly from where the bubble stood, whatever
        // the claim does to its layout.
        var from = Rect.Center;
        if (!job.Claim(job is UpgradeJob ? EGameLocation.base_upgrade_claim : EGameLocation.base_job_claim))
            return;
        Sound.Post("cityClaim", Owner);
        // A celebration shows by itself what the upgrade has brought.
        if (!City.CityUi.IsShown)
            return;
        Owner.Hop();
        foreach (var reward in job.Config.Rewards)
            if (reward is { RewardDefinition: { } given, Amount: > 0 })
                m_Emitter.EmitParticles(given, from);
    }

    /// <summary>A new level has brought one. The town hall has none.</summary>
    public void ShowSkillPoints()
    {
        if (Building.SkillPoints > 0)
            Tell("icons/trophy", Localization.GetFormattedTranslation("City_SkillPoints", Building.SkillPoints), Pause(NewsSeconds));
    }

    private void OpenUpgrade() => City.OpenBuildingView(Building, upgrade: true);

    /// <summary>Shields for which there is no room would be gone: the sheet says so first.</summary>
    private void ClaimJobInHand()
    {
        if (JobInHand is BuildingJob { LostShields: > 0 })
            City.OpenBuildingView(Building);
        else
            ClaimJob(JobInHand!);
    }

    private void StartJob()
    {
        var job = Building.CurrentBuildingJob!;
        // Jobs for cards are always started from the building's view, which opens on its inner
        // page only if the job can be done. Other jobs go there when they would be in vain or
        // can't be done, and start at once otherwise.
        if (job is CardsJob || job.IsInVain || !job.CheckIfCanDoJob())
        {
            City.OpenBuildingView(Building, showInnerView: job is CardsJob && job.CheckIfCanDoJob());
            return;
        }
        job.Start(EGameLocation.base_job_start);
        Sound.Post("cityStart", Owner);
    }

    private void ShowXp(int startingXp, int toAddXp)
    {
        // Read once, so that the bar keeps its scale until the news is over. From 30 of 100 with
        // 20 more, the bar stands at 30 for half a second, fills to 50 within one second and rests
        // there for another half.
        int need = Building.XpForNextLevel;
        m_XpBar.Show(startingXp, need);
        Tell("icons/city-xp", "+" + NumberAbbreviation.SimpleFormat(toAddXp), Fill());

        IEnumerator<Wait> Fill()
        {
            // Telling has just switched the bar off with the other parts, so it can only be shown
            // from within the routine.
            m_XpBar.Active = true;
            yield return Wait.Seconds(XpDelay);
            m_XpBar.Show(startingXp + toAddXp, need, XpSeconds);
            yield return Wait.Seconds(XpSeconds + XpDelay);
        }
    }

    private static IEnumerator<Wait> Pause(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    /// <summary>News take the place of the buttons for a moment.</summary>
    private void Tell(string icon, string text, IEnumerator<Wait> meanwhile)
    {
        // The latest news wins. Left running, the older routine would call Refresh in the middle
        // of the new one.
        m_Telling?.Stop();
        m_Telling = Run(Telling());

        IEnumerator<Wait> Telling()
        {
            m_Action.Active = m_Progress.Active = m_XpBar.Active = false;
            m_News.Active = true;
            Arrange();
            m_News.Show(icon, text);
            yield return Wait.For(meanwhile);
            // Cleared before Refresh, because this routine is still running and Refresh would
            // otherwise return early and leave the news standing.
            m_Telling = null;
            Refresh();
        }
    }

    private void Appear()
    {
        // The stance must be settled first, as the scale here and Arrange, through Refresh, depend
        // on it.
        m_IsLow = City.CityCamera.Room is not null;
        StopTweens();
        Scale = new(0.5f);
        this.ScaleTo(m_IsLow ? LowScale : 1, 0.3f).Ease(Ease.OutBack);
        Refresh();
    }

    private void Refresh()
    {
        m_Level.Number = Building.Level;
        // The level above is kept up to date even during news. IsRunning is asked as well, since a
        // routine that is cut short never clears the field.
        if (m_Telling is { IsRunning: true })
            return;
        // Null while the base's level locks the jobs: it matches no case below, so there is
        // neither progress nor button.
        EState? state = Building.AreJobsLockedByBaseLevel ? null : Building.State;
        m_News.Active = m_XpBar.Active = false;
        m_Progress.Show(state is EState.JobRunning or EState.Upgrading ? JobInHand : null);
        m_Card.Style = state is EState.JobCompleted or EState.UpgradeCompleted ? "city-bubble-ready" : "city-bubble";
        ShowAction(state);
        Arrange();
    }

    private void ShowAction(EState? state)
    {
        (string Name, string Icon, string Caption, Action Pressed)? action = state switch
        {
            EState.Idle when Building.CurrentBuildingJob is { } job => (
                "Start",
                "icons/brick",
                NumberAbbreviation.SimpleFormat(job.BrickCost),
                StartJob
            ),
            EState.Upgradable => ("Upgrade", "icons/city-hammer", Localization.GetTranslation("City_Upgrade"), OpenUpgrade),
            EState.JobCompleted or EState.UpgradeCompleted => ("Claim", "icons/chest", Localization.GetTranslation("Kit_Claim"), ClaimJobInHand),
            _ => null,
        };
        m_Action.Active = action is not null;
        if (action is not var (name, icon, caption, pressed))
            return;
        m_Action.Node.Name = name;
        // A job that can't be done yet gets a dull button that still works: StartJob then opens
        // the building's view. In Idle there is a button only with a current job, so the job isn't
        // null here.
        m_Action.Style = state == EState.Idle && !Building.CurrentBuildingJob!.CheckIfCanDoJob() ? "low-tin" : "low-confirm";
        m_Action.SetIcon(Content.Sprite(icon));
        m_Action.Caption = caption;
        m_Action.OnClick(pressed);
    }

    private void Arrange()
    {
        Target = m_IsLow ? Owner.ToWorld(Building.BuildingConfig.LowBubblePlace) : Owner.RoofPosition;
        // The tail sits on the pivot, the very point that touches the target. It and the level
        // chip show only in the high stance.
        m_Tail.Rect.AnchorMin = m_Tail.Rect.AnchorMax = Pivot;
        m_Tail.Rect.Anchored = default;
        m_Tail.Active = m_LevelChip.Active = !m_IsLow;
    }
}
