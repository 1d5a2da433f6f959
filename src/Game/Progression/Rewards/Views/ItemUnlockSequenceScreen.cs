/*
 * Fits rewarded items into the general unlock sequence. The properties carry whole rewards rather
 * than their types, because the screen also needs each amount, and the overrides pass list,
 * callback and descriptions to the base class.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <param name="itemsToUnlock">Of the kind <see cref="UnlockItemRewardType"/>.</param>
public sealed class ItemUnlockSequenceProperties(IReadOnlyList<RewardDefinition> itemsToUnlock, Action? onClosedCallback) : ScreenPropertiesBase
{
    public IReadOnlyList<RewardDefinition> ItemsToUnlock => itemsToUnlock;
    public Action? OnClosedCallback => onClosedCallback;
}

public sealed class ItemUnlockSequenceScreen : UnlockSequenceScreen<ItemUnlockSequenceProperties, RewardDefinition>
{
    protected override IReadOnlyList<RewardDefinition> Items => Properties!.ItemsToUnlock;
    protected override Action? OnClosedCallback => Properties!.OnClosedCallback;
    protected override string NothingToShow => "ItemUnlockSequenceScreen::Show: Showing the unlock Item sequence without any Item to unlock";

    protected override (string, string, string, Sprite?) Describe(RewardDefinition item)
    {
        // The cast holds callers to the promise made at the properties: a reward of another kind
        // in the list throws here.
        var type = (UnlockItemRewardType)item.RewardTypeDef!;
        // An amount of 3 reads "x3"; zero or less leaves the count blank.
        return (
            Localization.GetTranslation(type.RewardNameKey),
            Localization.GetTranslation(type.ItemDescriptionKey),
            item.Amount > 0 ? $"x{item.Amount}" : "",
            type.Icon
        );
    }
}
