namespace Tumbrix.Engine;

/// <summary>Designer data from one file under content. It is read once and shared by all who name it.</summary>
public abstract class Asset
{
    /// <summary>Its path below content, without the ending.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public string Path { get; internal set; } = "";

    /// <summary>The last part of its path.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>Says what is wrong with the values, a line each; asked by the content check.</summary>
    public virtual IEnumerable<string> Validate() => [];

    public override string ToString() => Path;
}
