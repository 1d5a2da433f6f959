namespace Tumbrix.Battle;

/// <summary>The colours of an arena: those of the base that is being attacked.</summary>
public sealed class ZoningData : Asset;
