namespace Tumbrix.Meta;

/// <summary>The town hall's sheet: how much the pile holds, and why.</summary>
public sealed class MainBuildingViewPopup : BuildingSheet
{
    private BricksCapacityPanel m_Capacity = null!;

    protected override void BuildContents(Builder b) => b.Use(out m_Capacity);

    protected override void RefreshContents() => m_Capacity.Show(withNextLevel: false);
}
