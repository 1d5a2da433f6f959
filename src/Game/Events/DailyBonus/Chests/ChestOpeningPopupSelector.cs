using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The screen of a chest whose look is chosen when it opens.</summary>
public sealed class ChestOpeningPopupSelector : UIScreen
{
    [Inject]
    private Chests m_Chests = null!;

    protected override void Build(Builder b) => b.Fill().Group(out _).With<SimpleFadeTransition>(t => Transition = t);

    /// <summary>Gives the rewards, shows them, and closes.</summary>
    public void OpenChestSequence(Template<ChestOpeningSequencePopup> chest, ChestRewardsConfig rewardsForThisDay, EGameLocation location) =>
        Run(Present(Create(chest, this), m_Chests.Give(rewardsForThisDay, location)));

    private IEnumerator<Wait> Present(ChestOpeningSequencePopup chest, List<RewardDefinition> rewards)
    {
        yield return Wait.For(chest.ChestOpeningSequence(rewards));
        UI_Close();
    }
}
