namespace Tumbrix.Core;

/// <summary>A clip on a shader track; the track takes the one of its values that it needs.</summary>
public readonly record struct ShaderControlAsset(float FloatVal = 0, Vector4 VectorVal = default, Rgba ColorVal = default)
{
    private const float LeastWeight = 0.5f;

    /// <summary>The sum by weight, the colour over opaque black. None while the clips weigh too little together.</summary>
    public static ShaderControlAsset? Blend(IReadOnlyList<object> clips, ReadOnlySpan<float> weights)
    {
        var sum = new ShaderControlAsset(ColorVal: Rgba.Black);
        float total = 0;
        for (int i = 0; i < clips.Count; i++)
        {
            var clip = (ShaderControlAsset)clips[i];
            var (had, more) = (sum.ColorVal, clip.ColorVal * weights[i]);
            sum = new(
                sum.FloatVal + clip.FloatVal * weights[i],
                sum.VectorVal + clip.VectorVal * weights[i],
                new(had.R + more.R, had.G + more.G, had.B + more.B, had.A + more.A)
            );
            total += weights[i];
        }
        return total < LeastWeight ? null : sum;
    }
}
