using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A kind of booster pack: when it drops, what it holds, how it looks.</summary>
public sealed class BoosterPackConfig : UniqueConfig
{
    /// <summary>Its name in reports.</summary>
    public string PackName = "";
    public string NameKey = "",
        PremiumNameKey = "";

    /// <summary>The end bar tries the kinds with the highest first.</summary>
    public int DropPriority;
    public int MinCardTierToDrop,
        MinCardLevelToPurchase;

    /// <summary>Keeps packs off the bar until the player has learnt what cards are for.</summary>
    public int MinCardLevelToDrop;
    public bool DroppedAsNormalReward,
        DroppedAsSpecialReward;
    public DropChangeSinceLastDropProgression DropChanceSinceLastDrop = new();

    public AmountRange AmountOfCardTypesRange,
        PremiumAmountOfCardTypesRange,
        AmountOfBlueprintsTypesRange;

    /// <summary>For each card in the pack, by the player's highest card tier.</summary>
    public List<AmountOfCardRangeForInterval> AmountOfCardRangeForIntervals = [],
        AmountOfBlueprintsRangeForIntervals = [];
    public float BlueprintsChance;

    /// <summary>Cards whose blueprints come in premium packs only.</summary>
    public BoosterPackBlueprintsBlackList? BlackList;

    /// <summary>In lists of rewards.</summary>
    public Sprite? SmallIcon;

    /// <summary>The closed pack, and the two parts that it is torn into.</summary>
    public Sprite? BoosterImage,
        TornImage,
        StripImage;

    /// <summary>The colours before which it is opened.</summary>
    public string Look = "pack";

    /// <summary>Gives one pack of this kind.</summary>
    public CardsPackRewardTypeDefinition RewardType = null!;

    public AmountRange AmountOfCardsRange(int tier) => RangeAt(AmountOfCardRangeForIntervals, tier);

    public AmountRange AmountOfBlueprintsRange(int tier) => RangeAt(AmountOfBlueprintsRangeForIntervals, tier);

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (AmountOfCardRangeForIntervals.Count == 0 || AmountOfBlueprintsRangeForIntervals.Count == 0)
            yield return "needs an interval for its copies and one for its blueprints";
        if (RewardType?.BoosterPack != this)
            yield return "its RewardType must give this kind";
    }

    private static AmountRange RangeAt(List<AmountOfCardRangeForInterval> intervals, int tier)
    {
        var interval = intervals.Skip(1).TakeWhile(next => next.MinTier <= tier).LastOrDefault(intervals[0]);
        return new(interval.MinAmountCards, interval.MaxAmountCards);
    }
}

/// <summary>Both ends belong to it.</summary>
public record struct AmountRange(int Min, int Max)
{
    public readonly int Draw() => Rng.IntTo(Min, Max);

    public override readonly string ToString() => Min == Max ? $"{Min}" : $"{Min}–{Max}";
}

public record struct AmountOfCardRangeForInterval(int MinTier, int MinAmountCards, int MaxAmountCards);

public sealed class BoosterPackBlueprintsBlackList : Asset
{
    public List<CardConfig> Cards = [];
}
