/*
 * Gives LoseScreen its own properties type, with only the inherited data.
 */
namespace Tumbrix.Battle;

public sealed class LoseScreenProperties : ResultScreenProperties;
