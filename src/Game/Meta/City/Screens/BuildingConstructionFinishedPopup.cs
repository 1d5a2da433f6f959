/*
 * Announces a building that was completed or upgraded, and pays out its stars as particles.
 * OnOpening picks the text and the amount by the Upgrading flag, OnOpened sends the stars from
 * their picture, and confirming closes the popup. The caller goes on through CloseCallback, which
 * OnClosed calls.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

public sealed class BuildingConstructionFinishedPopupProperties(Building building, bool upgrading, Action closeCallback) : ScreenPropertiesBase
{
    public Building Building => building;
    public bool Upgrading => upgrading;
    public Action CloseCallback => closeCallback;
}

/// <summary>Celebrates a building that is finished, or has a new look.</summary>
public sealed class BuildingConstructionFinishedPopup : CityAnnouncement<BuildingConstructionFinishedPopupProperties>
{
    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private IconAmount m_Stars = null!;

    private Building Building => Properties!.Building;

    /// <summary>
    /// Level has already risen when an upgrade is celebrated, so its reward is found one level
    /// lower: a building now at level 3 was paid by the job config of level 2. The first reward of
    /// that config must be the stars.
    /// </summary>
    private RewardDefinition Stars =>
        Properties!.Upgrading
            ? Building.BuildingConfig.GetUpgradeJobConfigForLevel(Building.Level - 1)!.Rewards[0].RewardDefinition!
            : Building.BuildingConfig.BuiltStarsRewardDefinition;

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Child("Corners", c => c.FillMiddle().Piece<CollectStarsDisplay>(out _, at: new(36, -72), pin: Align.TopLeft, name: "Stars"));
    }

    protected override void BuildMore(Builder b) => b.Line(76, r => r.IconAmount(out m_Stars));

    protected override void OnOpening()
    {
        string name = Building.BuildingConfig.BuildingName;
        m_Stars.Show("icons/star", $"+{Stars.Amount}");
        if (Properties!.Upgrading)
            Announce(Localization.GetFormattedTranslation("Base_Building_upgraded", name));
        else
            Announce(
                Localization.GetFormattedTranslation("Base_Building_completed", name),
                Localization.GetTranslation(Building.BuildingConfig.DescKey)
            );
    }

    protected override void OnOpened() => m_Emitter.EmitParticles(Stars, m_Stars.Picture.Rect.Center);

    protected override void OnConfirmed() => UI_Close();

    /// <summary>
    /// Tied to the closing and not to the confirm button, so the caller also hears of it when the
    /// popup is closed another way.
    /// </summary>
    protected override void OnClosed() => Properties!.CloseCallback();
}
