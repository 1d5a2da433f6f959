using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A kind of thing that the player can be given.</summary>
public abstract class RewardTypeDefinition : UniqueConfig
{
    public Sprite? Icon;

    /// <summary>Shows the reward in place of the plain icon.</summary>
    public Template<RewardContainer>? Container;

    public abstract ERewardConfigType RewardType { get; }

    public virtual string RewardAmountText(int amount) => NumberAbbreviation.SimpleFormat(amount);

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (Icon is null)
            yield return "has no Icon";
    }
}
