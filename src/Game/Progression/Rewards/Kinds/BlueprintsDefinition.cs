/*
 * Describes blueprints for one card, which BlueprintsProvider credits by the card's id.
 */
namespace Tumbrix.Progression;

/// <summary>What makes a discovered card usable.</summary>
public sealed class BlueprintsDefinition : RewardTypeDefinition
{
    public CardConfig Card = null!;

    /// <summary>
    /// Throws while Card is null, the case that Validate reports.
    /// </summary>
    public int CardId => Card.Id;

    public override ERewardConfigType RewardType => ERewardConfigType.Blueprints;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (Card is null)
            yield return "names no Card";
    }
}
