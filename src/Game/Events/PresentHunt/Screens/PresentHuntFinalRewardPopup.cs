/*
 * Shows the reward handed over in the properties, with confetti and a sound, until the player
 * presses the button. The reward is drawn in the slot while the screen opens, and leaves from the
 * centre of that slot as particles once it closes.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class PresentHuntFinalRewardPopupProperties(RewardDefinition rewardDefinition) : ScreenPropertiesBase
{
    public RewardDefinition RewardDefinition => rewardDefinition;
}

public sealed class PresentHuntFinalRewardPopup : UIScreen<PresentHuntFinalRewardPopupProperties>
{
    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private RewardSlot m_Reward = null!;
    private Button m_OkButton = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "hunt", "Holiday_FinalReward_Title", c =>
                c.RewardSlot(out m_Reward, 300).Button(out m_OkButton, "confirm", Localization.GetTranslation("Common_Ok"), size: new(400, 124))
            )
            .Child("Confetti", c => c.Ignore().At(0, 200).Particles("fx/canvas-confetti"));

    protected override void OnCreated() => m_OkButton.OnClick(UI_Close);

    protected override void OnOpening()
    {
        m_Reward.IsSpecial = true;
        // The reward must have a type, since its icon comes from there;
        // PresentHuntRewardsConfig.Validate reports a FinalReward without one.
        m_Reward.Show(Properties!.RewardDefinition.RewardTypeDef!.Icon, Properties.RewardDefinition.Amount);
        Sound.Post("tierUp", this);
    }

    protected override void OnClosed() => m_Emitter.EmitParticles(Properties!.RewardDefinition, m_Reward.Rect.Center);
}
