/*
 * Lets a provider work with its own class of definitions while callers hold only the base type.
 * The public members cast to T and call the protected overloads.
 */
namespace Tumbrix.Progression;

/// <summary>A provider of one class of definitions, which it is handed as such.</summary>
public abstract class BaseRewardProvider<T> : IRewardProvider
    where T : RewardTypeDefinition
{
    public Type DataType => typeof(T);

    /// <summary>
    /// The cast throws for a definition of another class; RewardsManager avoids that by choosing
    /// the provider through DataType.
    /// </summary>
    public bool IsOwned(RewardTypeDefinition typeDef) => IsOwned((T)typeDef);

    public void GiveReward(
        RewardTypeDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => GiveReward((T)typeDef, amount, location, subPlacement, extraParams);

    protected abstract void GiveReward(
        T typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    );

    protected virtual bool IsOwned(T typeDef) => false;
}
