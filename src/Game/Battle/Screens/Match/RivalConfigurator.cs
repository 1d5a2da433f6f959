using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Whom or what the player meets: one rival, two of them, a boss, or a hoard without any guard.</summary>
public sealed class RivalConfigurator : Component
{
    private RivalUISetup m_RivalVsOne = null!, m_RivalVsTwo = null!;
    private Node m_RivalBonus = null!, m_RivalBoss = null!;

    protected override void Build(Builder b) => b.Size(1000, 580).Use(out m_RivalVsOne).Use(out m_RivalVsTwo, x => (x.Players, x.ShowsCards) = (2, false))
        .Child(out m_RivalBonus, c => c.Size(1000, 580).Image("icons/chest", size: new(330, 330), at: new(0, 60)).Text("title", Localization.GetTranslation("Battle_Bonus"), size: new(900, 110), at: new(0, -170)))
        .Child(out m_RivalBoss, c => c.Size(1000, 580).Image("pictures/boss", size: new(560, 473), at: new(0, 60)).Text("title", Localization.GetTranslation("Battle_Boss"), size: new(900, 110), at: new(0, -210)));

    public void Show(GameMode gameMode, IReadOnlyList<StarRankDioramaProgressPlayerProfile> rivals)
    {
        m_RivalVsOne.Active = gameMode is GameMode.Normal or GameMode.AI;
        m_RivalVsTwo.Active = gameMode == GameMode.MultiFaction;
        m_RivalBonus.Active = gameMode == GameMode.Bonus;
        m_RivalBoss.Active = gameMode is GameMode.Boss or GameMode.CastleRaid;
        (gameMode == GameMode.MultiFaction ? m_RivalVsTwo : m_RivalVsOne).RefreshRivalWithRankUI(rivals);
    }
}
