/*
 * The common base of the boosts: each kind names its type, acts on a level in Use and ends in Stop
 * what doesn't go with the level. Validate demands an icon and an existing text for the name.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A boost for one level.</summary>
public abstract class PowerUp : Asset
{
    public string NameKey = "";
    public Sprite? Icon;

    public abstract EPowerUpType Type { get; }

    public abstract void Use(Level level);

    public abstract void Stop();

    public override IEnumerable<string> Validate()
    {
        if (Icon is null)
            yield return "has no Icon";
        if (!Localization.KeyExist(NameKey))
            yield return $"there is no text '{NameKey}'";
    }
}
