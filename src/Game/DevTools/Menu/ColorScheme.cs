namespace Tumbrix.DevTools;

/// <summary>One colour of the running game that a tester can change and put back.</summary>
public sealed class ColorScheme(Func<Rgba> get, Action<Rgba> set)
{
    private readonly Rgba m_InitialColor = get();

    public static ColorScheme Of(Material material, string parameter)
    {
        var name = new ShaderValue(parameter);
        return new(() => material.Get(name) is var x ? new Rgba(x.X, x.Y, x.Z, x.W).FromLight() : default, colour => material.Set(name, colour));
    }

    public Rgba GetColor() => get();

    public void ChangeColor(Rgba colour) => set(colour);

    public void ResetColor() => set(m_InitialColor);
}
