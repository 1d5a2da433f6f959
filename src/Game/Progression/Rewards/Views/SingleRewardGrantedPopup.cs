/*
 * Shows a single reward as a large picture with a message and an OK button. The layout is built
 * without content; OnOpening fills in picture and message from the properties, and the button
 * closes the popup. Nothing here gives the reward.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

public sealed class SingleRewardGrantedPopupProperties(RewardDefinition rewardDefinition, string message) : ScreenPropertiesBase
{
    public RewardDefinition RewardDefinition => rewardDefinition;
    public string Message => message;
}

/// <summary>One reward, and what it is for.</summary>
public sealed class SingleRewardGrantedPopup : UIScreen<SingleRewardGrantedPopupProperties>
{
    private EventPopup m_Popup = null!;
    private Text m_Message = null!;
    private Button m_OkButton = null!;

    protected override void Build(Builder b) =>
        b.Notice(out m_Popup, this, "profile", "", "icons/gift", c =>
            c.Label(out m_Message, "notice", "").Answer(out m_OkButton, "confirm", "Common_Ok")
        );

    protected override void OnCreated() => m_OkButton.OnClick(UI_Close);

    protected override void OnOpening()
    {
        m_Popup.Hero.Sprite = Properties!.RewardDefinition.RewardTypeDef?.Icon;
        // The radius is set either way, so an avatar's round corners don't stay for a later reward
        // of another kind.
        m_Popup.Hero.Radius = Properties.RewardDefinition.RewardTypeDef?.RewardType == ERewardConfigType.Avatar ? 60 : 0;
        m_Message.Value = Properties.Message;
    }
}
