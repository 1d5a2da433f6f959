namespace Tumbrix.UI;

/// <summary>The screens of one feature: a file under content/screens.</summary>
public sealed class ScreenInfoGroup : Asset
{
    /// <summary>They can be opened over the loading picture, where only the services of the boot are there.</summary>
    public bool AtBoot;
    public List<LayerInfo> Layers = [];

    public override IEnumerable<string> Validate()
    {
        var known = new HashSet<Type>();
        foreach (var layer in Layers)
        foreach (var screen in layer.Screens)
        {
            if (screen.Prefab is null)
                yield return $"Layer {layer.LayerId} has a null reference.";
            else if (!known.Add(screen.Prefab.Class))
                yield return $"{screen.Prefab.Class.Name} is named twice";
        }
    }
}

public sealed class LayerInfo
{
    public ELayerId LayerId;
    public List<ScreenInfo> Screens = [];
}

public sealed class ScreenInfo
{
    /// <summary>A screen's class, or a file that describes one. The class is its key everywhere.</summary>
    public ITemplate<UIScreenBase> Prefab = null!;

    /// <summary>Made when it is first opened, not at the start.</summary>
    public bool LoadOnDemand = true;
    public bool DestroyOnClose;
    public bool CloseWithEscape;
    public bool CloseWithBgClick;
}
