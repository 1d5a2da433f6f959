using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>
/// Pays for a card's next level. The armory has the coins and the card its level at once; then the coins fly, and what is shown follows.
/// So it can be cut short at any moment.
/// </summary>
public abstract class CardUpgraderBase : Component
{
    private const float VibrationSeconds = 0.1f;

    /// <summary>Coins under way to the card.</summary>
    private sealed class Payment(CardData card)
    {
        public readonly int LevelPrice = card.LevelPrice,
            Level = card.Level,
            Tier = card.Tier;

        /// <summary>Of the level's price, as it is shown.</summary>
        public int Left = card.CurrentPrice;

        public bool IsWholeLevel;
    }

    public string LevelUpSound = "upgrade";
    public float TimeBetweenHaptics = 0.1f;

    [Inject]
    private ArmoryManager m_ArmoryManager = null!;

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
    private int m_RvMaxAmountOfCoins;
    private float m_CardVibrationElapsed = -1,
        m_HapticTimeCounter;

    public CardData Card { get; private set; } = null!;

    /// <summary>Coins fly to the card, and what it shows follows them.</summary>
    protected bool IsPaying => m_Payment is not null;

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
        spendCurrencyDisplay.OnCurrencyChanged -= OnCurrencyChanged;
        Card = card;
        m_OnLevelUpShown = onLevelUpShown;
        m_OnTierUp = onTierUp;
        m_SpendCurrencyDisplay = spendCurrencyDisplay;
        m_RvCoinsStartPosition = rvCoinsStartPosition;
        spendCurrencyDisplay.OnCurrencyChanged += OnCurrencyChanged;
    }

    protected override void OnCreate()
    {
        CardUpgradeButton.UnlockedContent.OnBuyButtonClicked += Pay;
        var video = CardUpgradeButton.UnlockedContent.VideoButton;
        video.Init(UpgradeWithRv, onButtonPressed: StopCardUpgradeAnimationIfExecuting);
        // While coins fly, a press only ends the show.
        video.MayStart = () => !IsPaying;
    }

    protected override void OnDisable() => StopCardUpgradeAnimationIfExecuting();

    protected override void OnDestroy() => m_SpendCurrencyDisplay.OnCurrencyChanged -= OnCurrencyChanged;

    protected override void OnUpdate()
    {
        if (m_CardVibrationElapsed >= 0)
        {
            m_CardVibrationElapsed -= Time.Delta;
            if (m_CardVibrationElapsed < 0)
                StopVibration();
        }
        m_HapticTimeCounter += Time.Delta;
    }

    /// <summary>Called whenever the card or the coins may have changed.</summary>
    public virtual void Refresh(int rvMaxAmountOfCoins)
    {
        m_RvMaxAmountOfCoins = rvMaxAmountOfCoins;
        CardUpgradeButton.UnlockedContent.MostByVideo = rvMaxAmountOfCoins;
        m_HapticTimeCounter = TimeBetweenHaptics;
        RefreshUpgradeButton();
    }

    /// <summary>Shows at once what has long been paid.</summary>
    public void StopCardUpgradeAnimationIfExecuting()
    {
        if (m_Payment is null)
            return;
        m_CardUpgradeAnimation?.Stop();
        if (m_Payment.IsWholeLevel)
            RefreshAfterFullLevelUpSpendAnimation();
        else
            RefreshAfterSpendAnimation();
    }

    private void RefreshAfterSpendAnimation()
    {
        m_Payment = null;
        RefreshUpgradeButton();
    }

    /// <summary>The card has a new level, and shows it now.</summary>
    protected virtual void RefreshAfterFullLevelUpSpendAnimation()
    {
        int tier = m_Payment!.Tier;
        CardProgressDisplay.HideProgress();
        CardProgressDisplay.UpdateLevel();
        if (ActiveInTree && LevelUpReward is { } reward)
            m_RewardsEmitter.EmitParticles(reward, CoinsTarget);
        m_OnLevelUpShown?.Invoke();
        if (Card.Tier > tier)
            m_OnTierUp?.Invoke(tier);
        RefreshAfterSpendAnimation();
    }

    /// <summary>Always the whole rest of the price. The next level doesn't wait for the coins of the last.</summary>
    public void Pay()
    {
        StopCardUpgradeAnimationIfExecuting();
        SpendOnLevelUp(Card.CurrentPrice, m_SpendCurrencyDisplay.CoinIconPosition, shouldSpendCoins: true);
    }

    /// <summary>A video was watched.</summary>
    public void UpgradeWithRv()
    {
        int amount = Math.Min(Card.CurrentPrice, m_RvMaxAmountOfCoins);
        SpendOnLevelUp(amount, m_RvCoinsStartPosition.Position, shouldSpendCoins: false);
        if (m_Payment is { IsWholeLevel: false })
            CardUpgradeButton.UnlockedContent.ShowRVUpgradeFeedBack(amount);
    }

    private void SpendOnLevelUp(int amountToSpend, Vector3 from, bool shouldSpendCoins)
    {
        if (!m_ArmoryManager.IsCardUpgradeable(Card) || !m_ArmoryManager.IsLevelUpSpendingAffordable(amountToSpend, shouldSpendCoins))
        {
            RefreshUpgradeButton();
            return;
        }
        Haptics.Play(Haptic.Success);
        var payment = m_Payment = new(Card);
        m_ArmoryManager.SpendOnCardLevel(Card, amountToSpend, shouldSpendCoins);
        if (shouldSpendCoins)
            m_SpendCurrencyDisplay.CommitCoins(amountToSpend);
        if (Card.Level > payment.Level)
        {
            payment.IsWholeLevel = true;
            // At once: what belongs to a new level must not depend on an animation.
            if (LevelUpReward is { } reward)
                m_RewardsManager.GiveReward(reward, EGameLocation.unit_upgrade);
            m_Packs.GiftPacksOfNewTier();
            RefreshUpgradeButton();
        }
        int left = payment.Left - amountToSpend;
        m_SpendCurrencyDisplay.Emit(from, CoinsTarget, amountToSpend, shouldSpendCoins, coins =>
        {
            payment.Left -= coins;
            // Coins that are still on their way after a press belong to what is already shown.
            if (payment == m_Payment)
                ShowPayment(payment);
        });
        if (ActiveInTree)
            m_CardUpgradeAnimation = Run(AnimateCardLevelUp(payment, left));
        else
            StopCardUpgradeAnimationIfExecuting();
    }

    private IEnumerator<Wait> AnimateCardLevelUp(Payment payment, int left)
    {
        yield return Wait.Until(() => payment.Left <= left);
        if (payment.IsWholeLevel)
        {
            CardProgressDisplay.HideProgress();
            StopVibration();
            Sound.Post(LevelUpSound, this);
            Haptics.Play(Haptic.Heavy);
            yield return Anim.Play("LevelUp");
            RefreshAfterFullLevelUpSpendAnimation();
        }
        else
            RefreshAfterSpendAnimation();
        OnUpgradeSeen();
    }

    /// <summary>The player has watched it to its end.</summary>
    protected virtual void OnUpgradeSeen() { }

    private void ShowPayment(Payment payment)
    {
        if (m_CardVibrationElapsed < 0)
            Anim.Set("Spend", true);
        m_CardVibrationElapsed = VibrationSeconds;
        if (m_HapticTimeCounter >= TimeBetweenHaptics)
        {
            Haptics.Play(Haptic.Light);
            m_HapticTimeCounter = 0;
        }
        if (!payment.IsWholeLevel)
            CardUpgradeButton.UnlockedContent.UpdatePrice(payment.Left);
        CardProgressDisplay.RefreshProgress(1 - payment.Left / (float)payment.LevelPrice, emitParticles: true);
    }

    /// <summary>The card comes to rest straight, at whatever moment it was stopped.</summary>
    private void StopVibration()
    {
        m_CardVibrationElapsed = -1;
        Anim.Set("Spend", false);
        Anim.Set("Spend", 0f);
    }

    /// <summary>Another card may have taken the coins for this one.</summary>
    private void OnCurrencyChanged(int currentCurrency)
    {
        if (Card is { IsUsable: true, IsMaxLevel: false } && currentCurrency < Card.CurrentPrice)
            RefreshUpgradeButton();
    }

    /// <summary>While coins pay a part, it follows them. Of a whole level the next price stands there at once.</summary>
    private void RefreshUpgradeButton()
    {
        if (m_Payment is null or { IsWholeLevel: true })
            CardUpgradeButton.Refresh(Card, m_SpendCurrencyDisplay);
    }
}
