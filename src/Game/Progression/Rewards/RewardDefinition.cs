/*
 * Pairs a kind of reward with an amount. The constructors check nothing; Validate reports a
 * missing kind and an amount of zero or less, so -5 is caught as well.
 */
namespace Tumbrix.Progression;

/// <summary>An amount of one kind of reward.</summary>
public class RewardDefinition
{
    public RewardTypeDefinition? RewardTypeDef;
    public int Amount;

    public RewardDefinition() { }

    public RewardDefinition(RewardTypeDefinition? typeDef, int amount)
    {
        RewardTypeDef = typeDef;
        Amount = amount;
    }

    public virtual IEnumerable<string> Validate()
    {
        if (RewardTypeDef is null)
            yield return "RewardType is null";
        if (Amount <= 0)
            yield return "The amount cannot be 0";
    }
}
