namespace Tumbrix.Core;

public enum ShaderControlType
{
    SetFloat = 0,
    SetVector = 1,
    SetColor = 2,
}

/// <summary>A track of a timeline that drives one shader value of one model, and leaves its material alone.</summary>
public sealed class ShaderTrack(Visual visual, ShaderValue name, ShaderControlType variableType) : ITrack
{
    public void Mix(IReadOnlyList<object> clips, ReadOnlySpan<float> weights)
    {
        if (ShaderControlAsset.Blend(clips, weights) is not { } value)
            return;
        if (variableType == ShaderControlType.SetFloat)
            visual.Set(name, value.FloatVal);
        else if (variableType == ShaderControlType.SetVector)
            visual.Set(name, value.VectorVal);
        else
            visual.Set(name, value.ColorVal);
    }

    public void End() { }
}
