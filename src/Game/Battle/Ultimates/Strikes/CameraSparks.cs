using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Particles that drift before the camera for as long as they are asked for.</summary>
public sealed class CameraSparks : EffectController
{
    public string Effect = "";

    /// <summary>Where they come from, seen from the camera.</summary>
    public Vector3 Offset;

    /// <summary>Seconds until the last one is gone.</summary>
    public float Lingers = 1;

    protected override void Build(Builder b) =>
        b.Particles(out var sparks, Effect, p => p.LocalPosition = Offset)
            .Timeline(out m_Coming, 0.1f, k => k.At(0, () => sparks.Play()))
            .Timeline(out m_Going, Lingers, k => k.At(0, () => sparks.Stop()));
}
