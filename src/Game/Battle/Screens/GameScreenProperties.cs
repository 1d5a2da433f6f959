/*
 * Carries the home button's callback and the bonus flag in one immutable value.
 */
namespace Tumbrix.Battle;

public sealed record GameScreenProperties(Action OnHomeButtonPressed, bool IsBonusLevel);
