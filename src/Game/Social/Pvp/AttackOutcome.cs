/*
 * Turns the result of a received attack into the text, icon, tile style and colour with which it
 * is told. Of chooses all four together, so that they agree, and WriteInto puts the text and its
 * colour on a label; the icon and plate are left to the caller.
 */
using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Social;

/// <summary>How the interface tells what came of an attack.</summary>
/// <param name="Plate">The style of the tile on which it is told.</param>
public readonly record struct AttackOutcome(string Text, string Icon, string Plate, string Color)
{
    /// <summary>
    /// A successful attack that took 0 bricks keeps the red look and changes only its words. Any
    /// result without an arm of its own is told as a failed attack.
    /// </summary>
    public static AttackOutcome Of(ReceivedAttackData attack) =>
        attack.Result switch
        {
            TbxPvpAttackResult.SUCCESSFUL => new(
                attack.StolenResources > 0
                    ? Localization.GetFormattedTranslation("AttackedPopup_StoleBricks", attack.StolenResources)
                    : Localization.GetTranslation("AttackedPopup_StoleNothing"),
                "icons/brick",
                "plate-red",
                "redDark"
            ),
            TbxPvpAttackResult.DEFENDED_WITH_SHIELD => new(
                Localization.GetTranslation("AttackedPopup_BrokeSHield"),
                "icons/shield",
                "plate-blue",
                "blueDark"
            ),
            _ => new(Localization.GetTranslation("AttackedPopup_Failed"), "icons/check", "plate", "leafDark"),
        };

    public void WriteInto(Text label)
    {
        label.Value = Text;
        label.Color = Palette.Of(Color);
    }
}
