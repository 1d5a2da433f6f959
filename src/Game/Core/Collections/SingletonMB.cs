/*
 * Finds the one live component of a class and keeps it in a static field, separate for each closed
 * generic type. Once it is dead or missing, the next read searches the scenes again.
 */
namespace Tumbrix.Core;

/// <summary>A component of which the loaded scenes have one, found by its class.</summary>
public abstract class SingletonMB<T> : Component
    where T : SingletonMB<T>
{
    private static T? s_Instance;

    public static T? Instance
    {
        get
        {
            if (s_Instance.IsAlive())
                return s_Instance;
            var found = Scenes.All(new List<T>());
            if (found.Count > 1)
                Log.Warn($"There is more than one manager of this type in this scene : {typeof(T).Name}");
            s_Instance = found.FirstOrDefault();
            return s_Instance;
        }
    }

    protected override void OnDestroy()
    {
        // A destroyed duplicate must not clear the entry of the instance in use.
        if (s_Instance == this)
            s_Instance = null;
    }
}
