/*
 * Names the kinds of modifier; UnitModifier uses the values as indices of its idle stacks, so they
 * must run from 0 without gaps.
 */
namespace Tumbrix.Simulation;

public enum UnitModifierType
{
    StrengthModifier,
    RageModifier,
}
