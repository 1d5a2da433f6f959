/*
 * Draws progress from 0 to 1 on a stack of coloured fills and puts a mark on them for each reward.
 * Init empties everything, SetProgress moves the current fill and lets the marks see whether they
 * are reached, and SetExtraBar leaves that fill full and starts the next colour on top. They share
 * m_BarFills, which picks the current fill. Init has to come first, because it supplies the
 * display to which coin rewards fly.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The bar that the base's bricks fill. Full, it begins again in another colour over the last one.</summary>
public sealed class EndLevelProgressBar : Component
{
    private const float Length = 760,
        Last = 0.99f;

    private static readonly string[] s_Colours = ["leaf", "sun", "violet", "blue"];

    private readonly List<ProgressBarReward> m_Rewards = [];
    private readonly Panel[] m_BarImages = new Panel[s_Colours.Length];
    private Node m_RewardsTransform = null!,
        m_ResourcesTarget = null!;
    private EarnedCoinsDisplay m_Coins = null!;
    private int m_BarFills;

    /// <summary>Where bricks fly to: the end of the fill.</summary>
    public Node ResourcesTarget => m_ResourcesTarget;

    /// <summary>
    /// Goes round the four fills: after four full bars the index is 4 % 4 = 0, and the first one is
    /// used again.
    /// </summary>
    private Panel CurrentBar => m_BarImages[m_BarFills % m_BarImages.Length];

    protected override void Build(Builder b)
    {
        b.Size(Length, 60).Panel("bar", p => p.Radius = 30);
        for (int i = 0; i < s_Colours.Length; i++)
        {
            // The lambdas would share the loop's single i; each needs the value of its own pass.
            int place = i;
            b.Child($"Fill{i}", c => c.Fill(8)
                    .Panel(out m_BarImages[place], "bar-fill", p =>
                    {
                        p.Radius = 22;
                        p.Face = Palette.Of(s_Colours[place]);
                        p.Fill = 0;
                    }));
        }
        b.Child(out m_ResourcesTarget).Child(out m_RewardsTransform, c => c.Size(Length, 60));
    }

    public void Init(IReadOnlyList<CollectableReward?> rewards, EarnedCoinsDisplay coins)
    {
        m_Coins = coins;
        foreach (var bar in m_BarImages)
            bar.Fill = 0;
        m_BarFills = 0;
        DeInitRewards();
        InitRewards(rewards);
        SetCurrentBar();
    }

    public void SetExtraBar(IReadOnlyList<CollectableReward?> rewards)
    {
        DeInitRewards();
        InitRewards(rewards);
        // Filled before the count goes up, because afterwards CurrentBar is already the next fill.
        CurrentBar.Fill = 1;
        m_BarFills++;
        SetCurrentBar();
        this.PunchScale(new(0.08f), 0.3f, 1);
    }

    public void SetProgress(float progress)
    {
        CurrentBar.Fill = progress;
        MoveTarget(progress);
        foreach (var reward in m_Rewards)
            reward.UpdateVisibility(progress);
    }

    public void DeInitRewards()
    {
        foreach (var reward in m_Rewards)
            reward.Destroy();
        m_Rewards.Clear();
    }

    private void InitRewards(IReadOnlyList<CollectableReward?> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward is null)
                continue;
            var mark = Create<ProgressBarReward>(m_RewardsTransform);
            // The limit lies below 1, so a last reward whose progress was rounded to just under 1
            // still counts as last.
            bool isLast = reward.CollectionProgress > Last,
                areCoins = reward.RewardDefinition.RewardTypeDef?.RewardType == ERewardConfigType.Coins;
            // Places are measured from the middle of the bar: a progress of 0.25 gives (0.25 -
            // 0.5) * 760 = -190.
            mark.LocalPosition = new((reward.CollectionProgress - 0.5f) * Length, 0, 0);
            // Only coins get a callback. It reads the mark's position when it runs, not now.
            mark.Init(reward, isLast, areCoins ? () => m_Coins.AddCoins(reward.RewardDefinition.Amount, mark.RewardPosition) : null);
            m_Rewards.Add(mark);
        }
    }

    private void SetCurrentBar()
    {
        // A fill that comes round again is still full from its earlier turn.
        CurrentBar.Fill = 0;
        CurrentBar.Node.ToFront();
        // Raised after the fill, which would otherwise cover the marks.
        m_RewardsTransform.ToFront();
        MoveTarget(0);
    }

    private void MoveTarget(float progress) => m_ResourcesTarget.LocalPosition = new((progress - 0.5f) * Length, 0, 0);
}
