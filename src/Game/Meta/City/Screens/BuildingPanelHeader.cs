/*
 * Shows a building's level in a chip with its translated description beside it; Build creates both
 * texts, and Show fills them and has to be called after each change of the building, since nothing
 * here listens to it.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>A building's level, and what it is for.</summary>
public sealed class BuildingPanelHeader : Component
{
    private Text m_Level = null!,
        m_Description = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 96)
            .Row(
                r =>
                    r.Child("Chip", c =>
                            c.Size(92, 92).Panel("city-level").Text(out m_Level, "number", t => t.Size = 50, size: new(80, 70), at: new(0, 4))
                        )
                        .Text(out m_Description, "note", t => t.Align = Align.Left, size: new(770, 96)),
                gap: FeatureFrame.Gap
            );

    public void Show(Building building)
    {
        m_Level.Number = building.Level;
        m_Description.Value = Localization.GetTranslation(building.BuildingConfig.DescKey);
    }
}
