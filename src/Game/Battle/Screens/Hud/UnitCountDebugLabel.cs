/*
 * Adds up the living units of three sides once per update and writes the sum to a small text. The
 * label starts hidden, and the debug panel, where this component registers itself for as long as
 * it exists, turns it on through ShowsUnitCount.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>For developers: how many units live, of all sides together.</summary>
public sealed class UnitCountDebugLabel : Component
{
    [Inject]
    private CheatsManager m_Cheats = null!;

    private Text m_Label = null!;

    /// <summary>A switch of the debug panel.</summary>
    public bool ShowsUnitCount
    {
        get => m_Label.Active;
        set => m_Label.Active = value;
    }

    protected override void Build(Builder b) => b.Size(200, 60).Text(out m_Label, "number", t => t.Active = false, size: new(200, 60));

    protected override void OnCreate() => m_Cheats.AddDebugPanelOption(this);

    protected override void OnDestroy() => m_Cheats.RemoveDebugPanelOption(this);

    protected override void OnUpdate()
    {
        if (!ShowsUnitCount)
            return;
        // Only sides 0, 1 and 2 count: 12, 7 and 0 units give "19".
        int units = GameController.GetUnitCount(0) + GameController.GetUnitCount(1) + GameController.GetUnitCount(2);
        m_Label.Value = units.ToString(CultureInfo.InvariantCulture);
    }
}
