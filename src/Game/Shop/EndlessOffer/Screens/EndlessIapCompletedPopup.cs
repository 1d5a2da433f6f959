/*
 * Tells the player that the last step of the chain has been claimed; the chain's popup closes
 * itself before opening this one, whose button only closes it.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The week's chain is used up.</summary>
public sealed class EndlessIapCompletedPopup : UIScreen
{
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "mint", "EndlessIap_Completed_Title", c =>
            c.Label("note", "EndlessIap_Completed_Text").ActionButton(out m_Ok, "Common_Ok")
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnOpening() => Sound.Post("unlock", this);
}
