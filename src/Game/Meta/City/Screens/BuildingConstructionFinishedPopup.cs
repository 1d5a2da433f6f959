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

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Child("Corners", c => c.FillMiddle().Piece<CollectStarsDisplay>(out _, at: new(36, -72), pin: Align.TopLeft, name: "Stars"));
    }

    protected override void OnOpening()
    {
        var building = Properties!.Building;
        string name = building.BuildingConfig.BuildingName;
        if (Properties.Upgrading)
            Announce(
                Localization.GetFormattedTranslation("Base_Building_upgraded", name),
                Localization.GetFormattedTranslation("City_LevelReached", building.Level)
            );
        else
            Announce(
                Localization.GetFormattedTranslation("Base_Building_completed", name),
                Localization.GetTranslation(building.BuildingConfig.DescKey)
            );
    }

    protected override void OnOpened()
    {
        if (!Properties!.Upgrading)
            m_Emitter.EmitParticles(Properties.Building.BuildingConfig.BuiltStarsRewardDefinition, Rect.Center);
    }

    protected override void OnConfirmed() => UI_Close();

    protected override void OnClosed() => Properties!.CloseCallback();
}
