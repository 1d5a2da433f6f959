namespace Tumbrix.Core;

/// <summary>What hangs before the camera, or over a screen, for a while, such as the red rim of a rage. All who ask for it share one, until the last of them has done.</summary>
public sealed class EffectsController(Instantiator instantiator, Func<Thing?> root)
{
    private readonly Dictionary<ITemplate<EffectController>, (EffectController Effect, int Count)> m_ObjectsWithEffects = [];
    private readonly List<(ITemplate<EffectController> Template, EffectController Effect)> m_Made = [];

    public void ShowEffect(ITemplate<EffectController> template)
    {
        // It goes with its root, whoever still counts on it.
        if (!m_ObjectsWithEffects.TryGetValue(template, out var shown) || !shown.Effect.Alive)
        {
            if (root() is not { } parent)
                return;
            shown = (FindIdle(template, parent), 0);
            shown.Effect.Show();
        }
        m_ObjectsWithEffects[template] = shown with { Count = shown.Count + 1 };
    }

    public void HideEffect(ITemplate<EffectController> template)
    {
        if (!m_ObjectsWithEffects.TryGetValue(template, out var shown))
            return;
        m_ObjectsWithEffects[template] = shown with { Count = shown.Count - 1 };
        if (shown.Count > 1)
            return;
        m_ObjectsWithEffects.Remove(template);
        shown.Effect.Hide();
    }

    /// <summary>One that is still on its way out is left alone.</summary>
    private EffectController FindIdle(ITemplate<EffectController> template, Thing parent)
    {
        m_Made.RemoveAll(static made => !made.Effect.Alive);
        foreach (var made in m_Made)
            if (made.Template == template && !made.Effect.Active)
            {
                made.Effect.SetParent(parent);
                return made.Effect;
            }
        var effect = instantiator.Create(template, parent);
        m_Made.Add((template, effect));
        return effect;
    }
}
