using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The gift was opened on another device.</summary>
public sealed class GiftAlreadyClaimedPopup : UIScreen
{
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.Sheet(this, 860, 640, canClose: false)
            .Image("icons/gift", i => i.Grey = true, size: new(200, 200), at: new(0, -50), pin: Align.Top)
            .Label("paper-heading", "Gift_AlreadyClaimed", size: new(720, 130), at: new(0, -20))
            .Button(out m_Ok, "confirm", Localization.GetTranslation("Common_Ok"), at: new(0, 62), pin: Align.Bottom);

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);
}
