/*
 * Offers a building's next level and starts the upgrade. UpgradePopupBase owns the frame, the
 * price and the payment, and leaves the comparison of gains to BuildGains and ShowGains:
 * BuildingUpgradePopup compares job rewards, MainBuildingUpgradePopup the brick capacity. A click
 * on the price starts the job, lets the coins fly, closes the popup and then calls
 * UpgradeCallback.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <param name="upgradeCallback">The upgrade was started, and its coins have arrived.</param>
public sealed class BuildingUpgradeProperties(Building building, Action upgradeCallback) : ScreenPropertiesBase
{
    public Building Building => building;
    public Action UpgradeCallback => upgradeCallback;
}

/// <summary>What a building's next level brings, and the button that pays for it.</summary>
public abstract class UpgradePopupBase : UIScreen<BuildingUpgradeProperties>
{
    [Inject]
    private UIFrame m_UiFrame = null!;

    [Inject]
    private ParticlesEmissionManager m_Particles = null!;

    [Inject]
    private CityModel m_City = null!;

    private EventPopup m_Popup = null!;
    private Text m_Levels = null!;
    private Chip m_TotalTime = null!,
        m_Stars = null!,
        m_TownHallXp = null!;
    private PriceButton m_Pay = null!;

    protected Building Building => Properties!.Building;

    protected abstract void BuildGains(Builder b);

    /// <summary>
    /// Called last in OnOpening, when the building is known and the rows of BuildGains exist.
    /// </summary>
    protected abstract void ShowGains();

    protected sealed override void Build(Builder b) => b.EventPopup(out m_Popup, this, "city", "", c =>
        {
            BuildGains(c.Label(out m_Levels, "paper-title", ""));
            c.Line(64, r => r.Chip(out m_TotalTime, "icons/clock").Chip(out m_Stars, "icons/star").Chip(out m_TownHallXp, "icons/city-xp"), gap: 44)
                .PriceButton(out m_Pay, size: new(460, 116));
        });

    protected override void OnCreated() => m_Pay.Clicked += StartUpgrade;

    protected override void OnOpening()
    {
        // The job is null at the maximum level, so this popup may be opened only for a building
        // that can still rise.
        var job = Building.UpgradeJob!;
        m_Popup.Title.Value = Building.BuildingConfig.BuildingName;
        new SpriteRef(Building.BuildingConfig.GetPictureForLevel(Building.Level + 1)).ShowIn(m_Popup.Hero);
        m_Levels.Value = Localization.GetFormattedTranslation("City_UpgradeTo", Building.Level + 1);
        m_TotalTime.Text = job.TotalTimeText;
        m_Stars.Text = $"+{job.Config.Rewards[0].Amount}";
        // Experience for the town hall is named only if the job gives some and the town hall can
        // still use it; otherwise the text is empty.
        bool helpsTownHall = job.TownHallXpReward > 0 && !m_City.GetBuilding(EBuildingId.TownHall).IsMaxLevel;
        m_TownHallXp.Text = helpsTownHall ? Localization.GetFormattedTranslation("City_TownHallXp", job.TownHallXpReward) : "";
        m_Pay.ShowCoins(job.CoinsCost, job.CheckIfCanDoJob());
        ShowGains();
    }

    private void StartUpgrade()
    {
        // Checked again at the click, since the job may have changed after the popup was opened.
        if (Building.UpgradeJob is not { } job || !job.CheckIfCanDoJob())
            return;
        // The job starts before the coins fly, so the upgrade does not depend on the animation.
        job.Start(EGameLocation.base_upgrade_start);
        // Input is blocked while the coins fly, so nothing can be pressed twice. The callback
        // below has to lift it, or the interface would stay blocked.
        m_UiFrame.RequestUIInteractionBlock();
        m_Particles.EmmitParticles(ParticleType.Coins, job.CoinsCost, m_Pay.Rect.Center, onAllParticlesEnd: () =>
        {
            m_UiFrame.RequestUIInteractionUnblock();
            Sound.Post("cityStart", this);
            // This popup closes before the callback, which in a BuildingSheet closes the sheet
            // beneath it.
            m_UiFrame.TryClose(GetType());
            Properties!.UpgradeCallback();
        });
    }
}

/// <summary>Compares what a production gives now with what it will give.</summary>
public sealed class BuildingUpgradePopup : UpgradePopupBase
{
    private readonly UpgradeRewards[] m_Rewards = new UpgradeRewards[3];

    protected override void BuildGains(Builder b)
    {
        for (int i = 0; i < m_Rewards.Length; i++)
            b.Use(out m_Rewards[i], name: $"Reward{i}");
    }

    protected override void ShowGains()
    {
        var config = Building.BuildingConfig;
        int level = Building.Level;
        // Rewards are paired by position: at level 2, row 0 compares the first reward of level 2
        // with the first of level 3. Both configs must exist and keep the same order. Zip stops at
        // the shortest list, so rows beyond it are not touched.
        foreach (var (row, now, next) in m_Rewards.Zip(config.GetJobConfigForLevel(level)!.Rewards, config.GetJobConfigForLevel(level + 1)!.Rewards))
        {
            // Asked for the next level, so a reward that begins to count there already has its
            // row.
            row.Active = config.Counts(next, level + 1);
            row.Show(now.Icon, NameOf(now), now.Amount, next.Amount);
        }
    }

    /// <summary>
    /// Whatever is not stars, coins or shields counts as experience, and so does a reward without a
    /// definition.
    /// </summary>
    private static string NameOf(JobRewardDefinition reward) =>
        reward.RewardDefinition?.RewardTypeDef switch
        {
            StarsRewardDefinition => Localization.GetTranslation("City_Stars"),
            CoinsRewardDefinition => Localization.GetTranslation("City_Coins"),
            ShieldsRewardDefinition => Localization.GetTranslation("City_Shields"),
            _ => Localization.GetTranslation("City_Experience"),
        };
}

/// <summary>Compares the pile of now with that of the town hall's next level.</summary>
public sealed class MainBuildingUpgradePopup : UpgradePopupBase
{
    private BricksCapacityPanel m_Capacity = null!;

    protected override void BuildGains(Builder b) => b.Use(out m_Capacity);

    protected override void ShowGains() => m_Capacity.Show(withNextLevel: true);
}
