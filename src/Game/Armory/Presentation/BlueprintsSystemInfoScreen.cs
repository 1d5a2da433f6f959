/*
 * Explains blueprints in a notice with a title, an icon and a short text; it needs no properties,
 * and its confirm button closes it.
 */
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>What blueprints are for.</summary>
public sealed class BlueprintsSystemInfoScreen : UIScreen
{
    private Button m_CloseButton = null!;

    protected override void Build(Builder b) =>
        b.Notice(out _, this, "blue", "Blueprint_Title", "icons/blueprint", c =>
            c.Label("notice", "Blueprint_Info").Answer(out m_CloseButton, "confirm", "Common_Ok")
        );

    protected override void OnCreated() => m_CloseButton.OnClick(UI_Close);
}
