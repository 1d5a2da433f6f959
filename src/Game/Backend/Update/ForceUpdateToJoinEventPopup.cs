using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Backend;

/// <summary>For an event whose server asks for a newer game before the player may join.</summary>
public sealed class ForceUpdateToJoinEventPopup : UIScreen
{
    [Inject]
    private ForceUpdateManager m_ForceUpdateManager = null!;

    private Button m_Update = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "update", "Update_Title", c =>
            c.Label("note", "Update_ToJoin").ActionButton(out m_Update, "Update_Button", "icons/up")
        );

    protected override void OnOpening() => m_Update.LinkTo(m_ForceUpdateManager.UpdateUrl);
}
