/*
 * Finds the config by the selected card's ReferenceId and reads it at the card's level. With no
 * ultimate card selected the parameters are null, and the match configuration is made with that
 * null.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Makes a match's ultimate from the player's card.</summary>
public sealed class UltimatesManager(UltimatesConfigs ultimatesConfigs, IArmory armory)
{
    public UltimateParameters GetUltimateParameters(int ultimateId, int level) => ultimatesConfigs.GetConfig(ultimateId).GetUltimateParameters(level);

    public UltimateParameters? CreateAllyUltimateParameters() =>
        armory.GetSelectedCard(CardType.Ultimate) is { } card ? GetUltimateParameters(card.ReferenceId, card.Level) : null;

    public GameplayUltimatesConfiguration UltimateConfigForMatch() => new(CreateAllyUltimateParameters());
}
