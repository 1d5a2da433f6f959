using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Tells on the armory's button that a card is new, or can be made better. Cards that are won fly to it.</summary>
public sealed class ArmoryNavBarButton : Component
{
    private const string NotificationNewKey = "Notification_New";
    private const int CardUnlockNotificationPriority = 15,
        RouletteNotificationPriority = 10,
        CardUpgradeAvailableNotificationPriority = 0;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private CurrencyManager m_CurrencyManager = null!;

    [Inject]
    private RouletteManager m_RouletteManager = null!;

    private NavBarButton m_NavBarButton = null!;

    protected override void Build(Builder b) =>
        b.Pin(Align.Bottom)
            .At(0, 110)
            .Use<CardMonoPresenter>()
            .Use<ParticlesRewardReceiver>(r => (r.Type, r.Flight) = (ERewardConfigType.Cards, Content.Get<Flight>("ui/flights/cards")!))
            .Use<ParticlesRewardReceiver>(r => (r.Type, r.Flight) = (ERewardConfigType.Blueprints, Content.Get<Flight>("ui/flights/blueprints")!));

    protected override void OnCreate()
    {
        m_NavBarButton = Above<NavBarButton>()!;
        // A card that came while the armory was open has been seen when the player leaves it.
        m_NavBarButton.OnSelected += _ => m_NavBarButton.ClearNotification(CardUnlockNotificationPriority);
        m_ArmoryManager.OnCardStateChanged.Listen(this, OnCardStateChanged);
        m_CurrencyManager.OnCoinsChanged.Listen(this, RefreshUpgrade);
        // The coins go first, when neither has been counted yet.
        m_ArmoryManager.OnCardLevelUp.Listen(this, _ => RefreshUpgrade());
        m_ArmoryManager.OnCardsCollected.Listen(this, (_, _) => RefreshUpgrade());
        m_RouletteManager.OnCoolDownFinished.Listen(this, ShowRoulette);
        if (m_RouletteManager.CanSpin)
            ShowRoulette();
    }

    protected override void OnEnable()
    {
        RefreshUpgrade();
        // Cards may have been found while the menu was away.
        if (m_ArmoryManager.NotPresentedCards.Count > 0 && !m_NavBarButton.IsSelected)
            OnCardStateChanged(m_ArmoryManager.NotPresentedCards[^1]);
    }

    private void ShowRoulette()
    {
        if (!m_NavBarButton.IsSelected)
            m_NavBarButton.SetNotification("!", RouletteNotificationPriority, withAnimation: true);
    }

    private void RefreshUpgrade()
    {
        if (m_NavBarButton.IsSelected)
            return;
        if (m_ArmoryManager.ExistLevelableCard)
            m_NavBarButton.SetNotification("!", CardUpgradeAvailableNotificationPriority, withAnimation: false);
        else
            m_NavBarButton.ClearNotification(CardUpgradeAvailableNotificationPriority);
    }

    private void OnCardStateChanged(CardData card) =>
        m_NavBarButton.SetNotification(
            Localization.GetTranslation(NotificationNewKey),
            CardUnlockNotificationPriority,
            withAnimation: true,
            card.IsDiscovered ? Content.Sprite("icons/blueprint") : null
        );
}
