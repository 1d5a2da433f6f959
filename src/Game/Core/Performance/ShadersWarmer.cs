namespace Tumbrix.Core;

/// <summary>Makes sets of shaders ready, one a frame, for whoever must not meet them first while something moves.</summary>
public sealed class ShadersWarmer(IReadOnlyList<ShaderSet> shaderVariants)
{
    public bool IsWarmingUpShaders { get; private set; }

    public bool AreShadersWarmedUp() => shaderVariants.All(Shaders.IsWarm);

    public IEnumerator<Wait> WarmUpShaders()
    {
        IsWarmingUpShaders = true;
        try
        {
            foreach (var set in shaderVariants)
            {
                Shaders.WarmUp(set);
                yield return Wait.Frame;
            }
        }
        finally
        {
            IsWarmingUpShaders = false;
        }
    }
}
