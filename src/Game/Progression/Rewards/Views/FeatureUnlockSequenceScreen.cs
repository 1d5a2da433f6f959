/*
 * Fits features into the general unlock sequence: the properties carry the list and the closing
 * callback, and the screen hands both to its base class along with a description of each feature.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

public sealed class FeatureUnlockSequenceProperties(IReadOnlyList<UnlockFeatureRewardType> featuresToUnlock, Action? onClosedCallback)
    : ScreenPropertiesBase
{
    public IReadOnlyList<UnlockFeatureRewardType> FeaturesToUnlock => featuresToUnlock;
    public Action? OnClosedCallback => onClosedCallback;
}

public sealed class FeatureUnlockSequenceScreen : UnlockSequenceScreen<FeatureUnlockSequenceProperties, UnlockFeatureRewardType>
{
    protected override IReadOnlyList<UnlockFeatureRewardType> Items => Properties!.FeaturesToUnlock;
    protected override Action? OnClosedCallback => Properties!.OnClosedCallback;
    protected override string NothingToShow => "FeatureUnlockSequenceScreen::Show: Showing the unlock feature sequence without any feature to unlock";

    /// <summary>
    /// The amount text is asked for with 0 because a feature comes without a count, and for the
    /// same reason the third text stays empty. The item screen puts its "x3" there.
    /// </summary>
    protected override (string, string, string, Sprite?) Describe(UnlockFeatureRewardType feature) =>
        (feature.RewardAmountText(0), Localization.GetTranslation(feature.DescriptionKey), "", feature.Icon);
}
