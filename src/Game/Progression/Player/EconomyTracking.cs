/*
 * Turns a change of balance into one analytics transaction. Track drops what ValidTracking
 * refuses, copies the caller's extra parameters, takes the purchase details out of them, adds the
 * player's standing and sends the result. The sources are static properties that may be null:
 * without Analytics nothing is sent, and without one of the others its values fall back to null, 0
 * or -1.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>Reports every change of a currency, an item or a card, with what tells where the player stands. Its sources set themselves when they are made.</summary>
public static class EconomyTracking
{
    public const string InAppInfoKey = "InAppInfo";

    /// <summary>
    /// Runs once, before the class is first used. Clearing the sources at the app's end keeps these
    /// static properties from holding on to the managers of a finished run.
    /// </summary>
    static EconomyTracking() =>
        App.Ended += () =>
        {
            Analytics = null;
            MetaManager = null;
            ProgressionManager = null;
            StartsManager = null;
            ChampionsLeagueManager = null;
            ArmoryManagerInstance = null;
        };

    public static IAnalytics? Analytics { get; set; }
    public static MetaManager? MetaManager { get; set; }
    public static ProgressionManager? ProgressionManager { get; set; }
    public static StarsManager? StartsManager { get; set; }
    public static ChampionsLeagueManager? ChampionsLeagueManager { get; set; }
    public static ArmoryManager? ArmoryManagerInstance { get; set; }

    /// <summary>
    /// The invariant culture keeps the text the same whatever language the device uses.
    /// </summary>
    private static string? Level => ProgressionManager?.Level.ToString(CultureInfo.InvariantCulture);

    public static void Track(
        EGameLocation source,
        Item item,
        float amount,
        float finalBalance,
        IReadOnlyDictionary<string, object>? extraParams = null
    ) => Track(source, null, item, amount, finalBalance, extraParams);

    public static void Track(
        EGameLocation placement,
        string? subPlacement,
        Item item,
        float amount,
        float finalBalance,
        IReadOnlyDictionary<string, object>? extraParams = null
    )
    {
        if (!ValidTracking(placement, item, amount))
            return;
        // A copy, because entries are removed and added below and the caller's dictionary must
        // stay as it was.
        var context = new Dictionary<string, object?>();
        foreach (var (key, value) in extraParams ?? new Dictionary<string, object>())
            context[key] = value;
        // The purchase travels among the extra parameters under this key, as
        // CreateProductParameters puts it there. It is taken out so that its fields fill the
        // transaction and the object itself isn't sent in the context.
        var purchase = context.Remove(InAppInfoKey, out object? info) ? (InAppTrackingInfo?)info : null;
        if (purchase is not null)
            context["inapp_pack_id"] = purchase.PackId;
        // Added after the caller's parameters, so on an equal key the value from here wins.
        AddDefaultParameters(context);
        // Units keep their sign: spending 50 coins is sent as -50 with type Out. The cast cuts off
        // fractions, so 2.9 becomes 2. With a purchase, its own sub-placement replaces the one
        // passed in, even when it is null.
        Analytics?.ItemTransaction(
            new ItemTransactionParameters
            {
                item = new(item),
                nbUnits = (int)amount,
                transactionType = amount < 0 ? TransactionType.Out : TransactionType.In,
                level = Level,
                balance = finalBalance,
                placement = placement,
                subPlacement = purchase is null ? subPlacement : purchase.SubPlacement,
                unitCost = purchase?.RewardCost ?? 0,
                currencyUsed = purchase?.CurrencyUsed,
                iapLocalCurrency = purchase?.IapLocalCurrency,
                placementId = purchase?.TransactionId,
                eventContextProperties = context,
            }
        );
    }

    /// <summary>The coins that a new player starts with.</summary>
    public static void TrackSeeding(int amount) =>
        Analytics?.ItemTransaction(
            new ItemTransactionParameters
            {
                item = new(Item.coins),
                nbUnits = amount,
                level = Level,
                balance = amount,
                placement = EGameLocation.seeding,
            }
        );

    public static Dictionary<string, object> GetCoinsCostParams(int coins) => new() { ["coins_cost"] = coins };

    /// <summary>
    /// The cost goes under the same key as in GetCoinsCostParams, so both kinds of spending can be
    /// compared by it.
    /// </summary>
    public static Dictionary<string, object> GetCardUpgradeParams(int cardLevel, int coins) =>
        new() { ["unit_upgrade_level"] = cardLevel, ["coins_cost"] = coins };

    /// <param name="rewardCost">What one unit of the reward cost.</param>
    public static Dictionary<string, object> CreateProductParameters(string productId, string currency, string transactionId, float rewardCost) =>
        new() { [InAppInfoKey] = new InAppTrackingInfo(productId, rewardCost, currency, transactionId) };

    private static void AddDefaultParameters(Dictionary<string, object?> context)
    {
        var progress = MetaManager?.MetaProgress;
        // Both keys get the same index, 0 while there is no progress.
        context["diorama_index"] = context["agg_level"] = progress?.ProgressIndex ?? 0;
        context["diorama_type"] = progress?.ProgressTrackingType;
        var league = ChampionsLeagueManager?.GetCachedData();
        // -1 stands for no league or no position, as long as no data is cached.
        context["league_id"] = league?.LeagueData?.LeagueId ?? -1;
        context["league_position"] = league?.UserData?.PositionInRanking ?? -1;
        context["league_starts"] = StartsManager?.Stars;
        context["armory"] = ArmoryManagerInstance is null ? null : ArmoryTracking.BuildArmoryCardsTrackingView(ArmoryManagerInstance);
    }

    private static bool ValidTracking(EGameLocation placement, Item item, float amount)
    {
        // Cheated changes are dropped without a log entry; the coins of a prepared player in
        // CountersShare take this way.
        if (placement == EGameLocation.cheating)
            return false;
        // Compared with a small tolerance, since the amount is a float. Unlike a cheat, a zero
        // amount is logged, and so is an item that isn't set.
        if (MathF.Abs(amount) < 1e-6f)
        {
            ZorvicLogger.LogException("Tracking 0 amount");
            return false;
        }
        if (item != Item.NotSet)
            return true;
        ZorvicLogger.LogException($"EconomyTracking::ValidTracking - Trying to track an item that isn't set from placement {placement}");
        return false;
    }
}
