/*
 * Tells the player that a gift was claimed before, and closes on its one button; GiftPopup opens
 * it when Redeem returns false.
 */
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The gift was opened on another device.</summary>
public sealed class GiftAlreadyClaimedPopup : UIScreen
{
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.Notice(out _, this, "slate", "", "pictures/features/gift", c =>
            c.Label("notice", "Gift_AlreadyClaimed").Answer(out m_Ok, "confirm", "Common_Ok")
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);
}
