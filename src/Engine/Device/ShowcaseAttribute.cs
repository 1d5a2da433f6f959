namespace Tumbrix.Engine;

/// <summary>The component can be opened alone by this name: ./play --scene NAME.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ShowcaseAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The installer of the services that the component needs.</summary>
    public Type? Services { get; set; }
}
