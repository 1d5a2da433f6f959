/*
 * Describes copies of one card, which CardsRewardProvider adds by the card's id.
 */
namespace Tumbrix.Progression;

/// <summary>Copies of one card.</summary>
public sealed class CardRewardType : RewardTypeDefinition
{
    /// <summary>
    /// RewardList.Validate reports a card that no definition names here.
    /// </summary>
    public CardConfig CardConfig = null!;

    public override ERewardConfigType RewardType => ERewardConfigType.Cards;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (CardConfig is null)
            yield return "names no CardConfig";
    }
}
