/*
 * Names the teams of a war, with None for no team.
 */
namespace Tumbrix.Events;

public enum ETeam
{
    None = 0,
    Red = 1,
    Blue = 2,
}
