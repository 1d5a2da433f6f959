using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's picture, name and stars in the corner of the home page.</summary>
public sealed class PlayerProfileWidget : Component
{
    [Inject] private PlayerData m_Player = null!;

    private Text m_Name = null!, m_StarsAmount = null!;

    protected override void Build(Builder b) => b.Size(290, 116)
        .Child("Picture", c => c.Size(116, 116).Pin(Align.Left).Panel("portrait").Image("avatars/ProfileAvatars_0", i => i.Radius = 32, size: new(104, 104), at: new(0, 1)))
        .Text(out m_Name, "number", t => (t.Align, t.Rich, t.Size, t.Value) = (Align.Left, false, 38, Localization.GetTranslation("MatchMaker_Title2")), size: new(150, 50), at: new(132, -4), pin: Align.TopLeft)
        .Image("icons/star", size: new(52, 52), at: new(130, 4), pin: Align.BottomLeft)
        .Text(out m_StarsAmount, "number", t => (t.Align, t.Size) = (Align.Left, 36), size: new(104, 46), at: new(186, 6), pin: Align.BottomLeft);

    protected override void OnEnable() => Refresh();

    public void Refresh() => m_StarsAmount.Value = NumberAbbreviation.SimpleFormat(m_Player.Stars);
}
