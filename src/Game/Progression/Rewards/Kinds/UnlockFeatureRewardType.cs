using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>A part of the game that opens. It is only shown: the feature opens by itself.</summary>
public sealed class UnlockFeatureRewardType : RewardTypeDefinition
{
    public string FeatureNameKey = "",
        DescriptionKey = "";

    public override ERewardConfigType RewardType => ERewardConfigType.UnlockFeature;

    public override string RewardAmountText(int amount) => Localization.GetTranslation(FeatureNameKey);
}
