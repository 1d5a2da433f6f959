using Tumbrix.Core;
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
    private Image m_RewardImage = null!;
    private Text m_Message = null!;
    private Button m_OkButton = null!;

    protected override void Build(Builder b) =>
        b.Sheet(this, 860, 820, canClose: false)
            .Image(out m_RewardImage, size: new(300, 300), at: new(0, -70), pin: Align.Top)
            .Text(out m_Message, "body", size: new(720, 180), at: new(0, -90))
            .Button(out m_OkButton, "confirm", Localization.GetTranslation("Common_Ok"), at: new(0, 62), pin: Align.Bottom);

    protected override void OnCreated() => m_OkButton.OnClick(UI_Close);

    protected override void OnOpening() =>
        (m_RewardImage.Sprite, m_Message.Value) = (Properties!.RewardDefinition.RewardTypeDef?.Icon, Properties.Message);
}
