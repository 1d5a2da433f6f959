namespace Tumbrix.Engine;

/// <summary>Shaders that belong together, to be made ready behind a loading screen.</summary>
public sealed class ShaderSet : Asset
{
    public List<string> Shaders = [];
}

/// <summary>A shader takes a moment when it is first drawn with; warming up takes that moment earlier.</summary>
public static class Shaders
{
    public static void WarmUp(ShaderSet set)
    {
        if (!Window.IsOpen)
            return;
        foreach (string name in set.Shaders)
            _ = Shader.Find(name).Program;
    }

    /// <summary>Without a window there is nothing to warm.</summary>
    public static bool IsWarm(ShaderSet set) => !Window.IsOpen || set.Shaders.TrueForAll(name => Shader.Find(name).IsReady);
}
