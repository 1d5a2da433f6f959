/*
 * Fog values that EnvironmentSettings.ApplyFogSettings copies one by one onto the arena's air.
 */
namespace Tumbrix.Battle;

public sealed class FogSettings
{
    public FogKind Mode = FogKind.Linear;
    public Rgba Color = new(0.646f, 0.903f, 0.978f);
    public float Density = 0.01f,
        StartDistance = 70,
        EndDistance = 200;
}
