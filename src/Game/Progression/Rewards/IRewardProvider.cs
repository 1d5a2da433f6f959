namespace Tumbrix.Progression;

/// <summary>Gives one kind of reward to the service that keeps it.</summary>
public interface IRewardProvider
{
    /// <summary>The class of the definitions it handles.</summary>
    Type DataType { get; }

    bool IsOwned(RewardTypeDefinition typeDef);

    void GiveReward(
        RewardTypeDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    );
}

public abstract class BaseRewardProvider<T> : IRewardProvider
    where T : RewardTypeDefinition
{
    public Type DataType => typeof(T);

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
