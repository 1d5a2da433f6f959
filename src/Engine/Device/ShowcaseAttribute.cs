namespace Tumbrix.Engine;

/// <summary>The component can be opened alone by this name: ./play --scene NAME.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ShowcaseAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
