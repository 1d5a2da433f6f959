using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One of the two in a duel: a large picture over his name.</summary>
public sealed class Duelist : Component
{
    private Portrait m_Avatar = null!;
    private NameTag m_UserName = null!;

    protected override void Build(Builder b) =>
        b.Size(460, 400)
            .Portrait(out m_Avatar, 290, pin: Align.Top)
            .Row(r => r.Use(out m_UserName, x => (x.TextStyle, x.TextSize) = ("name-member", 50)), size: new(420, 80), pin: Align.Bottom);

    public void Show(UserProfile profile)
    {
        m_Avatar.Show(profile.AvatarData);
        m_UserName.Show(profile);
    }
}
