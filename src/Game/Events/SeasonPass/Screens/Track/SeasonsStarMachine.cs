/*
 * Shows the machine at the end of the track, either locked or with a bar that fills towards the
 * next payout. Init sets it up for the tier and points the track is drawn with, and
 * UpdateStarsMachine later brings it to the player's real state. Both go through
 * UpdateVisibilityByTier, which picks the lock or the bar. The claim button appears there when the
 * bar is full, or through OnBarFull when it fills later, and CollectReward hides it again.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;
using static Tumbrix.Events.SeasonsTemplateSpawner.TemplateType;

namespace Tumbrix.Events;

/// <summary>Stands at the end of the track and turns further points into stars, a few more each time.</summary>
public sealed class SeasonsStarMachine : Component
{
    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    private Image m_Machine = null!;
    private Chip m_LockedState = null!;
    private SeasonProgressBar m_ProgressBar = null!;
    private IconAmount m_RewardAmount = null!;
    private Button m_Collect = null!;

    /// <summary>
    /// One above the reached tier, to match the test for an open machine. With a last tier of 30,
    /// reaching 30 gives 31, which is open, and reaching 29 gives 30, which is not.
    /// </summary>
    private int TargetTier => m_SeasonsManager.CurrentReachedTier + 1;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 470)
            .Child("Plate", c =>
                c.Fill(new Edges(0, 10, 0, 30))
                    .Panel("plate-gold")
                    .With<SeasonGradientSelector>(x => x.Type = SeasonGradientSelector.GradientType.StarMachineBackground)
                    .Image(out m_Machine, "pictures/season/machine", size: new(330, 400), at: new(10, 6), pin: Align.Left)
                    .Child("Extra", e => e.Size(330, 400).Pin(Align.Left).Ornament(StartMachineExtraContent))
                    .Label("paper-title", "Season_StarMachine", Align.Left, size: new(620, 70), at: new(350, -26), pin: Align.TopLeft)
                    .Label("body", "Season_StarMachine_Text", Align.Left, size: new(620, 90), at: new(350, -96), pin: Align.TopLeft)
                    .Piece(out m_ProgressBar, size: new(630, 60), at: new(340, -214), pin: Align.TopLeft)
                    .Chip(out m_LockedState, "icons/lock", at: new(370, -212), pin: Align.TopLeft)
                    .IconAmount(out m_RewardAmount, textSize: 56, at: new(360, 40), pin: Align.BottomLeft)
                    .Button(
                        out m_Collect,
                        "small-confirm",
                        Localization.GetTranslation("Kit_Claim"),
                        size: new(300, 96),
                        at: new(-36, 36),
                        pin: Align.BottomRight
                    )
            );

    protected override void OnCreate()
    {
        m_Collect.OnClick(CollectReward);
        m_ProgressBar.OnBarFull += () => m_Collect.Active = true;
    }

    /// <param name="tier">Beyond the track's last one the machine is open.</param>
    public void Init(int tier, int points)
    {
        // The bar is set before UpdateVisibilityByTier reads whether it is full. A closed machine
        // starts from zero, whatever points were passed.
        m_ProgressBar.InitWithPoints(tier > m_SeasonsManager.MaxRewardTier ? points : 0);
        m_LockedState.Text = Localization.GetFormattedTranslation("Season_Step_Count", m_SeasonsManager.MaxRewardTier);
        UpdateReward();
        UpdateVisibilityByTier(tier);
    }

    public void UpdateStarsMachine()
    {
        // The bar is made active before it gets the player's points; if they fill it, OnBarFull
        // brings up the button.
        UpdateVisibilityByTier(TargetTier);
        m_ProgressBar.SetPlayerPoints();
    }

    private void UpdateReward()
    {
        // While it is closed it tells what it will pay first.
        var reward = m_SeasonsManager.StarsMachineReward;
        // With a last tier of 30 the amount shown is at least 31, even if the manager still gives
        // a lower one.
        m_RewardAmount.Show(reward.RewardTypeDef!.Icon, Math.Max(reward.Amount, m_SeasonsManager.MaxRewardTier + 1));
    }

    private void UpdateVisibilityByTier(int tier)
    {
        m_ProgressBar.Active = tier > m_SeasonsManager.MaxRewardTier;
        m_LockedState.Active = !m_ProgressBar.Active;
        m_Collect.Active = m_ProgressBar.Active && m_ProgressBar.IsFull;
    }

    private void CollectReward()
    {
        // Read before the tier goes up, so the particles show the reward being claimed;
        // UpdateReward then reads it again for the next one. If the manager refuses the increase,
        // nothing on the machine changes.
        var reward = m_SeasonsManager.StarsMachineReward;
        if (!m_SeasonsManager.IncreaseStarsTier())
            return;
        m_RewardsEmitter.EmitParticles(reward, m_Machine.Rect.Center);
        m_Machine.PopUp();
        m_Collect.Active = false;
        UpdateReward();
    }
}
