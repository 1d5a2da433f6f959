/*
 * Sorts skills, so that a champion's parts find their numbers.
 */
namespace Tumbrix.Battle;

public enum ChampionSkillType
{
    Primary,
    Passive,
    Area,
}
