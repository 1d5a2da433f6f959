/*
 * Shows one of several states of a building's upgrade: experience, upgrade button, progress,
 * finish button or a note. Show stores the job, has StateOf choose the state and switches the
 * parts on or off to match. Init ties the two buttons to the owner's actions and belongs before
 * the first click; the decisions to upgrade or claim are carried out there, not here.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The foot of a building's sheet: how far it is from its next level, and the next step there.</summary>
public sealed class BuildingViewUpgrade : Component
{
    private const float Inner = 830;

    private Node m_Experience = null!;
    private FillBar m_XpBar = null!;
    private Button m_Upgrade = null!,
        m_Finish = null!;
    private BuildingProgress m_Working = null!;
    private IconAmount m_Note = null!;
    /// <summary>
    /// Null at the maximum level. Show renews it, and the finish button reads it at the click.
    /// </summary>
    private UpgradeJob? m_Job;

    private enum EUpgradeState
    {
        /// <summary>
        /// Covers two cases: too little experience, or a production job that is not idle.
        /// </summary>
        Idle,
        Upgradeable,
        Upgrading,
        Completed,
        Locked,
        MaxLevel,
    }

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 140)
            .Panel("well")
            .Row(r =>
                r.Child(out m_Experience, c => c.Size(Inner, 96).Row(BuildExperience, gap: 18))
                    .Button(out m_Upgrade, "small-confirm", Localization.GetTranslation("City_Upgrade"), "icons/city-hammer", size: new(460, 96))
                    .Button(out m_Finish, "small-confirm", Localization.GetTranslation("City_FinishUpgrade"), "icons/city-hammer", size: new(600, 96))
                    .Use(out m_Working, new Template<BuildingProgress>(x => (x.Width, x.IsWide) = (Inner, true)))
                    .IconAmount(out m_Note, textSize: 38)
            );

    private void BuildExperience(Builder b) =>
        b.Image("icons/city-xp", size: new(84))
            .Label("strong", "City_NextLevel", size: new(340, 90))
            .FillBar(out m_XpBar, "violet", size: new(360, 56));

    public void Init(Action upgrade, Action<Job> claim)
    {
        m_Upgrade.OnClick(upgrade);
        // The job cannot be null here, as the button is active only in Completed, and StateOf
        // gives MaxLevel for a null job.
        m_Finish.OnClick(() => claim(m_Job!));
    }

    public void Show(Building building)
    {
        m_Job = building.UpgradeJob;
        var state = StateOf(building);
        m_Experience.Active = state == EUpgradeState.Idle;
        m_Upgrade.Active = state == EUpgradeState.Upgradeable;
        m_Finish.Active = state == EUpgradeState.Completed;
        // Null is passed in every other state, so the progress has no job to show.
        m_Working.Show(state == EUpgradeState.Upgrading ? m_Job : null);
        m_Note.Active = state is EUpgradeState.Locked or EUpgradeState.MaxLevel;
        m_XpBar.Show(building.Xp, building.XpForNextLevel);
        // The return matters: the text below reads the job. With a job, the lock text is written
        // in any state, but the note is active only in Locked.
        if (m_Job is null)
        {
            m_Note.Show("icons/trophy", Localization.GetTranslation("City_MaxLevel"));
            return;
        }
        m_Note.Show("icons/lock", Localization.GetFormattedTranslation("City_UpgradeLocked", m_Job.TownHallLevelRequired));
    }

    /// <summary>
    /// The order of the cases decides. The null test comes first, as the last arm stands for a
    /// building with a job. A busy production goes before the lock and the experience: with 40 of
    /// 40 experience the state is Upgradeable, but Idle while a production runs or waits to be
    /// claimed. A building without a current job passes that case by.
    /// </summary>
    private static EUpgradeState StateOf(Building building) =>
        building switch
        {
            { UpgradeJob: null } => EUpgradeState.MaxLevel,
            { UpgradeJob.IsRunning: true } => EUpgradeState.Upgrading,
            { UpgradeJob.IsCompleted: true } => EUpgradeState.Completed,
            { CurrentBuildingJob.IsIdle: false } => EUpgradeState.Idle,
            { UpgradeJob.IsLockedByTownHall: true } => EUpgradeState.Locked,
            _ => building.Xp >= building.XpForNextLevel ? EUpgradeState.Upgradeable : EUpgradeState.Idle,
        };
}
