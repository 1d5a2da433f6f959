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
