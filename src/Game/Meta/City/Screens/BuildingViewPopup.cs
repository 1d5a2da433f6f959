/*
 * Adds production and skills to the common sheet, on two tabs. Each RefreshContents redraws the
 * trade, asks Hindrance whether something stands in the way, and shows that reason or else the
 * start button, the claim button or the progress. Starting goes through OnStartButtonClicked,
 * which sends a CardsJob to the card choice first and starts any other job directly. StartJob then
 * closes the sheet, while a claim is passed to the base class, which hands it to the caller.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The sheet of a building that produces: what goes in, what comes out, and its skills.</summary>
public sealed class BuildingViewPopup : BuildingSheet
{
    private const float PageHeight = 316;
    private const int Skills = 3;

    private readonly RewardSlot[] m_Rewards = new RewardSlot[3];
    private readonly (Image Icon, Text Name)[] m_Skills = new (Image, Text)[Skills];
    private Tabs m_Tabs = null!;
    private Node m_Production = null!,
        m_SkillsPage = null!;
    private RewardSlot m_BrickCost = null!,
        m_CardsCost = null!;
    private Chip m_TotalTime = null!;
    private Button m_StartJob = null!,
        m_Claim = null!;
    private BuildingProgress m_Working = null!;
    private IconAmount m_Hindrance = null!,
        m_SkillPoints = null!;

    /// <summary>
    /// Read anew at each use, so it follows the building. It must not be null, so this sheet suits
    /// only buildings that have a job.
    /// </summary>
    private BuildingJob Job => Building.CurrentBuildingJob!;

    protected override void BuildContents(Builder b) =>
        b.Tabs(out m_Tabs, ["City_Production", "City_Skills"])
            .Child(out m_Production, c =>
                c.Strip(Align.Top, PageHeight).Column(p => p.Line(164, BuildTrade, gap: 14).Line(124, BuildAction), FeatureFrame.Gap)
            )
            .Child(out m_SkillsPage, c =>
                c.Strip(Align.Top, PageHeight).Column(p => p.Line(220, BuildSkills).IconAmount(out m_SkillPoints, textSize: 34), FeatureFrame.Gap)
            );

    private void BuildTrade(Builder b)
    {
        b.RewardSlot(out m_BrickCost, 140)
            .RewardSlot(out m_CardsCost, 140)
            .Child("Way", c =>
                c.Size(130, 140)
                    .Image("icons/up", i => i.LocalEuler = new(0, 0, -90), size: new(76), at: new(0, 30))
                    .Piece(out m_TotalTime, x => x.Height = 48, at: new(0, -44))
            );
        for (int i = 0; i < m_Rewards.Length; i++)
            b.RewardSlot(out m_Rewards[i], 140, name: $"Reward{i}");
    }

    private void BuildAction(Builder b) =>
        b.Button(out m_StartJob, "confirm", Localization.GetTranslation("City_Start"), size: new(460, 120))
            .Button(out m_Claim, "confirm", Localization.GetTranslation("Kit_Claim"), "icons/chest", size: new(460, 120))
            .Use(out m_Working, new Template<BuildingProgress>(x => (x.Width, x.IsWide) = (830, true)))
            .IconAmount(out m_Hindrance, textSize: 36);

    private void BuildSkills(Builder b)
    {
        for (int i = 0; i < Skills; i++)
        {
            // A copy for each round, because the lambda captures the variable itself. If it
            // captured i and ran after the loop, it would read index 3, past the end of the array.
            int skill = i;
            b.Child("Skill", c =>
                c.Size(276, 214)
                    .Panel("plate")
                    .Image(out m_Skills[skill].Icon, size: new(120), at: new(0, 38), name: "Icon")
                    .Text(out m_Skills[skill].Name, "strong", size: new(250, 70), at: new(0, -56), name: "Name")
            );
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The pages come in the order of the tab labels in BuildContents.
        m_Tabs.SetPages(m_Production, m_SkillsPage);
        m_StartJob.OnClick(OnStartButtonClicked);
        // The lambda looks up the job at the click, not now, when the button is only being wired.
        m_Claim.OnClick(() => Claim(Job));
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        // Does just what the start button does: a CardsJob opens the card choice, but any other
        // job would start at once.
        if (Properties!.ShowInnerView)
            OnStartButtonClicked();
    }

    protected override void RefreshContents()
    {
        RefreshTrade();
        var hindrance = Hindrance();
        m_Hindrance.Active = hindrance is not null;
        // The pattern does not match null, so Show runs only when there is a reason.
        if (hindrance is var (icon, text))
            m_Hindrance.Show(icon, text);
        // All three need a null hindrance, so the reason stands in place of the button and not
        // beside it. Without one, the state of the job decides.
        m_StartJob.Active = Job.IsIdle && hindrance is null;
        m_Claim.Active = Job.IsCompleted && hindrance is null;
        m_Working.Show(Job.IsRunning && hindrance is null ? Job : null);
        RefreshSkills();
    }

    private void RefreshTrade()
    {
        m_BrickCost.Show("icons/brick", Job.BrickCost);
        // Red means that an idle job cannot be paid. Once it is started the cost is no longer a
        // demand, so it stays in ink however few bricks are left.
        m_BrickCost.Amount.Color = Palette.Of(!Job.IsIdle || Job.CanAffordBrickCost() ? "ink" : "red");
        m_CardsCost.Active = Job is CardsJob;
        if (Job is CardsJob cards)
        {
            m_CardsCost.Show("icons/cards", cards.CardsCost);
            m_CardsCost.Amount.Color = Palette.Of(!Job.IsIdle || cards.CanAffordCardsCost() ? "ink" : "red");
        }
        m_TotalTime.Text = Job.TotalTimeText;
        // Slots and rewards are paired by position, up to the shorter list.
        foreach (var (slot, reward) in m_Rewards.Zip(Job.Config.Rewards))
        {
            slot.Active = Building.BuildingConfig.Counts(reward, Building.Level);
            // Before the job runs, the slot tells how many shields would really arrive: with a
            // reward of 5 and 2 lost it reads 3/5. If the job is in vain, a text says so instead.
            // While it runs, the plain amount is shown.
            if (reward.RewardDefinition?.RewardTypeDef is ShieldsRewardDefinition && Job is { IsRunning: false, LostShields: > 0 and var lost })
                slot.Show(reward.Icon, Job.IsInVain ? Localization.GetTranslation("Shields_Full") : $"{reward.Amount - lost}/{reward.Amount}");
            else
                slot.Show(reward.Icon, reward.Amount);
        }
    }

    private void RefreshSkills()
    {
        m_SkillPoints.Show(
            "icons/trophy",
            Localization.GetFormattedTranslation(Building.SkillPoints > 0 ? "City_SkillPoints" : "City_NoSkillPoints", Building.SkillPoints)
        );
        foreach (var ((icon, name), skill) in m_Skills.Zip(Building.BuildingConfig.SkillConfigs))
        {
            icon.Sprite = skill.Icon;
            name.Value = Localization.GetTranslation(skill.NameKey);
        }
    }

    /// <summary>Why there is no button, if there is none.</summary>
    private (string Icon, string Text)? Hindrance()
    {
        // Comes first, so this lock hides even a job that is running or completed.
        if (Building.AreJobsLockedByBaseLevel)
            return (
                "icons/lock",
                Localization.GetFormattedTranslation(
                    "Base_Building_Locked",
                    Localization.GetTranslation("Base_Townhall"),
                    Building.BuildingConfig.MinBaseLevelToUnlockJobs
                )
            );
        // What follows only concerns starting a job, so one that is under way or waits to be
        // claimed skips it.
        if (!Job.IsIdle)
            return null;
        if (Building.IsUpgrading)
            return ("icons/clock", Localization.GetTranslation("City_Upgrading"));
        if (!Job.CanAffordBrickCost())
            return ("icons/attack", Localization.GetTranslation("City_NeedBricks"));
        // Lock, upgrade and bricks are ruled out by now, so a job that still cannot be done is put
        // down to missing cards. A new condition in CheckIfCanDoJob would need its own reason
        // above.
        return Job.CheckIfCanDoJob() ? null : ("icons/pack", Localization.GetTranslation("City_NeedCards"));
    }

    private void OnStartButtonClicked()
    {
        // The popup takes the cards and then calls StartJob. If it is closed without a start,
        // Leave closes this sheet too.
        if (Job is CardsJob cards)
            m_UiFrame.Open<CardSelectionPopup>(new CardSelectionProperties(cards, StartJob, Leave));
        else
            StartJob();
    }

    private void StartJob()
    {
        Job.Start(EGameLocation.base_job_start);
        Sound.Post("cityStart", this);
        // Nothing was claimed, so the caller gets null.
        Leave();
    }
}
