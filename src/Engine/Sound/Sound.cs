namespace Tumbrix.Engine;

/// <summary>Sounds by the name of their event.</summary>
public static class Sound
{
    public static void Post(string name, Thing? emitter = null) { }
}
