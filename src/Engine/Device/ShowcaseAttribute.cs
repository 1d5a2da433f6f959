namespace Tumbrix.Engine;

/// <summary>The component can be opened alone by this name: ./play --scene NAME.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public class ShowcaseAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The installer of the services that the component needs.</summary>
    public Type? Services { get; set; }

    /// <summary>The scene makes a prepared player.</summary>
    public virtual bool StartsPlayer => false;

    /// <summary>Defines the scene around the component and loads it.</summary>
    public virtual void Open(Action<Builder> build)
    {
        Scenes.Define(0, Name, installers: Services is null ? [] : [(Installer)Activator.CreateInstance(Services, nonPublic: true)!], build: build);
        Scenes.Load(0);
    }
}

/// <summary>Shows content files: each file of the folder that the showcase is named after can be opened alone by its name.</summary>
public interface IFileShowcase
{
    string File { set; }
}
