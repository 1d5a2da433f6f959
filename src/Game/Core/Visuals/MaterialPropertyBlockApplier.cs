namespace Tumbrix.Core;

/// <summary>Sets one shader value of one model, and leaves its material alone.</summary>
public class MaterialPropertyBlockApplier : Component
{
    public string PropertyName = "_Fill";

    /// <summary>Without one: the first on its node or below.</summary>
    public Visual? Renderer;

    public void Apply(float value) => (Renderer ?? Below<Visual>(inactive: true))?.Set(new ShaderValue(PropertyName), value);
}

/// <summary>Sets the value once, when it is made.</summary>
public sealed class ForcePropertyBlock : MaterialPropertyBlockApplier
{
    public float PropertyValue = 10;

    protected override void OnCreate() => Apply(PropertyValue);
}
