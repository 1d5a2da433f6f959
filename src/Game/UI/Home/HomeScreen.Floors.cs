using Tumbrix.Events;
using Tumbrix.Meta;

namespace Tumbrix.UI;

// The page has two floors: the player's base, and above it, for those who take part, the top league.
public sealed partial class HomeScreen
{
    [Inject]
    private MetaManager m_MetaManager = null!;

    [Inject]
    private IGodTierManager m_GodTierManager = null!;

    private Node m_GodTierFloor = null!;
    private IGodTierHomeScreen? m_GodTierHomeScreen;
    private bool m_IsDioramaHomeScreenSelected = true;

    /// <summary>He went down himself, and is not taken up again.</summary>
    private bool m_IsBaseChosenByPlayer;

    /// <summary>The view of the top league, which brings its own component, perhaps after the page has come.</summary>
    public void SetGodTierHomeScreen<T>(T view)
        where T : Component, IGodTierHomeScreen
    {
        m_GodTierHomeScreen = view;
        view.SetParent(m_GodTierFloor);
        RefreshNavigationButtonsVisibility();
    }

    /// <summary>Home from home: from the top league back to the base.</summary>
    public void OnSelectingScreenAlreadyShown()
    {
        if (!m_IsDioramaHomeScreenSelected)
            AnimateToDiorama();
    }

    /// <summary>After what was due has been shown: back to the view that the player expects.</summary>
    public IEnumerator<Wait> ShowHomeScreen()
    {
        RefreshNavigationButtonsVisibility();
        return m_GodTierManager.IsUserParticipating && !m_IsBaseChosenByPlayer ? ShowGodTierHomeScreen() : ShowDioramaHomeScreen();
    }

    /// <summary>Brings the base to the front, for something that happens there.</summary>
    public IEnumerator<Wait> ShowDioramaHomeScreen()
    {
        if (m_IsDioramaHomeScreenSelected)
            GoToDiorama();
        else
            yield return Wait.For(SwitchToDiorama());
    }

    public IEnumerator<Wait> ShowGodTierHomeScreen()
    {
        if (m_IsDioramaHomeScreenSelected)
            yield return Wait.For(SwitchToGodTier());
        else
            GoToGodTier();
    }

    public void AnimateToDiorama()
    {
        m_IsBaseChosenByPlayer = true;
        Run(SwitchToDiorama());
    }

    public void AnimateToGodTier()
    {
        m_IsBaseChosenByPlayer = false;
        Run(SwitchToGodTier());
    }

    private void RefreshHomeScreen()
    {
        RefreshNavigationButtonsVisibility();
        if (m_IsDioramaHomeScreenSelected || !m_GodTierManager.IsUserParticipating)
            GoToDiorama();
        else
            GoToGodTier();
    }

    private void RefreshNavigationButtonsVisibility()
    {
        bool participates = m_GodTierManager.IsUserParticipating;
        m_TopLayout.SetNavigationVisibility(participates && !m_NewFooter.Enabled, AnimateToGodTier);
        m_Footer.UpdateGodTierButtonVisibility(m_IsDioramaHomeScreenSelected);
        m_GodTierHomeScreen?.SetNavigationVisibility(participates, AnimateToDiorama);
    }

    private void GoToDiorama()
    {
        m_MetaManager.SetHomeScreenCameraMode();
        Anim.Play("GoToDiorama");
        SelectDiorama(true);
    }

    private void GoToGodTier()
    {
        m_MetaManager.SetGodTierCameraMode();
        Anim.Play("GoToGodTier");
        SelectDiorama(false);
        m_GodTierHomeScreen?.OnOpening();
        m_GodTierHomeScreen?.OnOpened();
    }

    private IEnumerator<Wait> SwitchToDiorama()
    {
        m_MetaManager.SetHomeScreenCameraMode();
        SelectDiorama(true);
        yield return Anim.Play("AnimateToDiorama");
    }

    private IEnumerator<Wait> SwitchToGodTier()
    {
        m_MetaManager.SetGodTierCameraMode();
        SelectDiorama(false);
        m_GodTierHomeScreen?.OnOpening();
        yield return Anim.Play("AnimateToGodTier");
        m_GodTierHomeScreen?.OnOpened();
    }

    private void SelectDiorama(bool selected)
    {
        m_IsDioramaHomeScreenSelected = selected;
        m_GodTierFloor.Active = !selected;
        m_Footer.UpdateGodTierButtonVisibility(selected);
    }
}
