using Tumbrix.UI;

namespace Tumbrix.Progression;

public sealed class RewardsSummaryProperties(string title, List<RewardDefinition> rewardDefinitions, Action? onClose) : ScreenPropertiesBase
{
    public RewardsSummaryProperties(Action? onClose, List<RewardDefinition> rewardDefinitions)
        : this("", rewardDefinitions, onClose) { }

    public string Title => title;
    public List<RewardDefinition> RewardDefinitions => rewardDefinitions;
    public Action? OnClose => onClose;
}

/// <summary>Shows several rewards that the player has been given, lets each fly to its place, and goes by itself.</summary>
public class RewardsSummaryPopup : UIScreen<RewardsSummaryProperties>
{
    private const int PerRow = 3;

    public float RewardsDelay = 0.2f,
        MinimumScreenTime = 2;

    [Inject]
    private RewardsEmitter m_RewardEmitter = null!;

    private readonly List<RewardView> m_RewardSlots = [];
    private Text m_Title = null!;
    private Grid m_RewardsRoot = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<PopupTransition>(t => Transition = t)
            .Child("Plate", plate =>
                plate
                    .Size(960, 0)
                    .Fit(Axes.Vertical)
                    .Panel("stat-gains", p => p.Radius = 56)
                    .Column(
                        c =>
                            c.Text(out m_Title, "title", size: new(880, 120))
                                .Grid(out m_RewardsRoot, _ => { }, cell: new(270, 260), columns: PerRow, gap: 30, align: Align.Center),
                        gap: 20,
                        pad: 44
                    )
            );

    protected override void OnOpening()
    {
        m_Title.Value = Properties!.Title;
        m_Title.Active = Properties.Title.Length > 0;
        foreach (var slot in m_RewardSlots)
            slot.Destroy();
        m_RewardSlots.Clear();
        Run(Present([.. Properties.RewardDefinitions.OrderBy(reward => Place(reward.RewardTypeDef!.RewardType))]));
    }

    protected override void OnClosed() => Properties!.OnClose?.Invoke();

    private IEnumerator<Wait> Present(List<RewardDefinition> rewards)
    {
        foreach (var reward in rewards)
        {
            var slot = Create<RewardView>(m_RewardsRoot);
            slot.SetReward(reward);
            slot.Scale = default;
            m_RewardSlots.Add(slot);
        }
        // All have their places before the first shows, so that none moves aside for the next.
        foreach (var slot in m_RewardSlots)
        {
            slot.ScaleTo(1, 0.3f).Ease(Ease.OutBack).On(Clock.Real);
            yield return Wait.Seconds(RewardsDelay, Clock.Real);
        }
        double start = Time.RealNow;
        for (int i = 0; i < rewards.Count; i++)
        {
            bool hasArrived = false;
            m_RewardEmitter.EmitParticles(rewards[i], m_RewardSlots[i].RewardIconPosition, onAllParticlesEnd: () => hasArrived = true);
            yield return Wait.Until(() => hasArrived);
        }
        yield return Wait.Seconds((float)(start + MinimumScreenTime - Time.RealNow), Clock.Real);
        UI_Close();
    }

    /// <summary>What opens a screen of its own comes last.</summary>
    private static int Place(ERewardConfigType type) =>
        type switch
        {
            ERewardConfigType.UnlockCard => 1,
            ERewardConfigType.CardsPack => 2,
            _ => 0,
        };
}
