using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Armory;

/// <summary>
/// Pays for a card's next level. The armory has the coins and the card its level at once; then the coins fly, and until the last one has landed the
/// card shows the payment and can't be upgraded again. So it can be cut short at any moment.
/// </summary>
public abstract class CardUpgraderBase : Component
{
    private const float VibrationSeconds = 0.1f,
        TimeBetweenHaptics = 0.1f;

    /// <summary>Coins under way to the card.</summary>
    private sealed class Payment(CardData card)
    {
        public readonly int LevelPrice = card.LevelPrice,
            Level = card.Level,
            Tier = card.Tier;

        /// <summary>Of the level's price, as it is shown.</summary>
        public int Left = card.CurrentPrice;
    }

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

    [Inject]
    private CurrencyManager m_Wallet = null!;

    [Inject]
    private CoinsIncomeManager m_CoinsIncome = null!;

    [Inject]
    private RewardsManager m_RewardsManager = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    [Inject]
    private ArmoryBoosterPackController m_Packs = null!;

    private SpendCurrencyDisplay m_SpendCurrencyDisplay = null!;
    private Thing m_RvCoinsStartPosition = null!;
    private Action? m_OnLevelUpShown;
    private Action<int>? m_OnTierUp;
    private Routine? m_CardUpgradeAnimation;
    private Payment? m_Payment;
    private double m_VibratesUntil,
        m_NextHaptic;

    public CardData Card { get; private set; } = null!;

    protected ArmoryManager Armory => m_ArmoryManager;

    protected abstract ICardProgressDisplay CardProgressDisplay { get; }

    protected abstract CardUpgradeButton CardUpgradeButton { get; }

    /// <summary>Where the coins go.</summary>
    protected abstract Vector3 CoinsTarget { get; }

    private RewardDefinition? LevelUpReward => m_ArmoryManager.Settings.LevelUpCardRewardType is { } type ? new(type, Card.Level) : null;

    /// <param name="onLevelUpShown">The player has seen the new level.</param>
    /// <param name="onTierUp">With the tier before, after that.</param>
    public void Init(
        CardData card,
        Action? onLevelUpShown,
        Action<int>? onTierUp,
        SpendCurrencyDisplay spendCurrencyDisplay,
        Thing rvCoinsStartPosition
    )
    {
        Card = card;
        m_OnLevelUpShown = onLevelUpShown;
        m_OnTierUp = onTierUp;
        m_SpendCurrencyDisplay = spendCurrencyDisplay;
        m_RvCoinsStartPosition = rvCoinsStartPosition;
    }

    protected override void OnCreate()
    {
        CardUpgradeButton.UnlockedContent.OnBuyButtonClicked += Pay;
        CardUpgradeButton.UnlockedContent.VideoButton.Init(UpgradeWithRv);
    }

    // Another card may take the coins for this one.
    protected override void OnEnable() => m_Wallet.OnCoinsChanged.Listen(WhileOn, RefreshUpgradeButton);

    protected override void OnDisable() => StopCardUpgradeAnimationIfExecuting();

    protected override void OnUpdate()
    {
        if (m_VibratesUntil > 0 && Time.Now >= m_VibratesUntil)
            StopVibration();
    }

    /// <summary>Called whenever the card may have changed.</summary>
    public void Refresh()
    {
        if (m_Payment is null)
            ShowCard();
    }

    protected virtual void ShowCard() => CardUpgradeButton.Refresh(Card);

    /// <summary>Shows at once what has long been paid.</summary>
    public void StopCardUpgradeAnimationIfExecuting()
    {
        if (m_Payment is null)
            return;
        m_CardUpgradeAnimation?.Stop();
        EndPayment();
    }

    /// <summary>The player has watched an upgrade to its end.</summary>
    protected virtual void OnUpgradeSeen() { }

    private void RefreshUpgradeButton()
    {
        if (m_Payment is null)
            CardUpgradeButton.Refresh(Card);
    }

