namespace Tumbrix.Engine;

/// <summary>The component can be opened alone by this name: ./play --scene NAME.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ShowcaseAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The installer of the services that the component needs.</summary>
    public Type? Services { get; set; }
}

/// <summary>Shows content files: each file of the folder that the showcase is named after can be opened alone by its name.</summary>
public interface IFileShowcase
{
    string File { set; }
}
