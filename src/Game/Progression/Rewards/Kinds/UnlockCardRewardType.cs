/*
 * Describes the discovery of one card, which UnlockCardRewardProvider carries out if the card is
 * still locked.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>A card that the player doesn't have yet.</summary>
public sealed class UnlockCardRewardType : RewardTypeDefinition
{
    public CardConfig CardConfig = null!;

    public override ERewardConfigType RewardType => ERewardConfigType.UnlockCard;

    /// <summary>
    /// The card's name stands in for a number, so the amount is ignored; CardConfig must be set.
    /// </summary>
    public override string RewardAmountText(int amount) => Localization.GetTranslation(CardConfig.VisualConfig.NameKey);

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (CardConfig is null)
            yield return "names no CardConfig";
    }
}
