/*
 * Combines a card's fixed config with the player's mutable CardState and derives levels, prices
 * and visibility from the two on each read. Progress lives in the shared state, which ToSerialize
 * passes on to the record. Hiding, blacklisting and a season's unlock condition live only in this
 * object and are not part of that record. Payments lower the remaining price, and
 * IncreaseCardLevel then sets up the next level; checking and saving are up to the caller.
 */
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>A card in the game: what the designer made of it, and what the player made of it.</summary>
public sealed class CardData(CardConfig config, CardState data, CardTierProgressionProfile tierProgressionProfile)
{
    private bool m_IsHidden = config.IsHiddenByDefault,
        m_IsBlacklisted;

    public CardConfig Config => config;
    public CardState Data => data;

    /// <summary>The designer's at first; seasons change it.</summary>
    public UnlockCondition UnlockCondition { get; set; } = config.UnlockCondition;

    public int Id => config.Id;
    public CardType CardType => config.CardType;
    public int ReferenceId => config.ReferenceId;
    public Item CardTrackingItemType => config.CardTrackingItemType;
    public string CardNameKey => config.VisualConfig.NameKey;
    public string CardDescriptionKey => config.VisualConfig.DescriptionKey;
    public string CardTrackingName => config.VisualConfig.TrackingName;
    public string CardDetailSound => config.VisualConfig.OpenCardDetailSound;
    public Sprite? MainImage => config.VisualConfig.MainImage;
    public List<CardStatDefinition> DisplayedStats => config.VisualConfig.DisplayedStats;

    public CardState.ECardState State => data.State;
    public bool IsLocked => State == CardState.ECardState.Locked;
    public bool IsDiscovered => State == CardState.ECardState.Discovered;
    public bool IsUsable => State == CardState.ECardState.Usable;
    /// <summary>
    /// The blacklist hides even a usable card, while the ordinary hidden flag stops counting once
    /// the card is usable.
    /// </summary>
    public bool IsHidden => m_IsBlacklisted || m_IsHidden && !IsUsable;

    public int MaxLevel => config.CardProgressionConfig.MaxLevel;
    /// <summary>
    /// Capped on reading, so a stored level of 12 with a maximum of 10 shows as 10 while the stored
    /// value stays.
    /// </summary>
    public int Level => Math.Min(data.Level, MaxLevel);
    public bool IsMaxLevel => Level >= MaxLevel;
    public int Tier => Math.Min(data.Tier, tierProgressionProfile.MaxTier);

    /// <summary>Still to pay, of <see cref="LevelPrice"/>.</summary>
    public int CurrentPrice => data.RemainingCoinsToLevelUp;
    public int LevelPrice => config.CardProgressionConfig.GetCost(Level);

    /// <summary>The part of the price that is paid; nothing is left to pay for a card without prices.</summary>
    public float Progress => LevelPrice == 0 ? 1 : 1 - CurrentPrice / (float)LevelPrice;
    public int RequiredCardsToLevelUp => RequiredCardsToLevelUpByLevel(Level);

    public int RequiredBlueprints => config.CardProgressionConfig.RequiredBlueprints;
    public int Blueprints => data.Blueprints;
    public int RvsUsedToLevelUp => data.RvsUsedToLevelUp;
    /// <summary>
    /// A discovered card shows it even with no blueprints required; a locked one only if some are.
    /// </summary>
    public bool ShowBlueprint => IsDiscovered || IsLocked && RequiredBlueprints > 0;

    public int RequiredCardsToLevelUpByLevel(int level) => config.CardProgressionConfig.GetCardsToLevelUp(level);

    public void Discover() => data.Discover(RequiredBlueprints);

    public void SetUsable() => data.State = CardState.ECardState.Usable;

    /// <summary>
    /// Added as a long and clamped, so the count neither wraps nor falls below 0.
    /// </summary>
    public void AddBlueprints(int amount) => data.Blueprints = (int)Math.Clamp((long)data.Blueprints + amount, 0, int.MaxValue);

    public void SpendOnLevelUp(int coins, bool isRv)
    {
        // Takes the amount unchecked; the caller keeps it within CurrentPrice.
        data.RemainingCoinsToLevelUp -= coins;
        if (isRv)
            data.RvsUsedToLevelUp++;
    }

    public void IncreaseCardLevel()
    {
        // Comes first, because LevelPrice and the tier are both worked out from the new level.
        data.Level++;
        data.RemainingCoinsToLevelUp = LevelPrice;
        data.RvsUsedToLevelUp = 0;
        UpdateTier();
    }

    /// <summary>
    /// A tier never drops here: a stored 3 stays 3 if the level alone would give 2.
    /// </summary>
    public void UpdateTier() => data.Tier = Math.Max(data.Tier, tierProgressionProfile.TierForLevel(Level));

    /// <summary>For the cards of rivals and of test battles.</summary>
    public void OverrideLevel(int level) => (data.Level, data.Tier) = (level, tierProgressionProfile.TierForLevel(level));

    public void MarkAsLockedByPremiumSeason() => UnlockCondition = new(UnlockConditionType.SeasonPass, 1);

    public void MarkAsLockedByFreeSeason() => UnlockCondition = new(UnlockConditionType.SeasonFree, 1);

    public void MarkAsLockedByPreludeSeason(int chapter) => UnlockCondition = new(UnlockConditionType.PreludeSeasonChapter, chapter);

    public void BlackList() => m_IsBlacklisted = true;

    public void RemoveBlacklist() => m_IsBlacklisted = false;

    /// <summary>
    /// Has no visible effect on a card that is already usable.
    /// </summary>
    public void MarkAsHidden() => m_IsHidden = true;

    public void MarkAsVisible() => m_IsHidden = false;

    /// <summary>The season of this card is over.</summary>
    public void ClearSeasonConditions()
    {
        // Shows the card even if its config hides it by default; a blacklisting remains in force.
        m_IsHidden = false;
        UnlockCondition = config.UnlockCondition;
    }

    /// <summary>Why the card is still locked, in the player's words.</summary>
    public string GetUnlockConditionText(DioramaManager dioramas, MetaProgress progress) =>
        UnlockCondition.GetUnlockConditionText(dioramas, progress, RequiredBlueprints > 0);

    /// <summary>The record shares the card's state.</summary>
    public SerializableCard ToSerialize() => new(Id, data);
}
