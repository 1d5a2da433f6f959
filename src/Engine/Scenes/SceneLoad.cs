namespace Tumbrix.Engine;

/// <summary>A load or unload on its way. A load that may not activate holds its scene back, and no object of it exists.</summary>
public sealed class SceneLoad : Waitable
{
    internal Action<Bindings>? Extra;
    internal bool IsUnload,
        IsAlone;

    internal SceneLoad(int number) => Number = number;

    public int Number { get; }

    public bool MayActivate { get; set; } = true;

    public bool Done { get; private set; }

    /// <summary>The scene, once it is there.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>Why the scene can't be there; the load never ends then.</summary>
    public Exception? Failure { get; internal set; }

    public event Action<SceneLoad>? Completed;

    public override bool IsOver => Done;

    internal void Finish()
    {
        Done = true;
        foreach (Action<SceneLoad> listener in Completed?.GetInvocationList() ?? [])
        {
            try
            {
                listener(this);
            }
            catch (Exception e)
            {
                Log.Exception(e, this);
            }
        }
    }
}
