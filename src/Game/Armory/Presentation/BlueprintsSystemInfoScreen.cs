using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>What blueprints are for.</summary>
public sealed class BlueprintsSystemInfoScreen : UIScreen
{
    private Button m_CloseButton = null!;

    protected override void Build(Builder b) =>
        b.Sheet(this, 860, 820, canClose: false)
            .Image("icons/blueprint", size: new(300, 300), at: new(0, -70), pin: Align.Top)
            .Text("paper-heading", Localization.GetTranslation("Blueprint_Info"), size: new(740, 240), at: new(0, -80))
            .Button(out m_CloseButton, "confirm", Localization.GetTranslation("Common_Ok"), at: new(0, 62), pin: Align.Bottom);

    protected override void OnCreated() => m_CloseButton.OnClick(UI_Close);
}
