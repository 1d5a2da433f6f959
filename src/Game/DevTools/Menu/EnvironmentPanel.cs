/*
 * Lists one button per declared background and switches the scene's environment manager to the one
 * pressed. The first switch stores the background that was showing, and the reset button sends
 * that one back through the same method.
 */
using Tumbrix.Battle;
using Tumbrix.UI;
using static Tumbrix.Battle.EnvironmentManager;

namespace Tumbrix.DevTools;

/// <summary>The background around an arena of the classic layout.</summary>
public sealed class EnvironmentPanel : CheatsPanel
{
    private EnvironmentType? m_OriginalBg;

    protected override void BuildLines(Builder b) =>
        b.Entry("Background of the classic layout", r => r.Command("Reset", ResetEnvironment))
            .Grid(cell: new(306, 76), columns: 3, gap: 14, contents: g =>
            {
                foreach (var type in Enum.GetValues<EnvironmentType>())
                    g.Command(type.ToString(), () => UseEnvironment(type));
            });

    /// <summary>
    /// A stored background lasts only until the panel is disabled; the next switch stores a new
    /// one.
    /// </summary>
    protected override void OnDisable() => m_OriginalBg = null;

    private void UseEnvironment(EnvironmentType type)
    {
        if (InScene<EnvironmentManager>() is not { } environments)
            return;
        // Going from A to B to C keeps A, because a stored value is not overwritten.
        m_OriginalBg ??= environments.CurrentType;
        environments.SetBackground(type);
    }

    private void ResetEnvironment()
    {
        if (m_OriginalBg is { } original)
            UseEnvironment(original);
    }
}
