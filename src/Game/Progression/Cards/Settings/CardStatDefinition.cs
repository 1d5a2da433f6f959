/*
 * Ties a stat to its icon, text key and number format; validation reports a missing icon and an
 * unknown text independently, so both can appear at once.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>One number that a card shows about itself.</summary>
public sealed class CardStatDefinition : Asset
{
    public Sprite? StatIcon;
    public string CardDetailStatKey = "";
    public CardVisualNumberStyle NumberStyle;
    public CardStatType StatType;

    public override IEnumerable<string> Validate()
    {
        if (StatIcon is null)
            yield return "has no StatIcon";
        if (!Localization.KeyExist(CardDetailStatKey))
            yield return $"there is no text '{CardDetailStatKey}'";
    }
}
