namespace Tumbrix.Battle;

/// <summary>The floor pieces that levels are built from, and the air around them.</summary>
public sealed class EnvironmentSettings : Asset;
