/*
 * Holds both season pages as inactive children and activates one of them whenever the menu page is
 * enabled, the manager is initialized or the player joins. SelectScreen makes the choice, and
 * OnDisable hides both, so each opening chooses afresh.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The season's page of the main menu: the season itself, or the wait for the next one.</summary>
public sealed class SeasonsScreenSelector : Component, INavBarScreenWithAlreadySelectedNotification
{
    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private PreSeasonsScreen m_PreSeasonsScreen = null!;
    private SeasonsScreen m_SeasonsScreen = null!;

    public bool IsReadyToBeShown => true;

    protected override void Build(Builder b) =>
        b.Fill().Use(out m_PreSeasonsScreen, x => x.Active = false).Use(out m_SeasonsScreen, x => x.Active = false).Use<RewardCounters>();

    public void SetActive(bool isActive) => Active = isActive;

    public void OnSelectingScreenAlreadyShown()
    {
        // A repeated tap switches tabs only in the running season; the page of the wait has none.
        if (m_SeasonsScreen.Active)
            m_SeasonsScreen.MoveToNextTab();
    }

    protected override void OnEnable()
    {
        m_SeasonsManager.OnManagerInitialized.Listen(WhileOn, SelectScreen);
        // Choosing at once is needed because OnDisable left both pages hidden.
        m_SeasonsManager.OnPlayerJoinedEvent.Listen(WhileOn, SelectScreen, now: true);
    }

    protected override void OnDisable() => HideBoth();

    private void SelectScreen()
    {
        // Also another season than the one that is shown begins anew.
        HideBoth();
        // Unclaimed rewards keep the season's page up even when the player is no longer on the
        // event.
        bool isInSeason = m_SeasonsManager.IsPlayerOnEvent || m_SeasonsManager.ExistNonClaimedReward;
        m_PreSeasonsScreen.Active = !isInSeason;
        m_SeasonsScreen.Active = isInSeason;
        m_SeasonsManager.TrackImpression();
    }

    private void HideBoth() => m_PreSeasonsScreen.Active = m_SeasonsScreen.Active = false;
}
