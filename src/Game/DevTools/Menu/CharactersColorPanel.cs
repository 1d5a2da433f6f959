/*
 * Lists the unit colours of both teams and the cannon's colour, each on a line with its
 * ColorScheme. The schemes read and write shared content directly, so a change reaches whoever
 * reads that content next. All are gathered in m_Schemes, which lets one command, or the end of
 * the panel, reset them together.
 */
using Tumbrix.Battle;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>The colours of both sides' units, for those that are fired from now on.</summary>
public sealed class CharactersColorPanel : CheatsPanel
{
    private readonly List<ColorScheme> m_Schemes = [];

    protected override void BuildLines(Builder b)
    {
        // The first entry is the player's team and the second the enemy's.
        var teams = Content.Get<UnitsVisual2dData>("units/team-colors")!.TeamColors;
        var (own, enemy) = (teams[0], teams[1]);
        Line("Ally", new(() => own.Unit, x => own.Unit = x));
        Line("Giant", new(() => own.Giant, x => own.Giant = x));
        Line("Enemy", new(() => enemy.Unit, x => enemy.Unit = x));
        Line("Enemy giant", new(() => enemy.Giant, x => enemy.Giant = x));
        // Comes from the toy material rather than the team data, and is shown without being
        // changeable.
        Line("Cannon", ColorScheme.Of(Content.Get<Material>("materials/toy")!, "_Color"), canChange: false);
        b.Line(DevControls.LineHeight, r => r.Command("Reset all", ResetState).Command("Play", Play, "low-confirm"));

        void Line(string caption, ColorScheme scheme, bool canChange = true)
        {
            // A scheme left out of this list would keep its change after the panel is gone.
            m_Schemes.Add(scheme);
            b.Entry(caption, r => r.Use(new Template<ColorLine>(x => (x.Scheme, x.CanChange) = (() => scheme, canChange))));
        }
    }

    // The colours are content, which outlives a reload.
    protected override void OnDestroy() => ResetState();

    private void ResetState() => m_Schemes.ForEach(scheme => scheme.ResetColor());
}
