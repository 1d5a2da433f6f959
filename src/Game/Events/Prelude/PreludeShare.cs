using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>How far a prepared player is in the chapters. Of their rewards only the cards are left.</summary>
public sealed class PreludeShare : PlayerShare
{
    public int ChaptersDone;

    /// <summary>The part that is done of each mission of his chapter. He is in one only with a <see cref="PreludeStartShare"/>.</summary>
    public List<float> Missions = [];

    [Inject]
    private IPreludeSeasonManager m_Prelude = null!;

    [Inject]
    private PreludeSeasonSettings m_Settings = null!;

    [Inject]
    private RewardsManager m_Rewards = null!;

    public override ShareStage Stage => ShareStage.Standing;

    public override Task Give()
    {
        foreach (var chapter in m_Settings.Chapters.Take(ChaptersDone))
            if (chapter.ChapterReward.RewardTypeDef is UnlockCardRewardType)
                m_Rewards.GiveReward(chapter.ChapterReward, EGameLocation.prelude_season);
        if (m_Prelude is PreludeSeasonManager running)
        {
            running.CHEAT_BeginChapter(ChaptersDone);
            foreach (var (mission, part) in running.Missions.Select(x => x.BaseMission).Zip(Missions))
                mission.CHEAT_OverrideCurrentAmount(Math.Max(mission.CurrentAmount, (int)(part * mission.TargetAmount)));
        }
        return Task.CompletedTask;
    }
}
