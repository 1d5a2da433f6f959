namespace Tumbrix.Engine;

/// <summary>The component can be opened alone by this name: ./play --scene NAME.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public class ShowcaseAttribute(string name) : Attribute
{
    private const int BeforeBackdrop = 100;

    public string Name { get; } = name;

    /// <summary>The installer of the services that the component needs, or the <see cref="Backdrop"/> that has them.</summary>
    public Type? Services { get; set; }

    /// <summary>For one that shows files: the class of those that it can show, where its folder has others too.</summary>
    public Type? Files { get; set; }

    /// <summary>The scene makes a prepared player.</summary>
    public virtual bool StartsPlayer => false;

    /// <summary>Defines the scene around the component and loads it.</summary>
    /// <param name="start">Starts the whole game, for one that stands in its middle.</param>
    public virtual void Open(Action<Builder> build, Action start)
    {
        object? services = Services is null ? null : Activator.CreateInstance(Services, nonPublic: true);
        int? parent = (services as Backdrop)?.Load();
        int number = parent is null ? 0 : BeforeBackdrop;
        Scenes.Define(number, Name, parent, services is Installer installer ? [installer] : [], build);
        Scenes.Load(number);
    }
}

/// <summary>Shows content files: each file of the folder that the showcase is named after can be opened alone by its name.</summary>
public interface IFileShowcase
{
    string File { set; }
}