    /// <summary>Always the whole rest of the price.</summary>
    private void Pay() => SpendOnLevelUp(Card.CurrentPrice, shouldSpendCoins: true);

    /// <summary>A video was watched.</summary>
    private void UpgradeWithRv()
    {
        int amount = Math.Min(Card.CurrentPrice, m_CoinsIncome.GetMaxAmountRvArmoryCardLevelUp(m_ArmoryManager.HighestCardTier));
        SpendOnLevelUp(amount, shouldSpendCoins: false);
        CardUpgradeButton.UnlockedContent.ShowRVUpgradeFeedBack(amount);
    }

    private void SpendOnLevelUp(int amountToSpend, bool shouldSpendCoins)
    {
        Haptics.Play(Haptic.Success);
        var payment = m_Payment = new(Card);
        int left = payment.Left - amountToSpend;
        m_ArmoryManager.SpendOnCardLevel(Card, amountToSpend, shouldSpendCoins);
        if (Card.Level > payment.Level)
        {
            // At once: what belongs to a new level must not depend on an animation.
            if (LevelUpReward is { } reward)
                m_RewardsManager.GiveReward(reward, EGameLocation.unit_upgrade);
            m_Packs.GiftPacksOfNewTier();
        }
        CardUpgradeButton.UnlockedContent.ShowPayment(payment.Left);
        if (shouldSpendCoins)
            m_SpendCurrencyDisplay.EmitSpending(CoinsTarget, amountToSpend, OnSpendingDone);
        else
            m_SpendCurrencyDisplay.Emit(m_RvCoinsStartPosition.Position, CoinsTarget, amountToSpend, OnSpendingDone);
        if (ActiveInTree)
            m_CardUpgradeAnimation = Run(AnimateCardLevelUp(payment, left));
        else
            EndPayment();

        void OnSpendingDone(int coins)
        {
            payment.Left -= coins;
            // Coins that land after the show was cut short belong to what is already shown.
            if (payment == m_Payment)
                ShowPayment(payment);
        }
    }

    private IEnumerator<Wait> AnimateCardLevelUp(Payment payment, int left)
    {
        yield return Wait.Until(() => payment.Left <= left);
        if (Card.Level > payment.Level)
        {
            CardProgressDisplay.HideProgress();
            StopVibration();
            Sound.Post("upgrade", this);
            Haptics.Play(Haptic.Heavy);
            yield return Anim.Play("LevelUp");
        }
        EndPayment();
        OnUpgradeSeen();
    }

    private void ShowPayment(Payment payment)
    {
        if (m_VibratesUntil == 0)
            Anim.Set("Spend", true);
        m_VibratesUntil = Time.Now + VibrationSeconds;
        if (Time.Now >= m_NextHaptic)
        {
            Haptics.Play(Haptic.Light);
            m_NextHaptic = Time.Now + TimeBetweenHaptics;
        }
        CardUpgradeButton.UnlockedContent.ShowPayment(payment.Left);
        CardProgressDisplay.RefreshProgress(1 - payment.Left / (float)payment.LevelPrice, emitParticles: true);
    }

    private void EndPayment()
    {
        var payment = m_Payment!;
        m_Payment = null;
        if (Card.Level > payment.Level)
        {
            CardProgressDisplay.HideProgress();
            CardProgressDisplay.UpdateLevel();
            if (ActiveInTree && LevelUpReward is { } reward)
                m_RewardsEmitter.EmitParticles(reward, CoinsTarget);
            m_OnLevelUpShown?.Invoke();
            if (Card.Tier > payment.Tier)
                m_OnTierUp?.Invoke(payment.Tier);
        }
        RefreshUpgradeButton();
    }

    /// <summary>The card comes to rest straight, at whatever moment it was stopped.</summary>
    private void StopVibration()
    {
        m_VibratesUntil = 0;
        Anim.Set("Spend", false);
        Anim.Set("Spend", 0f);
    }
}
