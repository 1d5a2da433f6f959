namespace Tumbrix.Engine;

/// <summary>Scenes that stand behind a showcase or a tested component and lend it their services.</summary>
public abstract class Backdrop
{
    /// <summary>Asks for the scenes, and tells the number of the one below which the component is to live.</summary>
    public abstract int Load();
}
