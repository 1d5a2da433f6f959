/*
 * Chooses a screen for a mission in two steps. Follow first asks CardToEquip whether a card has to
 * be equipped and, if so, opens the armory at it; otherwise the mission's counter type decides,
 * with the home screen for all types not listed.
 */
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Leads from a mission to the place where the player can work at it.</summary>
public sealed class MissionWays(UIFrame frame, ArmoryManager armory)
{
    public void Follow(MissionBase mission)
    {
        // Without the main menu's pages nothing happens, and open popups stay.
        if (frame.GetScreen<MainMenuScreen>()?.NavBarScreensController is not { } pages)
            return;
        // Popups are closed once here; the page changes below are told not to do it.
        frame.TryCloseAllScreens(ELayerId.Popups);
        if (CardToEquip(mission) is { } needed)
        {
            pages.SelectScreen(ENavBarButton.Armory, shouldCloseOpenedPopups: false, needed);
            return;
        }
        switch (mission.CounterType)
        {
            // When the armory has no such card the guard fails, and the mission ends up in the
            // default case.
            case CounterType.UpgradeConcreteCardToLevel when armory.GetCard(mission.TargetCardId) is { } card:
                pages.SelectScreen(ENavBarButton.Armory, shouldCloseOpenedPopups: false, card);
                break;
            case CounterType.UpgradeCard:
                pages.SelectArmory(shouldCloseOpenedPopups: false, mission.TargetCardType);
                break;
            case CounterType.SpendCoinsOnCardUpgrade or CounterType.MaxAllCards or CounterType.CollectCards or CounterType.OpenBoosterPack:
                pages.SelectArmory(shouldCloseOpenedPopups: false);
                break;
            case CounterType.CustomizeProfile:
                frame.Open<ProfileScreen>();
                break;
            case CounterType.LogIn:
                frame.Open<SettingsPopup>();
                break;
            default:
                pages.SelectHomeScreen(shouldCloseOpenedPopups: false);
                pages.HomeScreen.PointAtPlay();
                break;
        }
    }

    /// <summary>The last condition that is not met decides: only a card can be put right by the player at once.</summary>
    public CardData? CardToEquip(MissionBase mission)
    {
        // An unmet condition of another kind gives null at once, even if an earlier one asks for a
        // card. The mission's own target card is looked at only when all conditions are met.
        if (mission.Conditions.LastOrDefault(x => !x.IsFulfilled()) is { } unmet)
            return (unmet as ConditionUseCard)?.Card;
        return mission.CounterType == CounterType.EquipCard && armory.GetCard(mission.TargetCardId) is { IsUsable: true } card ? card : null;
    }
}
