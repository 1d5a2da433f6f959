namespace Tumbrix.Battle;

/// <summary>Short effects of the battle, pooled by template.</summary>
public sealed class EffectPools(Instantiator instantiator)
{
    private readonly Dictionary<string, Stack<PooledVisualFX>> m_Idle = [];

    public void Play(Link<Template<PooledVisualFX>> effect, Vector3 place)
    {
        if (!effect.IsSet) return;
        if (!m_Idle.TryGetValue(effect.Name!, out var idle)) m_Idle[effect.Name!] = idle = new();
        if (!idle.TryPop(out var fx))
        {
            if (effect.Load() is not { } template) return;
            fx = instantiator.Create(template);
        }
        fx.Position = place;
        fx.Active = true;
        fx.PlayOnce(done => { done.Active = false; idle.Push(done); });
    }
}
