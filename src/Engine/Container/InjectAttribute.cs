namespace Tumbrix.Engine;

/// <summary>The field of a component or asset is filled by the container.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InjectAttribute : Attribute;
