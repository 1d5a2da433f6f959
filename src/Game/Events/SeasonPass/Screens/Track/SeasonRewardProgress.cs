using Tumbrix.Core;
using Tumbrix.UI;
using static Tumbrix.Events.SeasonsTemplateSpawner.TemplateType;

namespace Tumbrix.Events;

/// <summary>The whole track in a window that scrolls, below the names of its two sides. Its steps are made once and filled again.</summary>
public sealed class SeasonRewardProgress : Component
{
    private const float TitlesHeight = 52,
        GlowTurn = 20;

    /// <summary>Kept free below the last step, for buttons that stand before the track.</summary>
    public float FootRoom;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private readonly List<SeasonRewardStep> m_Steps = [];
    private Scroll m_Scroll = null!;
    private Column m_StepsRoot = null!;
    private Node m_ProgressIndicator = null!;
    private Image m_Glow = null!;
    private Text m_PassTitle = null!;
    private SeasonsStarMachine m_StarsMachine = null!;

    /// <summary>By tier: the first one is the start.</summary>
    public IReadOnlyList<SeasonRewardStep> Steps => m_Steps;

    public Scroll Scroll => m_Scroll;
    public SeasonsStarMachine StarsMachine => m_StarsMachine;
    public SeasonRewardStep CurrentStep => m_Steps[Math.Min(m_SeasonsManager.CurrentRewardTier, m_SeasonsManager.MaxRewardTier)];

    /// <summary>From the page's left edge to the way in its middle.</summary>
    private static Edges FreeSide => new(-FeatureFrame.Margin, -FeatureFrame.Gap, 540 - FeatureFrame.Margin, -FeatureFrame.Gap);

    protected override void Build(Builder b)
    {
        b.Fill()
            .Flex(1, 1)
            .Child("FreeSide", c => c.Fill(FreeSide).Panel("bare", p => p.CatchesHits = false).With<SeasonGradientSelector>())
            .Ornament(SeasonRewardsBackgroundExtraContentTemplate)
            .Child(out m_ProgressIndicator, c =>
                c.Size(340, 340)
                    .Image(out m_Glow, "pictures/rays", i => i.CatchesHits = false, size: new(340, 340))
                    .Ornament(SeasonRewardsProgressIndicatorParticles)
            )
            .Scroll(out m_Scroll, s => s.Column(BuildTrack, pad: new Edges(FeatureFrame.Margin, FootRoom, FeatureFrame.Margin, 8), align: Align.Top))
            .Ornament(SeasonRewardsForegroundExtraContentTemplate)
            .Label("season-side", "Kit_Free", size: new(372, TitlesHeight), at: new(0, 8), pin: Align.TopLeft)
            .Label(out m_PassTitle, "season-side-pass", "", size: new(372, TitlesHeight), at: new(0, 8), pin: Align.TopRight);
        m_Scroll.Rect.Fill(new Edges(-FeatureFrame.Margin, -FeatureFrame.Gap, -FeatureFrame.Margin, TitlesHeight));
    }

    private void BuildTrack(Builder b) => b.Column(out m_StepsRoot, c => c.Flex()).Use(out m_StarsMachine, x => x.Active = false);

    protected override void OnEnable() => m_SeasonsManager.OnRewardClaimed.Listen(WhileOn, RefreshRewards);

    protected override void OnUpdate() => m_Glow.TurnWithTime(GlowTurn);

    /// <summary>Shows the track as it stood at that tier with those points.</summary>
    /// <param name="premiumButtonCallback">What a locked reward leads to. Without one nothing can be pressed.</param>
    public void CreateRewardProgress(Action? premiumButtonCallback, int targetTier, int targetPoints, bool withStarMachine)
    {
        var steps = m_SeasonsManager.SeasonSteps;
        while (m_Steps.Count <= steps.Count)
            m_Steps.Add(Create<SeasonRewardStep>(m_StepsRoot, step => step.Name = $"Tier{m_Steps.Count}"));
        foreach (var (tier, step) in m_Steps.Index())
        {
            step.Active = tier <= steps.Count;
            if (step.Active)
                step.Init(targetTier, targetPoints, steps.ElementAtOrDefault(tier - 1), premiumButtonCallback, tier < steps.Count || withStarMachine);
        }
        m_PassTitle.Value = Localization.GetTranslation(m_SeasonsManager.SeasonVisualConfig.SeasonPassKey);
        m_StarsMachine.Active = withStarMachine;
        if (withStarMachine)
            m_StarsMachine.Init(targetTier, targetPoints);
    }

    public void SetProgressIndicator(SeasonRewardStep step)
    {
        m_ProgressIndicator.SetParent(step);
        m_ProgressIndicator.ToBack();
        m_ProgressIndicator.Position = step.Middle.Rect.Center;
    }

    public void RefreshRewards() => m_Steps.ForEach(step => step.RefreshRewards());
}
