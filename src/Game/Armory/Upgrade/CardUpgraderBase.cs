using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>
/// Pays for a card's next level. The armory has the coins and the card its level at once; then the coins fly, and what is shown follows.
/// So it can be cut short at any moment.
/// </summary>
public abstract class CardUpgraderBase : Component
{
    private const float VibrationSeconds = 0.1f;

    private enum Spending
    {
        None,
        Part,
        WholeLevel,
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
    private Spending m_Spending;
    private int m_CurrentPrice,
        m_LevelPrice,
        m_RvMaxAmountOfCoins,
        m_CardPrevTier,
        m_Payment;
    private float m_CardVibrationElapsed = -1,
        m_HapticTimeCounter;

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
        CardUpgradeButton.UnlockedContent.OnBuyButtonClicked += OnBuyButtonClicked;
        CardUpgradeButton.UnlockedContent.VideoButton.Init(UpgradeWithRv);
        CardUpgradeButton.UnlockedContent.VideoButton.MayStart = MayStartVideo;
    }

    protected override void OnDisable() => StopCardUpgradeAnimationIfExecuting();

    protected override void OnDestroy() => m_SpendCurrencyDisplay.OnCurrencyChanged -= OnCurrencyChanged;

    protected override void OnUpdate()
    {
        if (m_CardVibrationElapsed >= 0)
        {
            m_CardVibrationElapsed -= Time.Delta;
            if (m_CardVibrationElapsed < 0)
                Anim.Set("Spend", false);
        }
        m_HapticTimeCounter += Time.Delta;
    }

    /// <summary>Called whenever the card or the coins may have changed.</summary>
    public virtual void Refresh(int rvMaxAmountOfCoins)
    {
        m_RvMaxAmountOfCoins = rvMaxAmountOfCoins;
        m_HapticTimeCounter = TimeBetweenHaptics;
        RefreshUpgradeButton();
    }

    /// <summary>Shows at once what has long been paid.</summary>
    public void StopCardUpgradeAnimationIfExecuting()
    {
        if (m_Spending == Spending.None)
            return;
        m_CardUpgradeAnimation?.Stop();
        if (m_Spending == Spending.WholeLevel)
            RefreshAfterFullLevelUpSpendAnimation();
        else
            RefreshAfterSpendAnimation();
    }

    protected virtual void RefreshAfterSpendAnimation()
    {
        m_Spending = Spending.None;
        // Coins that are still on their way belong to what is already shown.
        m_Payment++;
        RefreshUpgradeButton();
    }

    /// <summary>The card has a new level, and shows it now.</summary>
    protected virtual void RefreshAfterFullLevelUpSpendAnimation()
    {
        CardProgressDisplay.HideProgress();
        CardProgressDisplay.UpdateLevel();
        if (ActiveInTree && LevelUpReward is { } reward)
            m_RewardsEmitter.EmitParticles(reward, CoinsTarget);
        m_OnLevelUpShown?.Invoke();
        if (Card.Tier > m_CardPrevTier)
            m_OnTierUp?.Invoke(m_CardPrevTier);
        RefreshAfterSpendAnimation();
    }

    /// <summary>Always the whole rest of the price. Pressed once more, it doesn't wait for the coins.</summary>
    private void OnBuyButtonClicked()
    {
        if (m_Spending != Spending.None)
            StopCardUpgradeAnimationIfExecuting();
        else
            SpendOnLevelUp(Card.CurrentPrice, m_SpendCurrencyDisplay.CoinIconPosition, shouldSpendCoins: true);
    }

    /// <summary>While coins fly, a press only ends the wait: the button may be gone once they have landed.</summary>
    private bool MayStartVideo()
    {
        bool isIdle = m_Spending == Spending.None;
        StopCardUpgradeAnimationIfExecuting();
        return isIdle;
    }

    /// <summary>A video was watched.</summary>
    public void UpgradeWithRv()
    {
        int amount = Math.Min(Card.CurrentPrice, m_RvMaxAmountOfCoins);
        SpendOnLevelUp(amount, m_RvCoinsStartPosition.Position, shouldSpendCoins: false);
        if (m_Spending != Spending.None)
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
        m_CurrentPrice = Card.CurrentPrice;
        m_LevelPrice = Card.LevelPrice;
        m_CardPrevTier = Card.Tier;
        int level = Card.Level;
        m_Spending = Spending.Part;
        if (shouldSpendCoins)
            m_SpendCurrencyDisplay.CommitCoins(amountToSpend);
        m_ArmoryManager.SpendOnCardLevel(Card, amountToSpend, shouldSpendCoins);
        if (Card.Level > level)
        {
            m_Spending = Spending.WholeLevel;
            // At once: what belongs to a new level must not depend on an animation.
            if (LevelUpReward is { } reward)
                m_RewardsManager.GiveReward(reward, EGameLocation.unit_upgrade);
            m_Packs.GiftPacksOfNewTier();
        }
        if (ActiveInTree)
            m_CardUpgradeAnimation = Run(AnimateCardLevelUp(amountToSpend, from, shouldSpendCoins));
        else
            StopCardUpgradeAnimationIfExecuting();
    }

    private IEnumerator<Wait> AnimateCardLevelUp(int amountToSpend, Vector3 from, bool shouldSpendCoins)
    {
        int payment = ++m_Payment,
            targetPrice = m_CurrentPrice - amountToSpend;
        m_SpendCurrencyDisplay.Emit(from, CoinsTarget, amountToSpend, shouldSpendCoins, coins =>
        {
            if (payment == m_Payment)
                OnSpendingDone(coins);
        });
        yield return Wait.Until(() => m_CurrentPrice <= targetPrice);
        if (m_Spending == Spending.Part)
        {
            RefreshAfterSpendAnimation();
            yield break;
        }
        CardProgressDisplay.HideProgress();
        Sound.Post(LevelUpSound, this);
        Haptics.Play(Haptic.Heavy);
        yield return Anim.Play("LevelUp");
        RefreshAfterFullLevelUpSpendAnimation();
    }

    private void OnSpendingDone(int coins)
    {
        if (m_CardVibrationElapsed < 0)
            Anim.Set("Spend", true);
        m_CardVibrationElapsed = VibrationSeconds;
        if (m_HapticTimeCounter >= TimeBetweenHaptics)
        {
            Haptics.Play(Haptic.Light);
            m_HapticTimeCounter = 0;
        }
        m_CurrentPrice -= coins;
        CardUpgradeButton.UnlockedContent.UpdatePrice(m_CurrentPrice);
        CardProgressDisplay.RefreshProgress(1 - m_CurrentPrice / (float)m_LevelPrice, emitParticles: true);
    }

    /// <summary>Another card may have taken the coins for this one.</summary>
    private void OnCurrencyChanged(int currentCurrency)
    {
        if (m_Spending == Spending.None && currentCurrency < m_CurrentPrice && Card is { IsUsable: true, IsMaxLevel: false })
            RefreshUpgradeButton();
    }

    private void RefreshUpgradeButton()
    {
        CardUpgradeButton.Refresh(Card, m_SpendCurrencyDisplay);
        m_CurrentPrice = Card.CurrentPrice;
    }
}
