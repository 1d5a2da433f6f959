/*
 * Shows a list of rewards one after another as tiles in a row, then sends each to its counter and
 * closes without any tap. Opening starts the Present coroutine, which drives all of this in order.
 * The OnClose action from the properties runs once the screen has closed.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class MobWarsRewardsSummaryProperties(List<RewardDefinition> rewards, Action onClose) : ScreenPropertiesBase
{
    public List<RewardDefinition> Rewards => rewards;
    public Action OnClose => onClose;
}

/// <summary>All that the war has brought appears, flies to its counters, and the popup goes by itself.</summary>
public sealed class MobWarsRewardsSummaryPopup : UIScreen<MobWarsRewardsSummaryProperties>
{
    private const float RewardsDelay = 0.2f,
        SecondsToLook = 0.8f;
    private const float RowWidth = 900,
        LargestTile = 240,
        Gap = 24;

    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private Row m_Rewards = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .Child("Spoils", c =>
                c.Notice(out _, null, "war", "MobWars_Reward_Spoils", "icons/chest-gold", p =>
                    p.Row(out m_Rewards, _ => { }, gap: Gap, size: new(RowWidth, LargestTile + 40))
                )
            )
            .Use<RewardCounters>();

    protected override void OnOpening() => Run(Present());

    protected override void OnClosed() => Properties!.OnClose();

    private IEnumerator<Wait> Present()
    {
        var shown = new List<(RewardDefinition Reward, RewardSlot View)>();
        // The side at which n tiles and the gaps between them just fill the row, capped at the
        // largest tile. Five rewards give 924 / 5 - 24 = 160.8; three would give 284 and are held
        // to 240. An empty list divides a float by zero, which gives infinity and so 240, with no
        // exception.
        float side = Math.Min(LargestTile, (RowWidth + Gap) / Properties!.Rewards.Count - Gap);
        // Packs open a screen of their own, so they come last.
        foreach (var reward in Properties.Rewards.OrderBy(reward => reward.RewardTypeDef!.RewardType == ERewardConfigType.CardsPack))
        {
            var view = Create(new Template<RewardSlot>(x => x.Size = side), m_Rewards);
            view.Show(new SpriteRef(reward.RewardTypeDef!.Icon), reward.Amount);
            view.IsSpecial = true;
            view.PopUp();
            Sound.Post("star", this);
            shown.Add((reward, view));
            yield return Wait.Seconds(RewardsDelay);
        }
        yield return Wait.Seconds(SecondsToLook);
        foreach (var (reward, view) in shown)
        {
            // Each turn has a flag of its own, so the wait ends only on this reward's callback and
            // the next flight starts after it.
            bool hasArrived = false;
            m_Emitter.EmitParticles(reward, view.Icon.Position, onAllParticlesEnd: () => hasArrived = true);
            yield return Wait.Until(() => hasArrived);
        }
        UI_Close();
    }
}
