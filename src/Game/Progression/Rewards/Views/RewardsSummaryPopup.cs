/*
 * Presents a list of rewards in a grid and closes without the player's help. OnOpening clears the
 * slots of an earlier showing, sorts the rewards and starts Present. That coroutine creates the
 * slots, reveals them in turn, sends each reward through RewardsEmitter and waits for its arrival
 * before the next. Closing then calls OnClose, on which callers such as LateRewards wait.
 */
using Tumbrix.Core;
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
    private const string TitleKey = "Kit_Rewards";

    private static readonly Template<RewardView> s_Slot = new(x => x.IsOnTile = true);

    public float RewardsDelay = 0.2f,
        MinimumScreenTime = 2;

    [Inject]
    private RewardsEmitter m_RewardEmitter = null!;

    private readonly List<RewardView> m_RewardSlots = [];
    private EventPopup m_Popup = null!;
    private Grid m_RewardsRoot = null!;

    protected override void Build(Builder b)
    {
        b.Notice(out m_Popup, this, "profile", TitleKey, "icons/chest-gold", c =>
            c.Grid(out m_RewardsRoot, _ => { }, cell: new(270, 290), columns: PerRow, gap: 30, align: Align.Center)
        );
        m_RewardsRoot.AlignsLastLine = true;
    }

    protected override void OnOpening()
    {
        // A title without characters gives way to the general one.
        m_Popup.Title.Value = Properties!.Title.Length > 0 ? Properties.Title : Localization.GetTranslation(TitleKey);
        foreach (var slot in m_RewardSlots)
            slot.Destroy();
        m_RewardSlots.Clear();
        // OrderBy keeps the given order among equal places: pack, coins, unlock card becomes
        // coins, unlock card, pack. The sorted copy leaves the caller's list as it was.
        Run(Present([.. Properties.RewardDefinitions.OrderBy(reward => Place(reward.RewardTypeDef!.RewardType))]));
    }

    protected override void OnClosed() => Properties!.OnClose?.Invoke();

    private IEnumerator<Wait> Present(List<RewardDefinition> rewards)
    {
        foreach (var reward in rewards)
        {
            var slot = Create(s_Slot, m_RewardsRoot);
            slot.SetReward(reward);
            // Starts at zero size, so the slot takes up its cell unseen until its turn to grow.
            slot.Scale = default;
            m_RewardSlots.Add(slot);
        }
        // All have their places before the first shows, so that none moves aside for the next.
        foreach (var slot in m_RewardSlots)
        {
            // Growing takes 0.3 seconds but the next slot starts after 0.2 by default, so the
            // reveals overlap.
            slot.ScaleTo(1, 0.3f).Ease(Ease.OutBack).On(Clock.Real);
            yield return Wait.Seconds(RewardsDelay, Clock.Real);
        }
        // The minimum time counts from here, after the reveal, not from the opening.
        double start = Time.RealNow;
        for (int i = 0; i < rewards.Count; i++)
        {
            bool hasArrived = false;
            // Slots were added in the order of the rewards, so one index serves both. With no
            // receiver for the kind the emitter calls back at once, and the wait ends without a
            // flight.
            m_RewardEmitter.EmitParticles(rewards[i], m_RewardSlots[i].RewardIconPosition, onAllParticlesEnd: () => hasArrived = true);
            yield return Wait.Until(() => hasArrived);
        }
        // Only the rest of the minimum is waited: after flights of 0.5 seconds another 1.5 by
        // default. Longer flights than the minimum make the value negative.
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
