namespace Tumbrix.Engine;

/// <summary>Names an asset or template that is only loaded when it is needed.</summary>
public readonly record struct Link<T>(string? Name)
    where T : class
{
    public bool IsSet => !string.IsNullOrEmpty(Name);

    public T? Load() => IsSet ? (T?)Content.Load(typeof(T), Name!) : null;

    public void Unload()
    {
        if (IsSet)
            Content.Forget(Name!);
    }

    public override string ToString() => Name ?? "";
}
