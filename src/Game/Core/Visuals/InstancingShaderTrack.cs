namespace Tumbrix.Core;

public enum ShaderPropertyDef
{
    Tint = 0,
    TeamColor = 1,
    Rage = 2,
}

/// <summary>A track of a timeline that drives a colour or the rage of a crowd unit.</summary>
public sealed class InstancingShaderTrack(CrowdUnit unit, ShaderPropertyDef shaderProperty) : ITrack
{
    public void Mix(IReadOnlyList<object> clips, ReadOnlySpan<float> weights)
    {
        if (ShaderControlAsset.Blend(clips, weights) is not { } value)
            return;
        if (shaderProperty == ShaderPropertyDef.Tint)
            unit.Tint = value.ColorVal;
        else if (shaderProperty == ShaderPropertyDef.TeamColor)
            unit.TeamColor = value.ColorVal;
        else
            unit.Rage = value.FloatVal;
    }

    public void End() { }
}
