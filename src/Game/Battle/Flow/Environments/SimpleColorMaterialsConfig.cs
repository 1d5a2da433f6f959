namespace Tumbrix.Battle;

/// <summary>Gives a shared material another colour, for all who wear it and until it gets the next one.</summary>
public sealed class SimpleColorMaterialsConfig
{
    public Material? Material;
    public Rgba NewColor = Rgba.White;

    /// <summary>Which of its colours: a road has several.</summary>
    public string Value = "_Color";

    public void TryToApplyMaterialReplacement() => Material?.Set(new(Value), NewColor);
}
