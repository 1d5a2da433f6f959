using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>What victory and defeat share: a wash of colour over the arena, a banner, the counters of the rewards, and the way home.</summary>
public abstract class ResultScreen<TProps> : UIScreen<TProps>
    where TProps : ResultScreenProperties
{
    protected MatchTitles m_Titles = null!;
    protected ResultDifficulty m_DifficultyIndicatorController = null!;
    protected RewardsList m_Rewards = null!;

    /// <summary>The screen fades out slowly, so that it stays until the loading screen has closed over it.</summary>
    protected Builder BuildBack(Builder b, Rgba upper, Rgba lower) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t =>
            {
                Transition = t;
                t.OpenDuration = 0;
                t.CloseDuration = 0.4f;
                t.CloseEase = Ease.InQuart;
            })
            .Child("Back", c => c.Fill(new Edges(0, -250)).With<Image>(i => (i.Color, i.Lower) = (upper, lower)).HitArea(out _));

    /// <summary>Fills the banner, and readies a counter for each reward that is going to be counted up.</summary>
    protected void Prepare(RewardListParameters shown)
    {
        var p = Properties!;
        m_Titles.Show(p.PvpAttackType);
        m_DifficultyIndicatorController.RefreshByAttackType(p.PvpAttackType, p.GameMode);
        m_Rewards.ResetRewards();
        m_Rewards.SetupResourcesVisibility(p.GameMode != GameMode.Bonus);
        m_Rewards.SetupRewardsVisibility(shown);
    }

    protected void OnPresented() => Properties!.OnPresentedCallback();

    protected void Close()
    {
        Properties!.OnHomeButtonPressed();
        UI_Close();
    }
}
