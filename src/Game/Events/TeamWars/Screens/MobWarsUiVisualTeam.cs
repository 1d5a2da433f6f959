/*
 * Shows one team's picture and name for the side it is given; SpecialName picks which name, and
 * Init reads it once, so it has to be set before.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A team's army over its name. It looks towards the middle of the screen.</summary>
public sealed class MobWarsUiVisualTeam : Component
{
    public bool SpecialName;

    [Inject]
    private MobWarsManager m_War = null!;

    private Image m_Icon = null!;
    private Text m_TeamName = null!;

    protected override void Build(Builder b) =>
        b.Size(510, 550)
            .Image(out m_Icon, size: new(510, 472), at: new(0, 39))
            .Label(out m_TeamName, "heading", "", size: new(470, 76), pin: Align.Bottom);

    public void Init(ETeam team, bool isLeft)
    {
        var visual = m_War.GetVisualDataForTeam(team);
        new SpriteRef(visual.Icon).ShowIn(m_Icon);
        // Blue is drawn as it is on the left and red on the right. On the other side each is
        // mirrored, so red on the left gets -1.
        m_Icon.Scale = new(isLeft == (team == ETeam.Blue) ? 1 : -1, 1, 1);
        m_TeamName.Value = Localization.GetTranslation(SpecialName ? visual.SpecialNameKey : visual.NameKey);
        m_Icon.ComeFrom(isLeft ? -260 : 260, 0);
    }
}
